import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newNPC, newWorldConfig } from '../testing/newWorld'
import { isValidGameState, isValidWorldConfig } from './validation'

test('a game and its world are valid, with members that the format does not know', () => {
  const game = newGame({
    npcs: { Goblin: newNPC() },
    uiState: { lastNarrated: 'The ferry lands.' },
    partyState: { pendingCommands: { Mira: newCommand('', { type: 'Unconscious' }) }, canTravel: true },
    engineState: { abort: 'The story ended.' },
  })
  expect(isValidGameState(game)).toEqual({ valid: true, errors: [] })
  expect(isValidWorldConfig(newWorldConfig())).toEqual({ valid: true, errors: [] })
})

const intent = { characterName: 'Mira', duration: 100 }
const check = { canBeDisrupted: true, disrupted: false, successLevel: 'success', successScore: 35 }

test.each<[string, (game: any) => void, string[]]>([
  ['an older version', (game) => (game.gameConfig.valornVersion = 23), ['gameConfig.valornVersion']],
  ['an unknown phase', (game) => (game.engineState.phase = 'Supper'), ['engineState.phase']],
  ['an abort that is a number', (game) => (game.engineState.abort = 1), ['engineState.abort']],
  ['null in place of nothing', (game) => (game.legacyState = null), ['legacyState']],
  ['a vector with a hole', (game) => (game.embeddings.a1 = [1, null, 3]), ['embeddings.a1']],
  [
    'a command of nobody',
    (game) => (game.partyState.pendingCommands.Mira = { type: 'Action', input: 'wait' }),
    ['partyState.pendingCommands.Mira.player'],
  ],
  [
    'two faults in one NPC',
    (game) => (game.npcs.Goblin = { ...newNPC(), relationship: '5', status: 'wounded' }),
    ['npcs.Goblin.relationship', 'npcs.Goblin.status'],
  ],
  [
    'a skill to learn that is only a name',
    (game) => (game.players.Mira.pendingSkillToLearn = 'fishing'),
    ['players.Mira.pendingSkillToLearn'],
  ],
  [
    'an "other" intent that says nothing',
    (game) => (game.players.Mira.actionState = { actions: [{ ...intent, type: 'other' }] }),
    ['players.Mira.actionState.actions.0.action'],
  ],
  [
    'an intent of no known type',
    (game) => (game.pastUpdates.actions = [{ ...intent, type: 'sing' }]),
    ['pastUpdates.actions.0.type'],
  ],
  [
    'an action result that may or may not be disrupted',
    (game) =>
      (game.pastUpdates.actionResults = [{ ...intent, ...check, type: 'idle', disrupted: undefined }]),
    ['pastUpdates.actionResults.0.disrupted'],
  ],
])('%s is reported where it is, once for each fault', (_, spoil, places) => {
  const game = newGame({ players: { Mira: newCharacter() } })
  spoil(game)
  const { valid, errors } = isValidGameState(game)
  expect(valid).toBe(false)
  expect(errors.map((error) => error.split(': ')[0])).toEqual(places)
})

test('a journey needs neither a place nor a direction', () => {
  const game = newGame({ pastUpdates: { actions: [{ ...intent, type: 'travel' }] } })
  expect(isValidGameState(game).errors).toEqual([])
})

test('a world reports the faults of its people and places', () => {
  const world: any = newWorldConfig()
  delete world.npcs.Odo.hpMax
  delete world.locations.Millford.radius
  delete world.storySettings.mapUrl
  expect(isValidWorldConfig(world).errors).toHaveLength(2)
  expect(
    isValidWorldConfig({ ...newWorldConfig(), configVersion: 'V23', valornVersion: 23 }).errors,
  ).toHaveLength(2)
  expect(isValidWorldConfig('a world').errors).toHaveLength(1)
})
