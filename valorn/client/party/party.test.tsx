import { screen as app } from '@testing-library/react-native'

import { press } from '../../../foundation/testing/renderScreen'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newNPC } from '../../engine/testing/newWorld'
import { renderInGame } from '../testing/renderInGame'
import { ConsequencesModal } from './ConsequencesModal'
import { PartyModal } from './PartyModal'

const setOpen = jest.fn()
beforeEach(() => setOpen.mockClear())

const retired = newGame({
  gameConfig: { ...newGame().gameConfig, saveSlot: 1 },
  partyState: {
    ...newGame().partyState,
    retirementResults: { consequences: ['The mill turns again.', 'Nobody whistles.'], summary: 'She left.' },
  },
})

test('the party tells players from followers, by the names that people read', async () => {
  const players = { 'mira of the vale': newCharacter({ characterName: 'Mira of the Vale' }) }
  const partyState = { ...newGame().partyState, partyMembers: ['mira of the vale', 'Goblin'] }
  const { path } = await renderInGame(<PartyModal open setOpen={setOpen} />, {
    game: newGame({ players, partyState }),
  })
  expect(app.getByText('Party Members: Mira of the Vale (Player), Goblin (NPC)')).toBeTruthy()
  expect(app.getByText('Players: Mira of the Vale')).toBeTruthy()
  await press('Add new local player to party')
  expect(setOpen).toHaveBeenCalledWith(false)
  expect(path()).toBe('/valorn/createCharacter?addLocal=true&slotNumber=1&worldShortId=thevale00001')
})

test('what a hero leaves behind is read from the start, and leads to the next one', async () => {
  const screen = await renderInGame(<ConsequencesModal open setOpen={setOpen} />, { game: retired })
  expect(app.getByText('The mill turns again.')).toBeTruthy()
  expect(app.queryByText('Start New Character')).toBeNull()
  await press('Next consequence')
  // The AI fails to tell what becomes of her.
  await press('Start a new character')
  expect(screen.toast()?.title).toBe("What becomes of Mira couldn't be written")
  expect(app.getByText('Nobody whistles.')).toBeTruthy()
  expect(setOpen).not.toHaveBeenCalled()

  screen.ai.rescript({ transformPlayerToNPC: { npcDetails: newNPC({ name: 'Mira' }) } })
  await press('Start a new character')
  expect(screen.game()).toMatchObject({
    players: {},
    legacyState: { legacyNumber: 1, legacySummary: 'She left.' },
  })
  expect(setOpen).toHaveBeenCalledWith(false)
  expect(screen.path()).toBe(
    '/valorn/createCharacter?legacyStart=true&slotNumber=1&worldShortId=thevale00001',
  )
})
