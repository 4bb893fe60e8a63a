/*
 * Runs whole fights through the damage calculation and reads what they leave behind: damage
 * entries, health, status, experience and the game message. Chance is fixed at 0.5, so a plain hit
 * has a known size, 18 from Mira to the goblin and 17 the other way, and expected values can be
 * read against these. Actions enter as the planning results of a fresh game, and `fight` returns
 * the state after a single calculation, so each call stands for itself.
 */
import type { CharacterState } from '../records/character'
import type { ActionResult } from '../records/intent'
import type { NPC } from '../records/npc'
import { newCharacter, newGame } from '../testing/newGame'
import { newItem, newNPC, newWorld } from '../testing/newWorld'
import { fixChance } from '../testing/seedHost'
import { calculateCharacterDamage } from './calculateCharacterDamage'

beforeEach(() => fixChance(0.5))

const attack: Partial<ActionResult> = {
  type: 'attack',
  characterName: 'Mira',
  targets: ['Goblin'],
  damageType: 'slashing',
}
/**
 * The same blow the other way round, which makes Mira the target.
 */
const goblinAttack = { ...attack, characterName: 'Goblin', targets: ['Mira'] }

/**
 * What a test changes about the two fighters. Parts left out keep the defaults of `fight`.
 */
interface Setting {
  mira?: Partial<CharacterState>
  goblin?: Partial<NPC>
  difficulty?: string
  /** What the gear that Mira wears adds to "damage" or "armor". */
  gear?: { damage?: number; armor?: number }
}

/** Mira and a goblin, both at level 1 with 40 health. */
function fight(
  actions: Partial<ActionResult>[],
  { mira, goblin, difficulty = 'medium', gear = {} }: Setting = {},
) {
  // Each key of `gear` becomes one bonus on a single item. Without any, Mira wears an item that
  // adds nothing.
  const bonuses = Object.entries(gear).map(([variable, value]) => ({
    type: 'stat' as const,
    variable,
    value,
  }))
  const inventory = { gear: { name: 'gear', count: 1, equippedSlot: 'Body' } }
  // `mira` and `goblin` are spread last, so a test's own values win over the basic ones, the
  // inventory included.
  const game = newGame({
    players: { Mira: newCharacter({ inventory, ...mira }) },
    npcs: { Goblin: newNPC({ hpCurrent: 40, hpMax: 40, ...goblin }) },
    items: { gear: { ...newItem('gear'), bonuses } },
    gameSettings: { difficulty },
  })
  // An action succeeds unless it names its own level, which is spread over this one.
  const results = actions.map((action) => ({ successLevel: 'success', ...action }) as ActionResult)
  game.systemResults.planning.actionResults = { modelResult: { actions: results } }
  // Changes the game in place, so the characters have to be read after it.
  calculateCharacterDamage(game, newWorld())
  return {
    damage: game.systemResults.planning.damageResults!,
    goblin: game.npcs.Goblin,
    mira: game.players.Mira,
    health: game.players.Mira.characterResources.health?.value,
    message: game.uiState.gameMessage,
  }
}

test('level, weapon and a stronger target count', () => {
  const { damage, message } = fight([{ ...attack, impact: 100, skill: 'swordplay' }], {
    mira: { characterLevel: 5 },
    goblin: { level: 7 },
    gear: { damage: 2 },
  })
  // 26 of 40 health leaves the goblin 14, which counts as 'wounded'.
  expect(damage).toEqual([
    {
      successLevel: 'success',
      source: 'Mira',
      target: 'Goblin',
      amount: 26,
      method: 'swordplay',
      endState: 'wounded',
    },
  ])
  expect(message).toBe('\nMira inflicts 26 damage to Goblin')
})

// 18 is the measure: a resistant target takes half, 9, and one of three targets a third, 6.
// `undefined` means that there is no entry.
test.each<[string, Partial<ActionResult>, number | undefined]>([
  ['a plain success', {}, 18],
  ['one that needed no check', { successLevel: 'simple' }, 18],
  ['twice the impact', { impact: 200 }, 35],
  ['a vulnerable target', { damageType: 'fire' }, 26],
  ['a resistant target', { damageType: 'Poisoning' }, 9],
  ['an immune target', { damageType: 'psychic' }, undefined],
  ['a failure', { successLevel: 'failure' }, undefined],
  ['no kind of damage', { damageType: undefined }, undefined],
  ['a target in other letters', { targets: ['GOBLIN'] }, 18],
  ['one of three targets', { targets: ['Goblin', 'Odo', 'Tomas'] }, 6],
])('the damage of %s', (_, action, amount) => {
  // The `?.` lets an empty list pass as `undefined`, as for the immune target and the failure.
  expect(fight([{ ...attack, ...action }]).damage[0]?.amount).toBe(amount)
})

// 40 - 31 is 9, the goblin's level.
test("an NPC's minor failure still hits with its level", () => {
  const hit = { ...goblinAttack, successLevel: 'minor failure' }
  expect(fight([hit], { goblin: { level: 9 } }).health).toBe(31)
})

// Without armour 17 becomes 8.5, so 9, on 'very easy', and 25.5, so 26, on 'very hard'. Armour of
// 5 halves 17 to 8. Armour of 12 stops at nine tenths, and 1.7 is rounded down to 1.
test.each([
  ['very easy', 0, 31],
  ['medium', 0, 23],
  ['very hard', 0, 14],
  ['medium', 5, 32],
  ['medium', 12, 39],
])('on %s, with %s armour, a hit of 17 leaves Mira %s health', (difficulty, armor, health) => {
  expect(fight([goblinAttack], { difficulty, gear: { armor } }).health).toBe(health)
})

/**
 * Aimed at Mira, the one attacked. Preventing an attack is aimed at the attacker instead, so those
 * cases replace the target.
 */
const support: Partial<ActionResult> = { characterName: 'Odo', skill: 'wits', targets: ['Mira'] }

// A prevented or evaded hit keeps its entry, with 0 as the amount and the reason in `mitigated`.
// Odo defends twice in one case but is named once, and a failed defence leaves no trace.
test.each<[string, Partial<ActionResult>[], number, string]>([
  [
    'prevented',
    [{ ...support, type: 'preventAttack', targets: ['goblin'] }],
    0,
    'attack prevented by Odo using wits',
  ],
  ['subdued', [{ ...support, type: 'subdue' }], 0, 'attack prevented by Odo subdueing them using wits'],
  ['evaded', [{ type: 'evade', characterName: 'Mira', skill: 'stealth' }], 0, 'fully evaded using stealth'],
  [
    'partly evaded',
    [{ type: 'evade', characterName: 'Mira', skill: 'stealth', successLevel: 'minimal success' }],
    4,
    'partially evaded using stealth',
  ],
  [
    'defended',
    [
      { ...support, type: 'defend', successLevel: 'basic success' },
      { ...support, type: 'defend', successLevel: 'success' },
    ],
    1,
    'defended by Odo using wits',
  ],
  ['not defended', [{ ...support, type: 'defend', successLevel: 'failure' }], 17, ''],
])('a hit of 17 is %s', (_, actions, amount, mitigated) => {
  const [entry] = fight([goblinAttack, ...actions]).damage
  // A missing `mitigated` is compared as ''.
  expect([entry.amount, entry.mitigated ?? '']).toEqual([amount, mitigated])
})

// Two supporters lift 17 to 28, and each adds a phrase of their own.
test('buffs add up', () => {
  const buff: Partial<ActionResult> = { type: 'buff', skill: 'song', targets: ['Goblin'] }
  const [entry] = fight([
    goblinAttack,
    { ...buff, characterName: 'Odo' },
    { ...buff, characterName: 'Tomas' },
  ]).damage
  expect(entry).toMatchObject({
    amount: 28,
    buffed: 'were empowered by Odo using song, were empowered by Tomas using song',
  })
})

test('supporters are named in the order in which they first acted', () => {
  const buff: Partial<ActionResult> = { type: 'buff', targets: ['Goblin'] }
  // Odo's first action has no effect on the hit, but it puts him ahead of Tomas, although his buff
  // comes later.
  const [entry] = fight([
    { type: 'other', characterName: 'Odo' },
    goblinAttack,
    { ...buff, characterName: 'Tomas' },
    { ...buff, characterName: 'Odo' },
  ]).damage
  expect(entry.buffed).toBe('were empowered by Odo, were empowered by Tomas')
})

test('a heal restores no more than there was, and wakes a player', () => {
  // -3 + 17 is 14, which is above 0 and so takes 'unconscious' away.
  const health = { health: { name: 'health', value: -3, max: 40 } }
  const heal: Partial<ActionResult> = { type: 'heal', characterName: 'Goblin', targets: ['mira'] }
  const { mira, message, damage } = fight([heal], {
    mira: { characterResources: health, statusEffects: ['unconscious'] },
  })
  expect(mira).toMatchObject({ statusEffects: [], characterResources: { health: { value: 14 } } })
  expect(message).toBe('\nGoblin heals Mira for 17 health')
  // The entry carries the character's own spelling, although the action was aimed at 'mira'.
  expect(damage[0]).toMatchObject({ amount: -17, target: 'Mira' })
  // At full health the maximum holds: 40 stays 40, for Mira and below for the goblin. A target
  // that nobody bears leaves no message.
  expect(fight([heal]).health).toBe(40)
  expect(fight([{ ...heal, targets: ['nobody'] }]).message).toBe('')
  expect(fight([{ ...heal, damageType: 'light', targets: ['Goblin'] }]).goblin.hpCurrent).toBe(40)
})

// 17 - 17 is 0, near death. 5 - 17 is -12, more than twice the maximum below 0, and death.
test.each([
  [17, 'near death', 'unconscious'],
  [5, 'dead', 'dead'],
])('a hit of 17 to a player of %s health at most ends %s', (max, endState, status) => {
  const { mira, damage } = fight([goblinAttack], {
    mira: { characterResources: { health: { name: 'health', value: max, max } } },
  })
  expect(mira.statusEffects).toEqual([status])
  expect(damage[0].endState).toBe(endState)
})

test('who is hit again is not unconscious twice', () => {
  // The first hit takes Mira to 0. The second has so little impact that it doesn't kill her, which
  // would add another status.
  const { mira } = fight([goblinAttack, { ...goblinAttack, impact: 10 }], {
    mira: { characterResources: { health: { name: 'health', value: 17, max: 17 } } },
  })
  expect(mira.statusEffects).toEqual(['unconscious'])
})

test('a world may call what fights take "Health"', () => {
  const { mira } = fight([goblinAttack], {
    mira: { characterResources: { Health: { name: 'Health', value: 40, max: 40 } } },
  })
  // Read under the capital letter, since the `health` that `fight` returns looks only under the
  // small one. 40 - 17 is 23.
  expect(mira.characterResources.Health.value).toBe(23)
})

// The hit ends at -2, -9 or -14, which is 5, 22.5 or 35 percent of 40 below 0. From 20 percent on
// the goblin dies, and only then can it be looted and gives Mira 100 experience.
test.each([
  [16, 'near death', 'near death'],
  [9, 'dead', 'near death'],
  [4, 'dead', 'dead'],
])('a hit of 18 to a goblin with %s of 40 health left leaves it %s', (hpCurrent, status, endState) => {
  const { goblin, damage, mira } = fight([attack], { goblin: { hpCurrent } })
  expect(goblin).toMatchObject({ hpCurrent: 0, status, isLootable: status === 'dead' })
  expect(damage[0].endState).toBe(endState)
  expect(mira.characterXPGain).toBe(status === 'dead' ? 100 : 0)
})

// One buff lifts the heal from 17 to 23, negative in the entry. The evasion, the prevention and
// the subduing don't touch it.
test('who dodges, or is kept from attacking, is healed and heals all the same', () => {
  const { damage } = fight([
    { type: 'heal', characterName: 'Goblin', targets: ['Mira'] },
    { type: 'evade', characterName: 'Mira' },
    { ...support, type: 'preventAttack', targets: ['Goblin'] },
    { ...support, type: 'subdue', targets: ['Mira'] },
    { ...support, type: 'buff', targets: ['Goblin'] },
  ])
  expect(damage).toMatchObject([{ amount: -23, buffed: 'were empowered by Odo using wits' }])
  expect(damage[0]).not.toHaveProperty('mitigated')
})

// Mira is unconscious from the start, so her attack makes no entry and her defence takes nothing
// off the goblin's 17.
test('whoever lies on the ground neither strikes nor defends', () => {
  const defend: Partial<ActionResult> = { type: 'defend', characterName: 'Mira' }
  const { damage } = fight([attack, defend, goblinAttack], { mira: { statusEffects: ['unconscious'] } })
  expect(damage).toMatchObject([{ source: 'Goblin', amount: 17 }])
  expect(damage[0]).not.toHaveProperty('mitigated')
  expect(fight([goblinAttack], { goblin: { hpCurrent: 0, status: 'dead' } }).damage).toEqual([])
})

test('a corpse that is hit again does not die again', () => {
  // Dead before the fight, the goblin gets no entries, no message and gives no experience.
  const { goblin, mira, damage, message } = fight([attack, attack], {
    goblin: { hpCurrent: 0, status: 'dead' },
  })
  expect([goblin.status, mira.characterXPGain, damage, message]).toEqual(['dead', 0, [], ''])
  // The first hit kills, 4 - 18 being -14. The second keeps its entry, but the 100 experience are
  // given once.
  const late = fight([attack, attack], { goblin: { hpCurrent: 4 } })
  expect(late.mira.characterXPGain).toBe(100)
  expect(late.damage).toHaveLength(2)
})
