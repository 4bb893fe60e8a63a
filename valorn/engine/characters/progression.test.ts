/*
 * Checks the arithmetic of progression: experience tables, the bonus for retired characters, class
 * tiers, perks and the long rest. The small functions are called directly with numbers worked out
 * by hand; perks and the long rest run on games and worlds from the testing helpers, with just the
 * facts under test replaced.
 */
import { newCharacter, newGame } from '../testing/newGame'
import { newNPC, newWorld } from '../testing/newWorld'
import { healAllCharacters } from './longRest'
import { getAvailablePerks, isPerkDisabled } from './perks'
import {
  getNextClassAdvancement,
  getNGPlusXPMultiplier,
  getSkillAttribute,
  getThreshold,
  getXPToLevelUp,
} from './progression'

test('each level asks for more experience, up to the last', () => {
  expect(getXPToLevelUp(5, 50, 1000)).toEqual({ 1: 1000, 2: 1050, 3: 1100, 4: 1150, 5: 1200 })
  // Levels 1 and 2 are in the table even if the highest level is 1.
  expect(getXPToLevelUp(1, 50, 1000)).toEqual({ 1: 1000, 2: 1050 })
  // Level 200 is 199 steps above the first: 1000 + 199 * 50.
  expect(getXPToLevelUp()[200]).toBe(10950)
  // The table stops at 10,000 levels, whatever the world asks for.
  expect(Object.keys(getXPToLevelUp(12_000)).at(-1)).toBe('10000')
  // Level 6 is past the end of this table, so it gets the threshold that nobody reaches.
  expect(getThreshold(getXPToLevelUp(5), 6)).toBeGreaterThan(1e15)
  // A class may bring a skill at level 0.
  expect(getThreshold(getXPToLevelUp(5), 0)).toBe(1000)
})

// The last case would come to 2.4 and is held at 2.
test.each([
  [0, 1],
  [1, 1.1],
  [5, 1.5],
  [14, 2],
])('after %s retired characters experience counts %s times', (legacyNumber, multiplier) => {
  const legacyState = { legacySummary: '', consequences: [], storyStarts: [], legacyNumber }
  const game = newGame({ legacyState })
  expect(getNGPlusXPMultiplier(game)).toBe(multiplier)
  // A multiplier stored on the character goes before the one worked out from the legacy.
  expect(getNGPlusXPMultiplier(game, newCharacter({ ngPlusXPMultiplier: 1.3 }))).toBe(1.3)
})

// Every plain object inherits `constructor`, so a lookup without an own-key check would find
// something there. A tier then has to throw, while a skill falls back to "none".
test('tiers and skills are found in any letter case, and nothing by the name of what every object has', () => {
  const world = newWorld()
  expect(getNextClassAdvancement(world, 'Novice')).toBe(10)
  expect(() => getNextClassAdvancement(world, 'constructor')).toThrow('Invalid class tier constructor')
  expect(getNextClassAdvancement(world, 'novice')).toBe(10)
  expect(getSkillAttribute(world, 'Stealth')).toBe('dexterity')
  expect(getSkillAttribute(world, 'constructor')).toBe('none')
})

test('a perk is offered once its requirements are met, and not again', () => {
  const world = newWorld()
  const [vanish] = world.perks
  // `getReached` knows no requirement of type "race", so this perk must stay hidden although it
  // asks for 0.
  const ofRace = {
    ...vanish,
    name: 'Heritage',
    requirements: [{ type: 'race', variable: 'human', amount: 0 }],
  }
  const free = { ...vanish, name: 'Whistle', requirements: [] }
  // The facts come last and replace the defaults, the custom perks included.
  const offered = (facts = {}) =>
    getAvailablePerks(
      newGame({ players: { Mira: newCharacter({ availableCustomPerks: [ofRace, free], ...facts }) } }),
      world,
      'Mira',
    ).map(({ name }) => name)

  expect(offered()).toEqual(['Vanish', 'Whistle'])
  // Vanish depends on a skill, so it goes when the skills are emptied; Whistle asks for nothing
  // and stays.
  expect(offered({ skills: {} })).toEqual(['Whistle'])
  expect(offered({ unlockedPerks: [free] })).toEqual(['Vanish'])
})

// A cooldown ends on the tick when the difference equals it: 14 - 10 is still short of 5, 15 - 10
// is not. A last use at tick 0 means that the perk wasn't used.
test.each([
  [10, 14, true],
  [10, 15, false],
  [0, 1, false],
])('a perk of cooldown 5 used at tick %s rests at tick %s: %s', (lastUsedTick, ticks, isDisabled) => {
  const perk = { ...newWorld().perks[0], cooldown: 5, lastUsedTick }
  expect(isPerkDisabled({ perk, gameState: newGame({ engineState: { ticks } }) })).toBe(isDisabled)
})

// Mira has both effects, so one rest shows that "unconscious" goes and "dead" stays. The Goblin,
// dead as well, comes back with its status cleared.
test('a long rest fills up, wakes players and revives NPCs, but not dead players', () => {
  const hurt = { health: { name: 'health', value: 1, max: 40 } }
  const game = newGame({
    players: { Mira: newCharacter({ characterResources: hurt, statusEffects: ['unconscious', 'dead'] }) },
    npcs: { Goblin: newNPC({ hpCurrent: 0, status: 'dead' }) },
  })
  healAllCharacters(game, newWorld())
  expect(game.players.Mira).toMatchObject({
    characterResources: { health: { value: 40 } },
    statusEffects: ['dead'],
  })
  expect(game.npcs.Goblin).toMatchObject({ hpCurrent: 20, status: '' })
  expect(game.uiState.gameMessage).toBe('\nLong Rest: Health, Stamina replenished.')
})
