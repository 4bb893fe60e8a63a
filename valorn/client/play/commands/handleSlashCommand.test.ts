/*
 * Feeds texts to handleSlashCommand and checks three results together: the operations called, what
 * the input holds afterwards and the returned flag. The helper passes recorders for the
 * operations, so nothing is really saved or loaded. Facts given to it come last and replace its
 * defaults.
 */
import { newGame } from '../../../engine/testing/newGame'
import { newWorld } from '../../../engine/testing/newWorld'
import { handleSlashCommand } from './handleSlashCommand'

/** Types a text, and gives what was called, what the input holds then, and whether it counted as a command. */
function type(action: string, facts: Partial<Parameters<typeof handleSlashCommand>[0]> = {}) {
  const calls: unknown[] = []
  // Stays undefined unless the input is set, which tells an untouched input from an emptied one.
  let input: string | undefined
  // The recorder returns the new length of the list, which is truthy; so a recorded undo counts as
  // done and brings no toast. The cast lets it stand for any operation.
  const record =
    (name: string) =>
    (...given: unknown[]): never =>
      calls.push([name, ...given]) as never
  const isCommand = handleSlashCommand({
    action,
    gameState: newGame({ gameConfig: { saveSlot: 4 } }),
    worldState: newWorld(),
    isDeveloper: false,
    userId: 'mira',
    localPlayerName: 'Mira',
    undo: record('undo'),
    saveGame: record('saveGame'),
    loadGame: record('loadGame'),
    loadFeedback: record('loadFeedback'),
    runCommand: record('runCommand'),
    showGames: record('showGames'),
    setMode: record('setMode'),
    editWorld: record('editWorld'),
    showToast: record('showToast'),
    setInputText: (text) => (input = text),
    ...facts,
  })
  return { calls, input, isCommand }
}

const run = (commandType: string, input: string) => [
  'runCommand',
  { type: commandType, input, player: 'Mira' },
]

// The game's own slot is 4, so a bare "/save" goes there while a bare "/load" goes to 1.
test.each([
  ['/save', ['saveGame', 4]],
  ['/save  ', ['saveGame', 4]],
  ['/save 3', ['saveGame', 3]],
  ['/save and /load', ['showToast', 'Slots are whole numbers from 1 on']],
  ['/load', ['loadGame', 1]],
  ['/load 12 ', ['loadGame', 12]],
  ['/load 1.5', ['showToast', 'Slots are whole numbers from 1 on']],
  ['/state-full', ['setMode', 'state']],
  ['/reset-character', ['showGames']],
  ['I want to /undo that', ['undo']],
  ['give me /add rope 3', run('EditInventory', 'give me /add rope 3')],
  ['/dev a storm comes', run('Dev', '/dev a storm comes')],
  ['show /tasks', ['setMode', 'tasks']],
  ['/editWorld', ['showToast', 'Only developers can edit worlds']],
])('"%s" is a command', (text, call) => {
  expect(type(text)).toEqual({ calls: [call], input: '', isCommand: true })
})

// The input is emptied first and then gets the text back; what is compared is its last value.
test.each(['open the door', '/Save', 'I say: /dev'])('"%s" is told as part of the story', (text) => {
  expect(type(text)).toEqual({ calls: [], input: text, isCommand: false })
})

test('some commands do nothing for anybody but developers', () => {
  for (const text of ['/load-feedback-after C0FFEE00', '/DEV-super open the gate']) {
    expect(type(text)).toEqual({ calls: [], input: '', isCommand: true })
  }
  expect(type('/load-feedback-after C0FFEE00', { isDeveloper: true }).calls).toEqual([
    ['loadFeedback', 'C0FFEE00', 'after'],
  ])
})

test('"/undo" says when there is nothing to take back', () => {
  expect(type('/undo', { undo: () => false }).calls).toEqual([['showToast', 'There is nothing to take back']])
})

test('without a game the text stays where it is', () => {
  expect(type('/save', { gameState: undefined })).toEqual({ calls: [], input: undefined, isCommand: true })
})
