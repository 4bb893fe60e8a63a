import { screen as app } from '@testing-library/react-native'

import { press } from '../../../foundation/testing/renderScreen'
import type { GameState } from '../../engine'
import { newGame } from '../../engine/testing/newGame'
import { newLocation, newNPC, newWorld } from '../../engine/testing/newWorld'
import { renderInGame } from '../testing/renderInGame'
import { JournalModal } from './JournalModal'

const byName = <Entry extends { name: string }>(...entries: Entry[]) =>
  Object.fromEntries(entries.map((entry) => [entry.name, entry]))

const open = (facts: Partial<GameState>) => {
  const state = { gameState: newGame(facts), worldState: newWorld() }
  return renderInGame(<JournalModal state={state} setState={() => {}} />)
}

/** The names in the order in which they stand there. */
const listed = (names: RegExp) => app.queryAllByText(names).map(({ props }) => props.children)

test('people who are known well are listed, who was seen last first', async () => {
  const wellKnown = { detailType: 'detailed', known: true } as const
  await open({
    npcs: byName(
      newNPC({ ...wellKnown, name: 'Ada', lastSeenTick: 2, lastArea: 'Mill', relationship: -85 }),
      newNPC({ ...wellKnown, name: 'Bo', lastSeenTick: 9, lastArea: 'Millford', status: 'dead' }),
      newNPC({ ...wellKnown, name: 'Eve', lastSeenTick: 1, lastLocation: 'Ferry', lastArea: '' }),
      newNPC({ name: 'Cy', detailType: 'detailed' }),
      newNPC({ name: 'Di', known: true }),
    ),
  })
  await press('Characters')
  expect(listed(/^(Ada|Bo|Cy|Di|Eve)$/)).toEqual(['Bo', 'Ada', 'Eve'])
  expect(app.getByText('Last Seen At: Millford - Mill')).toBeTruthy()
  expect(app.getByText('Relationship: Nemesis (-85)')).toBeTruthy()
  expect(app.getByText('Last Seen At: Millford')).toBeTruthy()
  expect(app.getByText('Last Seen At: Ferry')).toBeTruthy()
  expect(app.getByText('Bo has Died')).toBeTruthy()
})

test('places are listed with what was seen of them', async () => {
  const known = { known: true, complexityType: 'complex' } as const
  await open({
    locations: byName(
      newLocation({ ...known, name: 'Abbey', lastVisitedTick: -1, x: 3, y: -4 }),
      newLocation({ ...known, name: 'Bridge', areas: { arch: '' }, visitedAreas: ['arch', 'end of a rope'] }),
      newLocation({ name: 'Clearing', known: true }),
    ),
  })
  expect(listed(/^(Abbey|Bridge|Clearing)$/)).toEqual(['Bridge', 'Abbey'])
  expect(app.getByText('Main Areas Visited: (2/2)')).toBeTruthy()
  expect(app.getByText('• End of a Rope')).toBeTruthy()
  expect(app.getByText('Coordinates: (3, -4)')).toBeTruthy()
  expect(app.getByText('Not Visited')).toBeTruthy()
  expect(app.queryByText('People know Abbey.')).toBeNull()
})
