import { act, fireEvent, screen } from '@testing-library/react-native'

import { wait } from '../../../foundation/testing/renderScreen'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { renderInGame } from '../testing/renderInGame'
import { MapModal } from './MapModal'

const setOpen = jest.fn()

/** Presses the map of 400 by 400 points at this place. */
async function touch(locationX: number, locationY: number) {
  const map = screen.getByLabelText('Region map')
  fireEvent(map, 'layout', { nativeEvent: { layout: { width: 400, height: 400 } } })
  fireEvent.press(map, { nativeEvent: { locationX, locationY }, stopPropagation() {} })
  await wait()
}

test('a point of the map becomes the next move', async () => {
  const game = newGame({ players: { mira: newCharacter(), Odo: newCharacter({ characterName: 'Odo' }) } })
  const { game: now, state } = await renderInGame(<MapModal open setOpen={setOpen} coordinates={[0, 0]} />, {
    game,
  })
  await touch(300, 0)
  await act(async () => fireEvent.press(screen.getByText('Travel', { includeHiddenElements: true })))
  await wait()
  expect(now().partyState.pendingCommands.mira).toMatchObject({
    type: 'Travel',
    input: 'Travel north',
    player: 'mira',
  })
  expect(setOpen).toHaveBeenCalledWith(false)
  expect(state().getLocalPlayerName()).toBe('Odo')
})

test('nobody travels unconscious', async () => {
  const game = newGame({ players: { Mira: newCharacter({ statusEffects: ['unconscious'] }) } })
  await renderInGame(<MapModal open setOpen={setOpen} coordinates={[0, 0]} />, { game })
  await touch(300, 0)
  expect(screen.queryByText('Confirm Travel')).toBeNull()
})
