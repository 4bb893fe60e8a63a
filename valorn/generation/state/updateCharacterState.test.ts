/*
 * Plays whole turns through updateCharacterState and checks what they leave behind in skills,
 * levels, traits, messages and events. The tests name what sets their turn apart and hand it to
 * endTurn, which builds a game, runs the update once and returns Mira with the message and the
 * events. The random draw is mocked, so the experience expected is an exact number.
 */
import type { CharacterState, SkillXPGain } from '../../engine/records/character'
import type { Command } from '../../engine/records/command'
import type { MiscUpdates } from '../../engine/records/stateUpdates'
import type { ActionInfoResults } from '../../engine/records/turnResults'
import type { WorldConfig } from '../../engine/records/worldConfig'
import { newCharacter, newCommand, newGame } from '../../engine/testing/newGame'
import { newWorld } from '../../engine/testing/newWorld'
import { getRandom } from '../../engine/turn/getRandom'
import { updateCharacterState } from './updateCharacterState'

// A draw of 0.5 makes the luck of a major event 1 + 0.3 × 0.5 = 1.15. Set before each test,
// because one of them replaces it.
jest.mock('../../engine/turn/getRandom')
beforeEach(() => jest.mocked(getRandom).mockReturnValue(0.5))

type Check = Partial<ActionInfoResults['modelResult']> & { success?: boolean }

/** Ends a turn of Mira, stored as "mira", on tick 50. */
function endTurn({
  player = {} as Partial<CharacterState>,
  others = {} as Record<string, CharacterState>,
  command = {} as Partial<Command>,
  check = undefined as Check | undefined,
  story = {} as MiscUpdates,
  facts = {} as Parameters<typeof newGame>[0],
  world = (() => {}) as (config: WorldConfig) => void,
} = {}) {
  const mira = newCharacter(player)
  // The facts may replace the other defaults, but partyState is merged after the spread. Otherwise
  // a partyState among them would drop Mira's command.
  const game = newGame({
    players: { mira, ...others },
    engineState: { ticks: 50 },
    ...facts,
    partyState: { pendingCommands: { mira: newCommand('sneak', command) }, ...facts?.partyState },
  })
  if (check) {
    const { success = true, ...modelResult } = check
    game.systemResults.planning.playerActionInfo = { mira: { success, modelResult } as ActionInfoResults }
  }
  const sendEvent = jest.fn()
  updateCharacterState(game, newWorld(world), { modelResult: story }, sendEvent)
  const events = sendEvent.mock.calls.map(([{ eventName, eventVariation }]) => [eventName, eventVariation])
  return { game, mira, message: game.uiState.gameMessage, events }
}

/**
 * Neither "MIRA" nor "Stealth " is spelled as Mira's records have it, so a test that expects
 * experience from this gain also proves that names are matched loosely.
 */
function gain(facts: Partial<SkillXPGain> = {}): SkillXPGain {
  return { characterName: 'MIRA', skill: 'Stealth ', amount: 'medium', attribute: 'dexterity', ...facts }
}

describe('skills grow by use', () => {
  const medium = { relevantSkill: 'stealth', difficulty: 'medium' }

  // Praise from the AI makes an easy action count, but not an impossible one. The second of two
  // huge gains adds just 143 - 115 = 28, as much as a medium one. The legacy yields 57, not 2 × 28
  // = 56, so the multiplier has to come before the rounding.
  test.each<[string, Parameters<typeof endTurn>[0], number]>([
    ['a success', { check: medium }, 28],
    ['a failure', { check: { ...medium, success: false } }, 11],
    ['an easy action', { check: { ...medium, difficulty: 'easy' } }, 0],
    [
      'an easy action the AI praised',
      { check: { ...medium, difficulty: 'easy' }, story: { skillXPGains: [gain()] } },
      28,
    ],
    [
      'an impossible one',
      { check: { ...medium, difficulty: 'impossible' }, story: { skillXPGains: [gain()] } },
      0,
    ],
    ['a turn without an action', { command: { type: 'Continue' }, story: { skillXPGains: [gain()] } }, 0],
    [
      "a developer's turn",
      { command: { type: 'Continue', input: '/Dev' }, story: { skillXPGains: [gain()] } },
      28,
    ],
    ['somebody else', { story: { skillXPGains: [gain({ characterName: 'Odo' })] } }, 0],
    ['hours of training', { story: { skillXPGains: [gain({ amount: 'huge' })] } }, 115],
    [
      'hours of training, twice',
      { story: { skillXPGains: [gain({ amount: 'huge' }), gain({ amount: 'huge' })] } },
      143,
    ],
    ['a legacy', { check: medium, player: { ngPlusXPMultiplier: 2 } }, 57],
  ])('%s', (_, turn, xp) => {
    const { mira } = endTurn(turn)
    expect(mira.skills.stealth.xp).toBe(xp)
    expect(mira.skillXPGains).toEqual([])
  })

  test('several levels at once are awarded by the last', () => {
    const stealth = { name: 'stealth', attribute: 'dexterity', level: 3, xp: 190, xpToNextLevel: 200 }
    const { mira, message, events } = endTurn({
      player: { skills: { stealth } },
      story: { skillXPGains: [gain({ amount: 'large' })] },
      world: ({ skillSettings }) => (skillSettings.skillXPRewards.large = 235),
    })
    // With 250 as the price of level 5, as in the next test, 270 points were gained: 190 + 270 -
    // 200 - 250 = 10. Both levels share one message, one event and one award, which has moved from
    // characterXPGain to characterXP by the end of the turn.
    expect(mira.skills.stealth).toMatchObject({ level: 5, xp: 10, xpToNextLevel: 300 })
    expect(mira).toMatchObject({ characterXP: 45, characterXPGain: 0 })
    expect(message).toBe("\n\nMira's stealth skill has leveled up from 3 to 5! +45 XP")
    expect(events).toEqual([['valorn_skill_leveled_up', 'stealth']])
  })

  // 9000 points would pay for many levels at 250 each. A limit of 4 still lets a skill at level 4
  // rise once, then stops it.
  test('no further than one past the highest level', () => {
    const stealth = { name: 'stealth', attribute: 'dexterity', level: 4, xp: 9000, xpToNextLevel: 250 }
    const { mira } = endTurn({
      player: { skills: { stealth } },
      story: { skillXPGains: [gain()] },
      world: ({ skillSettings }) => (skillSettings.maxSkillLevel = 4),
    })
    expect(mira.skills.stealth.level).toBe(5)
  })

  // A medium gain succeeds at 0.19 and fails at exactly 0.2. Swordplay comes with strength
  // although the gain says dexterity, so the world's own attribute wins. The last two have the
  // lowest draw there is and are refused for their names alone.
  test.each<[string, Partial<SkillXPGain>, number, object | undefined]>([
    ['a lucky one', {}, 0.19, { skill: 'juggling', attribute: 'dexterity' }],
    ['an unlucky one', {}, 0.2, undefined],
    ['a small one needs twice the luck', { amount: 'small' }, 0.1, undefined],
    ["one of the world's", { skill: 'Swordplay' }, 0.05, { skill: 'swordplay', attribute: 'strength' }],
    ['an attribute is no skill', { skill: 'Strength' }, 0, undefined],
    ['nor is none', { skill: 'None' }, 0, undefined],
  ])('a new skill may be offered: %s', (_, facts, draw, offered) => {
    jest.mocked(getRandom).mockReturnValue(draw)
    const attributes = { dexterity: 13, strength: 10 }
    const { mira } = endTurn({
      player: { attributes },
      story: { skillXPGains: [gain({ skill: 'Juggling', ...facts })] },
    })
    expect(mira.pendingSkillToLearn).toEqual(offered)
  })
})

describe('experience brings levels', () => {
  test('one player with enough of it raises the whole party by one', () => {
    const rolf = newCharacter({ characterName: 'Rolf', characterXP: 900, freePerks: -1 })
    rolf.characterResources.health.value = 0
    const newPerk = newWorld().perks[0]
    // Mira's 3100 + 100 less the 1000 for her level leaves 2200, and Rolf's 900 give way to the
    // same sum. 2200 would also pay the next 1050, but a turn brings one level. Rolf's perks go
    // from -1 to 0, so his message offers none.
    const { mira, message, events } = endTurn({
      player: { characterXP: 3100, characterXPGain: 100, newPerk, nextClassAdvancement: 2 },
      others: { rolf },
    })
    expect(mira).toMatchObject({
      characterLevel: 2,
      characterXP: 2200,
      characterXPToNextLevel: 1050,
      characterResources: { health: { value: 50, max: 50 } },
      availableCustomPerks: [newPerk],
    })
    expect(mira).not.toHaveProperty('newPerk')
    expect(rolf).toMatchObject({ characterXP: 2200, characterResources: { health: { value: 0, max: 50 } } })
    expect(message).toBe(
      '\n\nMira has reached level 2! You now have 1 free perks to select in the character menu.' +
        "\n\nYou can now advance Mira's class in the character menu!" +
        '\n\nRolf has reached level 2!',
    )
    expect(events).toEqual(Array(2).fill(['valorn_character_leveled_up', undefined]))
  })

  test('a major event earns everybody the same, by the legacy of the game', () => {
    const majorEvent = { type: 'bossAppearance', description: 'A dragon lands.', tick: 50 }
    const { mira, message, events } = endTurn({
      player: { ngPlusXPMultiplier: 2 },
      facts: { legacyState: { legacyNumber: 1, legacySummary: '', consequences: [], storyStarts: [] } },
      story: { majorEvent },
    })
    // Mira's own multiplier of 2 plays no part here; the award depends on the game's legacy.
    expect(mira.characterXP).toBe(126)
    expect(message).toBe('\n\nMajor event: A dragon lands.\nYou gain 126 XP!')
    expect(events).toEqual([['valorn_major_event', 'bossAppearance']])
    expect(endTurn({ story: { majorEvent: { ...majorEvent, type: 'crime' } } }).message).toBe('')
  })
})

// The dexterity of 0 adds nothing, since a zero is skipped like a missing value. The second turn
// starts with the trait already there.
test('a low attribute leaves a trait, once', () => {
  const { mira } = endTurn({ player: { attributes: { strength: 7, dexterity: 0 }, traits: ['brave'] } })
  expect(mira.traits).toEqual(['brave', 'frail'])
  expect(endTurn({ player: mira }).mira.traits).toEqual(['brave', 'frail'])
})
