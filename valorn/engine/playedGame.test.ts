/*
 * Plays one long game through the public engine with a scripted AI, so that saving, combat,
 * travel, undo and legacy are tried on a state that earlier turns have shaped. The scenes build on
 * each other and can't be reordered: the second character, the kill and the journey are all taken
 * up again later. `play` is the usual way to take a turn; it sets the script, sends the command
 * and checks the format of the state that results.
 */
import { getPlayer, isValidGameState, type Command, type GameState } from './index'
import { newCommand } from './testing/newGame'
import { newWorldConfig } from './testing/newWorld'
import type { Script } from './testing/scriptAI'
import { seedHost } from './testing/seedHost'
import { silenceConsole } from './testing/silenceConsole'
import { startEngine } from './testing/startGame'

// One game from its first scene to the next character's, told by a script. Each turn names what the AI says
// beyond `quietTurn`, and then what the players would notice.

silenceConsole()
beforeEach(() => seedHost())

/**
 * Answers for a turn in which nothing happens. A turn's script replaces whole answers, not single
 * fields within them.
 */
const quietTurn: Script = {
  generateStory: 'Nothing much happens.',
  generatePlayerIntents: { intents: [] },
  generateNPCIntents: { intents: [] },
  generateActionInfo: {
    relevantSkill: 'none',
    difficulty: 'simple',
    reason: '',
    necessaryItems: [],
    relevantItemsInInventory: [],
    contextModifiers: [],
  },
  checkTriggers: { triggers: [] },
  generateItemUpdates: { itemUpdates: [] },
  generateResourceUpdates: { resourceChanges: [] },
  generateNPCUpdates: { npcUpdates: [], partyChanges: [], followNPCs: [] },
  generateNewNPCs: { newNPCs: [], newNPCTypes: [] },
  generateLocationUpdates: { movedExternal: false, currentLocation: 'Millford', currentLocationArea: '' },
  generateRecentSummary: 'The party went on.',
  generateMiscUpdates: {
    skillXPGains: [],
    currentMode: 'exploring town',
    musicMood: 'peaceful',
    daysPassed: 0,
    timeOfDay: 'noon',
    majorEvent: { type: 'none', description: '' },
    learnedAbilities: [],
    currentScene: 'A day in Millford',
    longRest: false,
    threatLevel: 'none',
    restrainedPlayers: [],
  },
}

/**
 * Since a script replaces an answer as a whole, this fills in the quiet values around the fields
 * that a turn changes.
 */
function newMiscUpdates(changes: object) {
  return { generateMiscUpdates: { ...(quietTurn.generateMiscUpdates as object), ...changes } }
}

/** A world in which the first victory brings a level, and journeys reach their end. */
function newKindWorld() {
  const world = newWorldConfig()
  world.otherSettings.startingCharacterLevelUpRequirement = 50
  world.locationSettings.avgTravelDistance = 1_000_000
  return world
}

/** What the AI wrote may stay as it came in the records of the turn. Everything else has to fit the format. */
function findFaults(gameState: GameState) {
  // An error is let through when it begins with one of these paths: 'npcs.Snik.actionState'
  // passes, 'npcs.Snik.level' is a fault.
  const allowed = /^(systemResults|pastUpdates\.actionResults|(players|npcs)\.[^.]+\.actionState)\b/
  return isValidGameState(gameState).errors.filter((error) => !allowed.test(error))
}

async function startStory() {
  const started = await startEngine({ world: newKindWorld(), script: quietTurn })
  const { engine, ai } = started

  async function play(input: string, script: Script = {}, facts: Partial<Command> = {}) {
    // Starts from the quiet turn again each time, so what one turn scripted doesn't carry over
    // into the next.
    ai.rescript({ ...quietTurn, ...script })
    await engine.queuePlayerCommand(newCommand(input, facts))
    const gameState = engine.getGameState()!
    expect(findFaults(gameState)).toEqual([])
    return gameState
  }
  return { ...started, play }
}

/**
 * Typed in lower case: the game keeps 'mira' as the key and in the party, and shows 'Mira'.
 */
const mira = {
  name: 'mira',
  class: 'scout',
  race: 'human',
  gender: 'female',
  attributes: { strength: 10, dexterity: 12 },
  skills: { swordplay: 0 },
  backstory: 'The ferry (Easy)',
}

test('a life in the Vale, and the next one', async () => {
  const { engine, service, ai, play } = await startStory()

  // A character comes to Millford.
  ai.rescript({ generateInitialStart: 'The ferry lands at dusk.' })
  const start = await engine.initializeGame({
    slotNumber: 4,
    characterConfig: mira,
    partyConfig: { selectedDM: 'Freya', difficulty: 'easy' },
  })
  expect(start).toMatchObject({
    messages: ['The ferry lands at dusk.'],
    partyState: { currentLocation: 'Millford', partyMembers: ['mira'] },
    players: { mira: { characterName: 'Mira', inventory: { rope: { count: 1 }, cloak: { count: 1 } } } },
  })
  expect(findFaults(start)).toEqual([])
  // The new game is in its slot before any turn has been played.
  expect([...service.saves.keys()]).toEqual([4])

  // She finds a sword, and takes it in hand.
  let game = await play('take the sword', {
    generateItemUpdates: {
      itemUpdates: [{ characterName: 'Mira', itemName: 'sword', change: 1, type: 'Sword', bonuses: [] }],
    },
  })
  expect(getPlayer(game, 'Mira').inventory.sword).toMatchObject({ count: 1 })
  // Sent straight to the engine and not through `play`, so the script stays as the turn before
  // left it.
  game = await engine.runCommand(newCommand('equip sword', { type: 'EquipItem' }))
  expect(getPlayer(game, 'Mira').inventory.sword.equippedSlot).toBe('Weapon')

  // A friend joins at the same device. From now on a turn waits for both.
  const choices = engine.getCharacterChoicesFromConfig({
    characterConfig: { ...mira, name: 'Tomas' },
    partyConfig: {},
  })
  await engine.addLocalCharacter(choices)
  // Names are compared without regard to letter case, so 'MIRA' collides with 'mira'.
  await expect(engine.addLocalCharacter({ ...choices, name: 'MIRA' })).rejects.toThrow('already in use')
  game = engine.getGameState()!
  expect(game.partyState.partyMembers).toEqual(['mira', 'Tomas'])
  // The first command alone must leave the tick where it is. Once Tomas has sent his, the turn
  // runs and the tick goes up by one.
  const { ticks } = game.engineState
  game = await play('look around')
  expect(game.engineState.ticks).toBe(ticks)

  // A goblin comes out of the mill.
  game = await play(
    'look around',
    {
      generateNewNPCs: { newNPCs: [{ characterName: 'Snik', type: 'goblin', level: '1' }], newNPCTypes: [] },
    },
    { player: 'Tomas' },
  )
  expect(game.engineState.ticks).toBe(ticks + 1)
  // The script gives the level as the text '1'; the state has to hold the number.
  expect(game.npcs.Snik).toMatchObject({ type: 'goblin', isNearby: true, level: 1 })

  // It fells Tomas, and Mira fells it.
  await play('wait', {}, { player: 'Tomas' })
  // Tomas's fall doesn't hang on Snik's stab alone, since the river takes 100 health in the same
  // turn. The target 'snik' is in lower case and still has to find Snik.
  game = await play('strike Snik', {
    generatePlayerIntents: {
      intents: [
        {
          characterName: 'Mira',
          action: 'strike Snik',
          type: 'attack',
          skill: 'swordplay',
          targets: ['snik'],
          damageType: 'fire',
          impact: 100,
        },
      ],
    },
    generateNPCIntents: {
      intents: [
        {
          characterName: 'Snik',
          action: 'stab Tomas',
          type: 'attack',
          skill: 'none',
          targets: ['Tomas'],
          damageType: 'piercing',
          impact: 100,
          difficulty: 'easy',
        },
      ],
    },
    generateResourceUpdates: {
      resourceChanges: [
        { character: 'Tomas', resource: 'Health', change: '-100', source: 'the river', type: 'environment' },
      ],
    },
    generateDownedResult: {
      reason: '',
      statusChanges: [{ characterName: 'tomas', statusChange: 'unconscious' }],
      storyAddition: 'Tomas drifts ashore',
    },
    ...newMiscUpdates({ currentMode: 'combat' }),
  })
  expect(game.npcs.Snik.hpCurrent).toBeLessThan(game.npcs.Snik.hpMax)
  expect(getPlayer(game, 'Tomas').statusEffects).toContain('unconscious')
  // The script's sentence has no full stop; the game adds it.
  expect(game.messages.at(-1)).toContain('Tomas drifts ashore.')
  // This command stands in for Tomas while he is down, so the turns that follow run on Mira's
  // commands alone.
  expect(game.partyState.pendingCommands).toEqual({
    Tomas: { type: 'Unconscious', player: 'Tomas', input: '' },
  })

  // How many blows it takes depends on chance, so the loop ends at the kill or after ten. If Snik
  // is still alive then, the expectation below fails.
  for (let blow = 0; blow < 10 && game.npcs.Snik?.status !== 'dead'; blow++) {
    game = await play('strike Snik again', {
      generatePlayerIntents: {
        intents: [
          {
            characterName: 'Mira',
            action: 'strike',
            type: 'attack',
            skill: 'swordplay',
            targets: ['Snik'],
            damageType: 'fire',
          },
        ],
      },
    })
  }
  expect(game.npcs.Snik.status).toBe('dead')
  // Follows from the 50 experience points that newKindWorld asks for the first level.
  expect(getPlayer(game, 'Mira').characterLevel).toBeGreaterThan(1)

  // A night's rest brings Tomas back.
  game = await play('sleep', newMiscUpdates({ longRest: true, timeOfDay: 'dawn', daysPassed: 1 }))
  // Tomas needs health above 0 to act again, and the turns from here on count on his commands.
  expect(getPlayer(game, 'Tomas').characterResources.health.value).toBeGreaterThan(0)
  expect(game.partyState.day).toBe(2)

  /** Now that both are up, Tomas watches what Mira does. */
  async function playTogether(...turn: Parameters<typeof play>) {
    // Tomas goes first, so the command passed on completes the turn, and the state returned is the
    // one after it. Without his command the turn would keep waiting.
    await play('watch Mira', {}, { player: 'Tomas' })
    return play(...turn)
  }

  // Word comes that the mill burns, and the storyteller has a new plan.
  game = await playTogether('listen', {
    checkTriggers: { triggers: [{ name: 'The mill burns', happened: true }] },
    generateStory: 'The mill is on fire.',
  })
  expect(game.planState.storytellerPlan).toContain('The miller seeks revenge.')

  // They leave for the moor in the east.
  game = await playTogether('Travel east', {}, { type: 'Travel', update: { targetX: 150, targetY: 0 } })
  // The target is an offset, not a place on the map: 150 km east from -200 ends at -50.
  expect(game.partyState).toMatchObject({ currentRegion: 'Eastmoor', currentCoordinates: [-50, 0] })
  expect(game.uiState.gameMessage).toContain('Traveled 150.0 km east')

  // A save brings the moor back, and undo a turn played from there.
  await engine.saveGame(9)
  // This turn comes after the save, so its messages must be gone once slot 9 is loaded.
  await playTogether('sing')
  await engine.loadGame(9)
  expect(engine.getGameState()).toMatchObject({ gameConfig: { saveSlot: 9 }, messages: game.messages })
  const loaded = engine.getGameState()
  await playTogether('dance')
  engine.undo()
  // Compares the whole state, not just the messages, so anything the undone turn left behind would
  // show.
  expect(engine.getGameState()).toEqual(loaded)

  // A quiet life, long enough to be told.
  for (let day = 0; day < 15; day++)
    game = await playTogether(`day ${day}`, newMiscUpdates({ daysPassed: 1 }))
  expect(game.summaries.length).toBeGreaterThan(1)

  // Mira retires. What she did stays in the world, and she with it.
  ai.rescript({
    generateConsequences: { consequences: ['Goblins avoid Millford.'] },
    generateSingleSummary: 'Mira freed Millford.',
    // A function, because both characters are turned into NPCs by the same call. It tells them
    // apart by the quoted name in the first message.
    transformPlayerToNPC: ({ messages }) => ({
      npcDetails: {
        name: messages[0].content.includes('"Tomas"') ? 'Tomas' : 'Mira',
        basicInfo: 'Once an adventurer.',
        personality: ['calm'],
      },
    }),
    generateStoryStarts: {
      storyStarts: [{ name: 'Ashes (Hard)', storyStart: 'Ash still falls.', locations: ['Millford'] }],
    },
  })
  game = await engine.runCommand(newCommand('', { type: 'retire' }))
  expect(game).toMatchObject({
    uiState: { modalRoute: 'consequences' },
    partyState: { retirementResults: { consequences: ['Goblins avoid Millford.'] } },
  })
  // Retiring showed the consequences; this second command hands out what the next game starts
  // from. 'Random' isn't in the script: the game adds it to the story starts.
  const { legacyState } = await engine.runCommand(newCommand('', { type: 'resetWorld' }))
  expect(legacyState).toMatchObject({
    legacyNumber: 1,
    storyStarts: [{ name: 'Ashes (Hard)' }, { name: 'Random' }],
  })

  // The next character begins among the ashes.
  game = await engine.initializeGame({
    slotNumber: 4,
    characterConfig: { ...mira, name: 'Ilsa', backstory: 'Ashes (Hard)' },
    partyConfig: { selectedDM: 'Nemesis', difficulty: 'hard' },
    legacyState,
  })
  // `legacyState` carries the old world over: Mira is now an NPC with the text scripted at her
  // retirement, and one finished life gives Ilsa a multiplier of 1.1.
  expect(game).toMatchObject({
    players: { Ilsa: { ngPlusXPMultiplier: 1.1 } },
    npcs: { Mira: { basicInfo: 'Once an adventurer.' } },
    gameSettings: { selectedAIDM: 'Nemesis', difficulty: 'hard' },
  })
  game = await play('look around', {}, { player: 'Ilsa' })
  // So few messages after a long first game show that the old ones weren't carried over.
  expect(game.messages).toHaveLength(3)
})
