import { isValidGameState } from '../records/validation'
import { newGame } from '../testing/newGame'
import { newSaveV22 } from '../testing/oldVersions'
import { convertToCurrentGameState } from './convertGameState'

test('a save of version 22 becomes a valid game of today', () => {
  const save = newSaveV22()
  const before = JSON.stringify(save)
  const game = convertToCurrentGameState(save)

  expect(isValidGameState(game).errors).toEqual([])
  expect(game).toMatchObject({
    gameConfig: { valornVersion: 24, startingPlayer: 'Mira' },
    gameSettings: { selectedAIDM: 'Custom', textToSpeechVolume: 0.5 },
    players: { Mira: { skillXPGains: [{ characterName: 'Mira', skill: 'stealth' }] } },
    npcs: { Goblin: { type: '', status: 'dead' }, Odo: { type: '', status: '' } },
    locations: {
      Harbour: { x: 12, y: -4, radius: 5, region: '', basicInfo: 'People know Millford.' },
      Cave: { x: 0, y: 0, basicInfo: '' },
    },
    pastUpdates: { majorEvents: [{ type: 'quest', description: 'A boat sank.', tick: 0 }] },
    legacyState: { legacySummary: '', consequences: [], legacyNumber: 0, storyStarts: [] },
  })
  expect(game.players.Mira).not.toHaveProperty('pendingSkillToLearn')
  expect(game.uiState).not.toHaveProperty('modalRoute')
  expect(JSON.stringify(save)).toBe(before)
})

test('a save of version 23 keeps its legacy', () => {
  const { legacyState, ...save } = newSaveV22()
  const storyStarts = [{ name: 'Ashes', description: '', storyStart: '' }]
  const game = convertToCurrentGameState({
    ...save,
    gameConfig: { ...save.gameConfig, valornVersion: 23 },
    legacyState: { ...legacyState, legacyNumber: 2, storyStarts },
  })
  expect(game.legacyState).toEqual({
    legacySummary: 'Another life.',
    consequences: [],
    legacyNumber: 2,
    storyStarts: [{ ...storyStarts[0], locations: [] }],
  })
})

test('a current save comes back as it is', () => {
  const game = newGame()
  expect(convertToCurrentGameState(game)).toBe(game)
})

test.each([
  ['an unknown version', { gameConfig: { valornVersion: 21 } }, 21],
  ['a save without places', { ...newSaveV22(), locations: undefined }, 22],
  ['a save without results', { ...newSaveV22(), systemResults: undefined }, 22],
  ['a text', 'a save', undefined],
])('%s is refused', (_, save, version) => {
  expect(() => convertToCurrentGameState(save)).toThrow(`Game State Conversion Failed at version ${version}`)
})
