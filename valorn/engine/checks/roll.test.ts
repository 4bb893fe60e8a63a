/*
 * Checks the arithmetic of a roll: which card, bonuses and modifiers enter it, what they are set
 * against, and which cards are left. The random number is mocked as 0.5, so the sums are fixed.
 * The shared character brings 4 from dexterity and 6 from stealth, a bonus of 10 against a check
 * of 30 at medium difficulty, and the tests read their expected numbers as differences from that.
 */
import type { Modifier } from '../records/turnResults'
import { newCharacter, newGame } from '../testing/newGame'
import { newItem, newWorld } from '../testing/newWorld'
import { getRandom } from '../turn/getRandom'
import { getBonusAndDifficulty, updateActionRandomnessCards } from './roll'

jest.mock('../turn/getRandom')
// With the three cards of `newSneaking`, 0.5 picks the middle one, the 0.
beforeEach(() => jest.mocked(getRandom).mockReturnValue(0.5))

/** Stealth at level 3 and dexterity at 14, on turn 60, with 0 as the card drawn. */
function newSneaking(facts: Parameters<typeof newGame>[0] = {}) {
  // Dexterity counts from 10, so 14 adds 4. Each level of stealth adds 2, so level 3 adds 6.
  const mira = newCharacter({ attributes: { dexterity: 14 } })
  mira.skills.stealth.level = 3
  // `facts` replaces whole entries: a test that passes its own `partyState` must bring its cards
  // along.
  return newGame({
    players: { Mira: mira },
    engineState: { ticks: 60 },
    partyState: { actionRandomnessCards: [-10, 0, 10] },
    ...facts,
  })
}

function attempt(
  game: ReturnType<typeof newGame>,
  {
    contextModifiers = [] as Modifier[],
    relevantSkill = 'Stealth',
    difficulty = 'medium',
    action = 'I sneak.',
  } = {},
  world = newWorld(),
) {
  const modelResult = {
    relevantSkill,
    difficulty,
    contextModifiers,
    difficultyScore: 0,
    necessaryItems: [],
    relevantItemsInInventory: [],
    questAction: false,
    reason: '',
  }
  // The difficulty is read after the roll, which may have changed it on the same object. The
  // player is found as 'mira' although the game calls her Mira.
  return {
    ...getBonusAndDifficulty(game, world, { action, modelResult }, 'mira'),
    difficulty: modelResult.difficulty,
  }
}

const darkness = { name: 'darkness', modifier: 5 }

test('card, attribute, skill and situation add up against the difficulty', () => {
  // 4 + 6 + 5 make 15, and 15 - 30 is -15, a success because scores down to -50 count as one. The
  // drawn 0 is gone from the deck.
  expect(attempt(newSneaking(), { contextModifiers: [darkness] })).toMatchObject({
    success: true,
    bonus: 15,
    check: 30,
    successScore: -15,
    bonuses: { randomBonus: 0, earlyGameBonus: 0, modifierBonus: 15 },
    allModifiers: [{ name: 'dexterity', modifier: 4 }, { name: 'stealth', modifier: 6 }, darkness],
    actionRandomnessCards: [-10, 10],
  })
})

test.each([
  ['a simple action', { difficulty: 'simple' }, 100],
  ['an action without a skill', { relevantSkill: 'none' }, 10],
])('%s succeeds without using up a card', (_, assessment, successScore) => {
  const roll = attempt(newSneaking(), assessment)
  expect(roll).toMatchObject({ success: true, successScore, actionRandomnessCards: [-10, 0, 10] })
})

// One card is too few, so ten others stand in: 10 - 1 = 9 on medium, and 10 + 4 - 1 = 13 with the
// four extra cards of 'very hard'. Two cards are enough to be kept: 2 + 4 - 1 = 5.
test.each([
  [[5], 'medium', 9],
  [[5], 'very hard', 13],
  [[5, 5], 'very easy', 5],
])(
  'from a party deck of %j a %s game leaves %s cards to draw from',
  (actionRandomnessCards, difficulty, left) => {
    const game = newSneaking({ partyState: { actionRandomnessCards }, gameSettings: { difficulty } })
    expect(attempt(game).actionRandomnessCards).toHaveLength(left)
  },
)

test('a hard game weighs the situation more, but not what the character brings along', () => {
  const game = newSneaking({
    gameSettings: { difficulty: 'hard' },
    partyState: { actionRandomnessCards: [0, 0, 0, 0] },
  })
  // The modifier called 'stealth' bears the name of the skill in use, so it counts as the
  // character's own and isn't scaled.
  const contextModifiers = [{ name: 'noise', modifier: -4 }, darkness, { name: 'stealth', modifier: 1 }]
  const { allModifiers, bonus } = attempt(game, { contextModifiers })
  expect(allModifiers.map(({ name }) => name)).toEqual([
    'stealth',
    'dexterity',
    'stealth',
    'noise',
    'darkness',
  ])
  // -4 and 5 times 1.15. With 1 + 4 + 6 the sum is 12.15, rounded down to 12.
  expect(allModifiers.slice(3).map(({ modifier }) => modifier.toFixed(2))).toEqual(['-4.60', '5.75'])
  expect(bonus).toBe(12)
})

test('a perk named in the action counts once, and not while it cools down', () => {
  const game = newSneaking()
  // On turn 60 a perk last used on turn 55 is ready again, one used on turn 56 isn't.
  game.players.Mira.unlockedPerks = [{ ...newWorld().perks[0], lastUsedTick: 55 }]
  const assessment = { action: 'I Vanish.', contextModifiers: [{ name: ' vanish', modifier: 3 }] }
  expect(attempt(game, assessment).allModifiers).toContainEqual({ name: 'Vanish', modifier: 10 })
  // 4 + 6 + 10 for the perk; the 3 that the assessment gave for ' vanish' is dropped. During the
  // cooldown those 3 count instead, which makes 13.
  expect(attempt(game, assessment).bonus).toBe(20)
  game.players.Mira.unlockedPerks[0].lastUsedTick = 56
  expect(attempt(game, assessment).bonus).toBe(13)
})

test('a world may write its names with capitals', () => {
  const game = newSneaking()
  const { Mira } = game.players
  Mira.skills = { Stealth: { ...Mira.skills.stealth, name: 'Stealth', attribute: 'Dexterity' } }
  Mira.attributes = { Dexterity: 14 }
  Mira.inventory = { boots: { name: 'boots', count: 1, equippedSlot: 'Feet' } }
  const bonuses = [{ type: 'skill' as const, variable: 'Stealth', value: 2 }]
  game.items.boots = { ...newItem('boots'), bonuses }
  const world = newWorld(({ skills, skillSettings }) => {
    Object.assign(skills[0], { name: 'Stealth', attribute: 'Dexterity', type: 'Physical' })
    skillSettings.skillTypeDifficultyBonus.physical = 5
  })
  // Level 3 and 2 from the boots make 5 levels, worth 10. The check is 30 and 5 for the physical
  // type.
  expect(attempt(game, {}, world)).toMatchObject({
    allModifiers: [
      { name: 'Dexterity', modifier: 4 },
      { name: 'stealth', modifier: 10 },
    ],
    check: 35,
  })
})

test('worn items help, carried ones do not', () => {
  const game = newSneaking()
  game.items.boots = { ...newItem('boots'), bonuses: [{ type: 'skill', variable: 'stealth', value: 2 }] }
  game.players.Mira.inventory = { boots: { name: 'boots', count: 1 } }
  // The boots add 2 levels, worth 4, as soon as they have a slot: 10 becomes 14.
  expect(attempt(game).bonus).toBe(10)
  game.players.Mira.inventory.boots.equippedSlot = 'Feet'
  expect(attempt(game).bonus).toBe(14)
})

test('enough luck makes the impossible only extremely hard', () => {
  const modifier = (value: number) => ({
    difficulty: 'impossible',
    contextModifiers: [{ name: 'a god', modifier: value }],
  })
  // 240 + 10 - 200 is exactly 50, which isn't enough; one more is. The check stays at 200 even
  // when the difficulty changes.
  expect(attempt(newSneaking(), modifier(240))).toMatchObject({ successScore: 50, difficulty: 'impossible' })
  expect(attempt(newSneaking(), modifier(241))).toMatchObject({ check: 200, difficulty: 'extremely hard' })
})

test('the early game is kinder, and skills of some kinds are harder', () => {
  // Turn 49 is the last with the early bonus of 10.
  expect(attempt(newSneaking({ engineState: { ticks: 49 } })).bonus).toBe(20)
  expect(attempt(newSneaking(), { relevantSkill: 'swordplay' }).check).toBe(35)
})

test('the party uses up its deck in eight turns and gets a new one', () => {
  const game = newGame()
  // The first call finds no cards, starts a deck of eight and leaves seven. The ninth does the
  // same.
  const sizes = Array.from({ length: 9 }, () => {
    game.partyState.actionRandomnessCards = updateActionRandomnessCards(game)
    return game.partyState.actionRandomnessCards.length
  })
  expect(sizes).toEqual([7, 6, 5, 4, 3, 2, 1, 0, 7])
})
