/*
 * Checks the metadata stamped on outgoing events, and that a turn finishes even when sending
 * fails. One test calls the sender directly and collects what reaches the transport; the other
 * drives a whole turn through runValornCommand with a transport that rejects every event.
 */
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI } from '../testing/scriptAI'
import { silenceConsole } from '../testing/silenceConsole'
import type { ValornEvent } from './phase'
import { runValornCommand } from './runValornCommand'
import { sendAs } from './sendAs'

silenceConsole()

// Lowercase "tomas" must find the player stored as Tomas, at level 4. Without a player the level
// comes from Mira, who was entered first.
test.each([
  ['tomas', 4],
  [undefined, 1],
])('events of %s carry the tick and a level', async (player, characterLevel) => {
  const tomas = newCharacter({ characterName: 'Tomas', characterLevel: 4 })
  const game = newGame({ players: { Mira: newCharacter(), Tomas: tomas }, engineState: { ticks: 7 } })
  const sent: ValornEvent[] = []
  const sendEvent = sendAs(player, (event) => void sent.push(event))
  // The event brings its own ticks of 1, which the game's 7 must override, while its type
  // survives.
  await sendEvent({ eventName: 'valorn_major_event', metadata: { type: 'war', ticks: 1 } }, game)
  expect(sent).toEqual([
    { eventName: 'valorn_major_event', metadata: { type: 'war', ticks: 7, characterLevel } },
  ])
})

test('a turn is played though none of its events can be sent', async () => {
  const result = await runValornCommand({
    gameState: newGame(),
    worldState: newWorld(),
    command: newCommand('open the door'),
    runAITask: scriptAI({ generateStory: 'A door opens.' }).runAITask,
    sendValornEvent: () => Promise.reject(new Error('There is no connection')),
  })
  expect(result.messages.at(-1)).toBe('A door opens.')
})
