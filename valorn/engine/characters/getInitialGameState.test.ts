/*
 * Builds whole games through getInitialGameState with a scripted AI and checks the state that
 * comes out. The begin helper supplies one standard character and world, and each test changes
 * only what it is about. By default it stops before anything is written, so tests of the
 * backstory, the opening scene or a silent AI set noGenerations to false. Covered are the
 * character's numbers, items, perks, starting place and name, then what carries over from an
 * earlier game.
 */
import type { CharacterChoices, WorldConfig } from '../records/worldConfig'
import { isValidGameState } from '../records/validation'
import { newCharacter, newGame } from '../testing/newGame'
import { newItem, newLocation, newWorld } from '../testing/newWorld'
import { scriptAI, type Script } from '../testing/scriptAI'
import { fixChance, seedHost } from '../testing/seedHost'
import { silenceConsole } from '../testing/silenceConsole'
import type { ValornEvent } from '../turn/phase'
import { getInitialGameState, type NewGameOptions } from './getInitialGameState'
import { getNameDefaults } from './nameDefaults'

silenceConsole()
// Runs before each test; those that need a certain draw call fixChance afterwards.
beforeEach(() => seedHost())

/**
 * The choices are split from the other options so that a test can override a single one and keep
 * the rest of the standard character.
 */
interface Setting extends Partial<Omit<NewGameOptions, 'characterChoices'>> {
  choices?: Partial<CharacterChoices>
  world?: (config: WorldConfig) => void
  script?: Script
}

/** A new game of Mira, a human scout. Only what `choices` and `world` change is special about it. */
async function begin({ choices, world, script, ...options }: Setting = {}) {
  // The world function changes the configuration before the game is built from it.
  const worldState = newWorld(world)
  const { races, classes, storyStarts } = worldState.worldConfig
  const ai = scriptAI(script)
  const events: ValornEvent[] = []
  // Both spreads come after the defaults and win over them. That is how a test switches
  // noGenerations off or replaces the race.
  const game = await getInitialGameState({
    characterChoices: {
      name: 'mira of the vale',
      gender: 'female',
      race: races.human,
      characterClass: classes.scout,
      attributes: { strength: 10, dexterity: 0 },
      additionalSkills: ['swordplay', 'stealth', ''],
      storyStart: storyStarts[0],
      backgroundElements: 'Raised by ferrymen.',
      saveSlot: 4,
      portraitUrl: '',
      ...choices,
    },
    worldState,
    runAITask: ai.runAITask,
    sendValornEvent: (event) => void events.push(event),
    noGenerations: true,
    ...options,
  })
  // A new game has just this one player, even when it follows an earlier game, so the first is the
  // right one.
  return { game, player: Object.values(game.players)[0], ai, events, worldState }
}

test('a character is made of its race, its class and the choices of the player', async () => {
  const { game, player } = await begin()
  // The name as typed stays the key everywhere: in players, in the party and as startingPlayer.
  // Only characterName below is capitalized.
  expect(game).toMatchObject({
    gameConfig: {
      saveSlot: 4,
      startingPlayer: 'mira of the vale',
      inviteShortId: game.partyState.partyShortId,
    },
    partyState: { partyMembers: ['mira of the vale'], currentPlayer: 'mira of the vale' },
    players: { 'mira of the vale': {} },
    gameSettings: { difficulty: 'medium', selectedAIDM: 'Custom' },
    messages: [],
  })
  // Strength is the chosen 10 plus a bonus of 1. Stealth was chosen as well but stays at 5, while
  // swordplay gets 10. Both xpToNextLevel values fit 50 * (level + 1): 300 for level 5 and 550 for
  // level 10.
  expect(player).toMatchObject({
    characterName: 'Mira of The Vale',
    nextClassAdvancement: 10,
    characterXPToNextLevel: 1000,
    attributes: { strength: 11, dexterity: 0 },
    characterResources: {
      health: { name: 'health', value: 42, max: 42 },
      stamina: { name: 'stamina', value: 20, max: 20 },
    },
    skills: {
      stealth: { name: 'stealth', level: 5, xp: 0, xpToNextLevel: 300, attribute: 'dexterity' },
      swordplay: { name: 'swordplay', level: 10, xp: 0, xpToNextLevel: 550, attribute: 'strength' },
    },
    customBackground: 'Raised by ferrymen.',
    unlockedPerks: [{ name: 'Vanish' }],
  })
  expect(player).not.toHaveProperty('ngPlusXPMultiplier')
})

test('a world need not write a name the same everywhere', async () => {
  const { player } = await begin({
    // Each change writes a known name with another case: an attribute, a skill, a resource. The
    // results must match those of the standard world, such as health 42. The perk needs strength
    // 11, which is reached only if the bonus "Strength" is added to the chosen "strength" of 10.
    world: ({ races, classes, skills, perks, attributeSettings, resourceSettings }) => {
      races.human.attributeBonuses = { Strength: 1 }
      classes.scout = { ...classes.scout, tier: 'novice', skillBonuses: { Stealth: 5 } }
      skills[1].name = 'Swordplay'
      perks[0].requirements = [{ type: 'attribute', variable: 'STRENGTH', amount: 11 }]
      attributeSettings.attributeStatModifiers = {
        Strength: { type: 'resource', variable: 'health', amount: 2 },
      }
      resourceSettings.resources.health.name = 'Health'
    },
  })
  expect(player).toMatchObject({
    nextClassAdvancement: 10,
    attributes: { strength: 11 },
    characterResources: { Health: { value: 42 } },
    inventory: { cloak: { count: 1 } },
    unlockedPerks: [{ name: 'Vanish' }],
  })
  // Matching against an array also checks its length. So the empty choice '' made no skill, and
  // the chosen 'stealth' no second one beside the class's 'Stealth'.
  expect(Object.values(player.skills)).toMatchObject([
    { name: 'Stealth', level: 5, attribute: 'dexterity' },
    { name: 'swordplay', level: 10, attribute: 'strength' },
  ])
})

test('starting items go where the world has a place for them', async () => {
  const { game, player } = await begin({
    // Hood names no slot itself, but its item belongs on the head. The ghost asks for the same
    // slot with a count of 0. The sword comes from two sources, and only the skill's entry names a
    // slot.
    world: ({ items, otherSettings, skills }) => {
      items.Hood = newItem('Hood', 'Head', 'Armor')
      otherSettings.startingInventory = {
        rope: { name: 'rope', count: 2 },
        Hood: { name: 'Hood', count: 1 },
        sword: { name: 'sword', count: 1 },
        ghost: { name: 'ghost', count: 0, equippedSlot: 'Head' },
      }
      skills[1].startingItems = {
        dagger: { name: 'dagger', count: 1 },
        sword: { name: 'sword', count: 1, equippedSlot: 'Weapon' },
      }
    },
  })
  // The sword's counts add up, 1 + 1 = 2, and it keeps the slot of the second entry. The ghost is
  // gone and hasn't blocked the head for Hood. The cloak isn't set up by this test; it comes with
  // the standard character.
  expect(player.inventory).toEqual({
    rope: { name: 'rope', count: 2 },
    Hood: { name: 'Hood', count: 1, equippedSlot: 'Head' },
    cloak: { name: 'cloak', count: 1 },
    dagger: { name: 'dagger', count: 1 },
    sword: { name: 'sword', count: 2, equippedSlot: 'Weapon' },
  })
  // An item that is handed out gets an entry among the game's items, here of type Unknown, so that
  // its key can be looked up.
  expect(game.items.dagger).toMatchObject({ type: 'Unknown' })
})

test('the perks of the three best skills are unlocked, the first ones among equals', async () => {
  const names = ['a', 'b', 'c', 'd']
  const { player, worldState } = await begin({
    choices: { additionalSkills: names },
    world: (config) => {
      // The requirements are emptied so that only the rank of the skill decides. Stealth's perk is
      // listed first, yet its skill is the lowest and must lose.
      const [perk] = config.perks
      config.perks = ['stealth', ...names].map((skill) => ({
        ...perk,
        name: `Master of ${skill}`,
        sourceSpecific: skill,
        requirements: [],
      }))
    },
  })
  expect(player.unlockedPerks.map(({ name }) => name)).toEqual(['Master of a', 'Master of b', 'Master of c'])
  // Index 1, as stealth's perk comes first. The player must get a copy, so that changing it leaves
  // the world's perk alone.
  expect(player.unlockedPerks[0]).not.toBe(worldState.perks[1])
})

describe('the story starts', () => {
  const startAt = (...locations: string[]) => ({ name: '', description: '', storyStart: '', locations })
  const findStart = async (setting: Setting) => {
    const { currentLocation, currentRegion, currentRealm, currentCoordinates } = (await begin(setting)).game
      .partyState
    return [currentLocation, currentRegion, currentRealm, currentCoordinates]
  }

  test('at a place that it names and that exists', async () => {
    // Atlantis doesn't exist, and peatwick matches in spite of its case. Every plain object
    // inherits something called constructor, which must not pass for a place.
    const storyStart = startAt('Atlantis', 'peatwick', 'constructor')
    expect(await findStart({ choices: { storyStart } })).toEqual([
      'Peatwick',
      'Eastmoor',
      'Oldhills',
      [-90, 0],
    ])
  })

  test('at any place of any region when it names none', async () => {
    // With a chance close to 1 the draw lands at the upper end of its range, so the result is
    // fixed. A start that names only unknown places counts as naming none.
    fixChance(0.999)
    const start = await findStart({ choices: { storyStart: startAt('Atlantis') } })
    expect(start).toEqual(['Peatwick', 'Eastmoor', 'Oldhills', [-90, 0]])
  })

  // The coordinates fit 200 * chance - 100, rounded down: 0 gives -100, and 0.999 gives 99.8, so
  // 99.
  test.each([
    [0, 'wilderness', [-100, -100]],
    [0.999, 'Far Keep', [99, 99]],
  ])('at any point when there are no places in the region (%s)', async (chance, place, coordinates) => {
    fixChance(chance)
    // The one place belongs to a region that isn't drawn, so a point is drawn instead. The point
    // (99, 99) lies about 5.7 from (95, 95), within the radius of 10, and takes the name Far Keep;
    // (-100, -100) is far outside and becomes wilderness.
    const world = (config: WorldConfig) => {
      config.locations = {
        Keep: newLocation({ name: 'Far Keep', region: 'Elsewhere', x: 95, y: 95, radius: 10 }),
      }
    }
    const region = chance === 0 ? 'Vale' : 'Eastmoor'
    expect(await findStart({ world, choices: { storyStart: startAt() } })).toEqual([
      place,
      region,
      'Oldhills',
      coordinates,
    ])
  })

  // Object.assign changes the given configuration in place, as the world function must.
  const unmapped = (config: WorldConfig) => Object.assign(config, { regions: {}, realms: {}, locations: {} })

  test('in the first region that the AI draws of an unmapped world', async () => {
    const hub = { name: 'Hub', basicInfo: 'Busy.', complexityType: 'complex', radius: 10, x: 3, y: 4 }
    // The script's keys are names of AI tasks, so this is the answer to the request for a region.
    const generateRegionDetails = { name: 'Firstland', basicInfo: 'New.', locations: [hub] }
    const { game } = await begin({ world: unmapped, script: { generateRegionDetails } })
    expect(game).toMatchObject({
      realms: { start: { basicInfo: 'The starting realm' } },
      regions: { Firstland: { realm: 'start', x: 0, y: 0 } },
      partyState: {
        currentLocation: 'Hub',
        currentRegion: 'Firstland',
        currentRealm: 'start',
        currentCoordinates: [3, 4],
      },
    })
    // The new place must be searchable by meaning, so its embeddingId has to lead to a stored
    // vector of full length.
    expect(game.embeddings[game.locations.Hub.embeddingId!]).toHaveLength(768)
  })

  // The realm is empty too, though addFirstRegion sets it to 'start' before it asks the AI.
  test('nowhere when the AI draws none', async () => {
    expect(await findStart({ world: unmapped })).toEqual(['', '', '', [0, 0]])
  })
})

test('the backstory is remembered, and the opening scene told and ruled', async () => {
  const { game, player, ai, events, worldState } = await begin({
    noGenerations: false,
    choices: { generatedBackstory: 'Mira grew up on the ferry.' },
    script: { generateInitialStart: 'The ferry lands at dusk.', generateRecentSummary: 'Mira arrived.' },
  })
  expect(isValidGameState(game).errors).toEqual([])
  expect(game).toMatchObject({
    messages: ['The ferry lands at dusk.'],
    summaries: [{ summary: 'Mira arrived.' }],
    engineState: { ticks: 0, phase: 'CreateCharacter' },
  })
  // The standard character still has background elements; the generated backstory takes precedence
  // over them.
  expect(player.customBackground).toBe('Mira grew up on the ferry.')
  const memory = game.memoryBank.memories.find(({ type }) => type === 'characterBackground')
  expect(memory).toMatchObject({ text: 'Mira grew up on the ferry.', gameTick: 0, lastUsedTick: 0 })
  expect(game.embeddings[memory!.embeddingId]).toHaveLength(768)
  expect(ai.requestsFor('embedText')[0].devMode).toBe(true)
  // The count is 2 because the backstory isn't the only memory by then; another is added once the
  // scene is told.
  expect(events).toContainEqual({
    eventName: 'valorn_memory_count_updated',
    metadata: { memoryCount: 2, ticks: 0, characterLevel: 1 },
  })
  // Compared with a freshly built world: starting a game must not write into the configuration,
  // which other games may share.
  expect(worldState.worldConfig).toEqual(newWorld().worldConfig)
})

test('a game begins even when the AI says nothing', async () => {
  const { game } = await begin({
    noGenerations: false,
    choices: { generatedBackstory: 'A ferry.' },
    script: { embedText: '' },
  })
  // The unanswered scene is still stored, as an empty message, and the player is told by
  // gameError. The memory stays as well, with an empty vector.
  expect(game.messages).toEqual([''])
  expect(game.uiState.gameError).toContain("didn't answer")
  expect(game.embeddings[game.memoryBank.memories[0].embeddingId]).toEqual([])
})

// The last name is one that a plain object can't safely use as a key, since assigning to it sets
// the prototype.
test.each(['', '  ', '__proto__'])('who is called "%s" gets a name that nobody has', async (name) => {
  const { female } = getNameDefaults()
  // All female names but the first are taken by players of the given game. The random choice then
  // has a single possible result.
  const [free, ...taken] = female
  const gameState = newGame({ players: Object.fromEntries(taken.map((other) => [other, newCharacter()])) })
  const { game, player } = await begin({ choices: { name }, gameState })
  expect([player.characterName, game.gameConfig.startingPlayer]).toEqual([free, free])
})

describe('after a retirement', () => {
  const legacy = (legacyNumber: number) => ({
    legacySummary: '',
    consequences: [],
    storyStarts: [],
    legacyNumber,
  })

  // Each retirement adds 0.1 to the multiplier, up to 2: number 3 gives 1.3, and number 12 gives 2
  // where 2.2 would be due. The percentage is what exceeds 1.
  test.each([
    [3, 1.3, 30],
    [12, 2, 100],
  ])('number %s, experience counts %s times', async (legacyNumber, multiplier, percent) => {
    const { game, player } = await begin({ legacyState: legacy(legacyNumber) })
    expect(player.ngPlusXPMultiplier).toBe(multiplier)
    expect(game.uiState.gameMessage).toBe(
      `New Game+ Cycle ${legacyNumber}: You gain ${percent}% bonus XP from all sources!`,
    )
    expect(game).not.toHaveProperty('legacyState')
  })

  test('the game goes on with a party, a storyteller and a difficulty of its own', async () => {
    // Legacy number 0 earns no bonus, hence the empty message and the missing multiplier below.
    const gameState = newGame({
      engineState: { ticks: 60 },
      gameConfig: { saveSlot: 7 },
      legacyState: legacy(0),
    })
    const { game, player } = await begin({ gameState, legacyState: legacy(0), crellickMaster: 'Nemesis' })
    // Save slot 7 of the earlier game wins over the chosen 4, and ticks and messages carry on. Of
    // the settings, only the storyteller changes.
    expect(game).toMatchObject({
      gameConfig: { saveSlot: 7, inviteShortId: 'c0ffee00', startingPlayer: 'mira of the vale' },
      engineState: { ticks: 60 },
      messages: gameState.messages,
      legacyState: legacy(0),
      gameSettings: { ...gameState.gameSettings, selectedAIDM: 'Nemesis' },
      uiState: { gameMessage: '' },
    })
    expect(Object.keys(game.players)).toEqual(['mira of the vale'])
    // The party gets a new ID, while inviteShortId above keeps the old one.
    expect(game.partyState.partyShortId).not.toBe('c0ffee00')
    expect(player).not.toHaveProperty('ngPlusXPMultiplier')
  })
})
