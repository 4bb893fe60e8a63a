/*
 * Checks how intents become levels of success and how these end up on the characters. The `settle`
 * helper puts a player and a goblin into a game, stores the intents as the turn's result and runs
 * `determineActionResults` on it. Chance is pinned first wherever a difficulty is rolled: 0.5 adds
 * nothing to the base score, 0.9 adds 20. The last two tests cover the scales on their own.
 */
import type { DetectedIntent } from '../records/intent'
import { newCharacter, newGame } from '../testing/newGame'
import { newNPC } from '../testing/newWorld'
import { fixChance } from '../testing/seedHost'
import { convertSuccessScore, determineActionResults, findClosestLevel } from './actionResults'

function settle(...intents: Partial<DetectedIntent>[]) {
  const game = newGame({
    players: { 'rolf the bold': newCharacter({ characterName: 'Rolf The Bold' }) },
    npcs: { Goblin: newNPC() },
  })
  // The given fields come last and win, so an empty intent is an attack by the goblin without a
  // difficulty.
  const complete = intents.map((intent) => ({ characterName: 'Goblin', type: 'attack' as const, ...intent }))
  game.systemResults.intent.intentResults = { modelResult: { intents: complete } }
  return determineActionResults(game)
}

test.each<[string, Partial<DetectedIntent>, object]>([
  [
    "a player's skill check stands",
    { characterName: 'Rolf The Bold', outcome: 'simple', outcomeScore: 100, difficulty: 'hard' },
    { successLevel: 'simple', successScore: -124, canBeDisrupted: false },
  ],
  ['without a difficulty it succeeds', {}, { successLevel: 'success', successScore: 35 }],
  [
    'nobody can do nothing',
    { characterName: 'Ghost', difficulty: 'easy' },
    { successLevel: 'impossible', successScore: 200, canBeDisrupted: false },
  ],
  [
    'bad luck makes it worse',
    { difficulty: 'medium' },
    { successLevel: 'minimal success', successScore: 50 },
  ],
])('%s', (_, intent, result) => {
  // Only the last case feels this: medium is 30, plus 0.9 * 50 - 25 = 20, gives 50, which is
  // nearer to 60 than to 35. The others return before the roll.
  fixChance(0.9)
  expect(settle(intent).pastUpdates.actionResults[0]).toMatchObject({ disrupted: false, ...result })
})

test('one failed action disrupts a character, whose actions all stay with it', () => {
  fixChance(0.5)
  // With no luck involved, the scores are 100 for the first intent, the fixed 35 for the second
  // and 80 for the third. The lower-case name still reaches the player.
  const game = settle(
    { difficulty: 'extremely hard' },
    {},
    { characterName: 'rolf the bold', difficulty: 'very hard' },
  )
  expect(game.npcs.Goblin.actionState).toMatchObject({
    status: 'disrupted',
    actions: [{ successLevel: 'failure' }, { successLevel: 'success' }],
  })
  const { actionState } = game.players['rolf the bold']
  expect(actionState).toMatchObject({ actions: [{ successLevel: 'minor failure' }] })
  // A minor failure is no reason for a disruption, unlike the goblin's plain failure.
  expect(actionState).not.toHaveProperty('status')
})

// 27.5 lies 7.5 from both 20 and 35, and "success" wins because the search starts with it. At 70
// and 90 the better level wins, as it comes first in the scale. A score beyond the end gets the
// last level.
test.each([
  [27.4, 'great success'],
  [27.5, 'success'],
  [70, 'minimal success'],
  [90, 'minor failure'],
  [500, 'impossible'],
])('a score of %s is a %s', (score, level) => {
  expect(findClosestLevel(score)).toBe(level)
})

test('skill scores turn into outcome scores', () => {
  // A skill score of 0 gives -50 + 50 * 170 / 115, rounded to 24. Nothing is clamped: 100 and -100
  // land at -124 and 172, outside the range from -50 to 120. Without a score it is a plain
  // success, 35.
  expect([100, 50, 25, 0, -25, -50, -65, -100, undefined].map(convertSuccessScore)).toEqual([
    -124, -50, -13, 24, 61, 98, 120, 172, 35,
  ])
})
