import { newCommand, newGame } from '../testing/newGame'
import { updateSettings } from './updateSettings'

test('settings that the command does not name stay', async () => {
  const shown: boolean[] = []
  const command = newCommand('', { type: 'UpdateSettings', update: { music: false } })
  const game = await updateSettings(newGame(), command, (state) => shown.push(state.gameSettings.music))
  expect(game.gameSettings).toEqual({ ...newGame().gameSettings, music: false })
  expect(shown).toEqual([false])
})
