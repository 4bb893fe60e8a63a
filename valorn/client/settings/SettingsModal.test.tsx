import { act, fireEvent, screen as app } from '@testing-library/react-native'

import { press, wait } from '../../../foundation/testing/renderScreen'
import type { GameSettings } from '../../engine'
import { newGame } from '../../engine/testing/newGame'
import { renderInGame } from '../testing/renderInGame'
import { SettingsModal } from './SettingsModal'

const onClose = jest.fn()

async function choose(setting: string, value: string) {
  await press(setting)
  await act(async () => fireEvent.press(app.getAllByText(value, { includeHiddenElements: true }).at(-1)!))
  await wait()
}

test('closing saves what was chosen, also when the game went on meanwhile', async () => {
  const screen = await renderInGame(<SettingsModal open onClose={onClose} />)
  await choose('Game difficulty', 'hard')
  await choose('Quillmere Master', 'Thalia')
  expect(app.getByText(/^An easygoing DM/)).toBeTruthy()
  await act(() => screen.state().runCommand({ type: 'EditInventory', input: '/add rope', player: 'Mira' }))
  await press('Close modal')
  expect(onClose).toHaveBeenCalled()
  expect(screen.saves.get(1)).toMatchObject({
    gameSettings: {
      difficulty: 'hard',
      selectedAIDM: 'Thalia',
      storyModel: 'GPT-4',
      music: true,
      volume: 0.3,
    },
    players: { Mira: { inventory: { rope: { count: 1 } } } },
  })
})

test('the volume of the music is told as it is heard', async () => {
  await renderInGame(<SettingsModal open onClose={onClose} />)
  expect(app.getByText('Effective volume: 15%')).toBeTruthy()
  // Speech, and the volume of everything, belong to an experiment.
  expect(app.queryByText('Master Volume')).toBeNull()
  await press('Reset (0)')
  expect(app.getByText('Effective volume: 0%')).toBeTruthy()
})

test('a game that was saved before there were volumes has the usual ones', async () => {
  const game = newGame()
  const { volume: _volume, masterVolume: _masterVolume, ...before } = game.gameSettings
  game.gameSettings = before as GameSettings
  await renderInGame(<SettingsModal open onClose={onClose} />, { game })
  expect(app.getByText('Effective volume: 50%')).toBeTruthy()
})
