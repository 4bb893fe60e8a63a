/*
 * Drives a real GameEngine through a network client that calls a test service, and judges by the
 * game state what came of each step. The service is started once and shared, while every test gets
 * an engine of its own from startEngine, together with play for a single checked turn and
 * playUntil for as many as a condition needs. Within a test the steps build on each other, so
 * their order matters. The tests share the service's saves too and therefore keep to different
 * slots.
 */
import { GameEngine, getPlayer, isValidGameState } from '../../valorn/engine'
import type { Command, GameState } from '../../valorn/engine'
import { newSaveV22, newWorldV20 } from '../../valorn/engine/testing/oldVersions'
import { seedHost } from '../../valorn/engine/testing/seedHost'
import { silenceConsole } from '../../valorn/engine/testing/silenceConsole'
import { authorization, startTestService } from '../testing/testService'
import { newNetworkClient } from './testing/newNetworkClient'

// Whole games against the running service, told by its own storyteller.

silenceConsole()
beforeEach(() => seedHost())

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

/** What the AI wrote may stay as it came in the records of the turn. Everything else has to fit the format. */
function findFaults(gameState: GameState) {
  // The pattern counts on every error beginning with the path of the field it is about. A fault
  // under players.mira.actionState is let through, one under players.mira.inventory is not. Names
  // may contain spaces, but no dot.
  const allowed = /^(systemResults|pastUpdates\.actionResults|(players|npcs)\.[^.]+\.actionState)\b/
  return isValidGameState(gameState).errors.filter((error) => !allowed.test(error))
}

async function startEngine(worldShortId?: string) {
  // The function is handed over without its service, so ask must work without `this`.
  const networkClient = newNetworkClient(service.ask, authorization('anonymous-guest'))
  const engine = new GameEngine({ networkClient, defaultWorldId: 'longebb00091' })
  // Errors are gathered here and fail nothing by themselves; a test has to look at the list. The
  // listener comes before initializeWorld so that errors while the world loads are caught too.
  const errors: string[] = []
  engine.on('error', ({ message }) => errors.push(message))
  await engine.initializeWorld(worldShortId)

  let turns = 0
  // Read anew with every call, for a turn gives a new state. There must be a game, started or
  // loaded, before this or play is used.
  const state = () => engine.getGameState()!

  /** Everybody who is on their feet does the same, unless told otherwise. */
  async function play(input: string, facts: Partial<Command> = {}) {
    const { ticks } = state().engineState
    // A pending command means that the player is already spoken for. An unconscious Tomas, for
    // example, has one of type Unconscious and gets no other.
    const isUp = (player: string) => !state().partyState.pendingCommands[player]
    // With nobody free to act, no action could be queued and the turn would never come, so time is
    // moved on instead.
    if (!Object.keys(state().players).some(isUp)) {
      await engine.runCommand({ type: 'FastForward', input: '', player: state().gameConfig.startingPlayer })
    }
    for (const player of Object.keys(state().players)) {
      // Both checks read the state afresh, because the command of one player can complete the
      // turn. If Tomas wakes up in the turn that Mira's command has just played, he is free again,
      // and a command for him would already belong to the next turn.
      if (state().engineState.ticks > ticks || !isUp(player)) continue
      // The facts come last so that they can replace the type: with those from towards, the Action
      // becomes a Travel.
      await engine.queuePlayerCommand({ type: 'Action', input, player, ...facts })
    }
    const after = state()
    turns += after.engineState.ticks - ticks
    // However many players there are, one call is one turn: neither none nor two.
    expect(after.engineState.ticks).toBe(ticks + 1)
    expect(after.messages.at(-1)).toMatch(/\w/)
    expect(findFaults(after)).toEqual([])
    return after
  }

  /** Goes on until something has happened, but not for ever. */
  async function playUntil(
    isDone: (gameState: GameState) => boolean,
    inputs: string[],
    facts?: Partial<Command>,
  ) {
    // The condition is checked before the first turn, so if it already holds, nothing is played.
    // The inputs take turns: of two, the first is used in turns 0, 2, 4 and so on.
    for (let turn = 0; turn < 15 && !isDone(state()); turn++) await play(inputs[turn % inputs.length], facts)
    // The loop also ends after 15 turns without success, and only this line tells the two apart.
    expect(isDone(state())).toBe(true)
    return state()
  }
  return { engine, errors, state, play, playUntil, countTurns: () => turns }
}

/**
 * The tests copy this character and change single fields. The players are kept under the name
 * exactly as written here, in small letters, though the story calls her Mira.
 */
const mira = {
  name: 'mira',
  class: 'Quayhand',
  race: 'Shorefolk',
  gender: 'female',
  attributes: { strength: 15, agility: 10, endurance: 15, wits: 10, will: 8, charm: 10 },
  skills: { blades: 0, healing: 0 },
  backstory: 'A Bed at the Dry Gull (Easy)',
}

const towards = (targetX: number, targetY: number): Partial<Command> => ({
  type: 'Travel',
  update: { targetX, targetY },
})

test('a life on the coast without a sea, and the next one', async () => {
  const { engine, errors, state, play, playUntil, countTurns } = await startEngine()

  // She arrives at an inn, and looks for work.
  let game = await engine.initializeGame({
    slotNumber: 2,
    characterConfig: mira,
    partyConfig: { selectedDM: 'Freya', difficulty: 'medium' },
  })
  // Starting a game does not go through play, so its state is checked here by hand.
  expect(findFaults(game)).toEqual([])
  expect(game.partyState).toMatchObject({ currentLocation: 'Lastwater', currentLocationArea: 'The Dry Gull' })
  expect(game.messages[0]).toContain('a bowl in front of Mira')
  // A tick of -1 stands for a place where nobody has been yet; 0 is the start of the game.
  expect(game.locations).toMatchObject({
    Lastwater: { lastVisitedTick: 0 },
    'Saint Marl': { lastVisitedTick: -1 },
  })
  const { data } = await service.ask('{ getAchievements { name count } }', authorization('anonymous-guest'))
  expect(data.getAchievements).toContainEqual({ name: 'well travelled', count: 0 })
  game = await play('ask Nan about the crab under the stair')
  expect(game.messages.at(-1)).toContain('says Nan Pettibone')

  // Things change hands.
  game = await play('take the old oar from the wall')
  expect(getPlayer(game, 'mira').inventory['old oar']).toMatchObject({ count: 1 })
  game = await play('give the old oar to Nan')
  // The last piece takes its whole entry along, rather than leaving one with a count of 0.
  expect(getPlayer(game, 'mira').inventory['old oar']).toBeUndefined()
  expect(game.npcs['Nan Pettibone'].relationship).toBeGreaterThan(0)

  // A friend sits down with her.
  await engine.addLocalCharacter(
    engine.getCharacterChoicesFromConfig({
      characterConfig: { ...mira, name: 'Tomas', gender: 'male', class: 'Mourner' },
      partyConfig: {},
    }),
  )
  expect(state().partyState.partyMembers).toEqual(['mira', 'Tomas'])
  expect(state().messages.at(-1)).toContain('Tomas')

  // Under the stair they fight the crab, and it fights back.
  game = await play('go down the Rat Stair')
  expect(game.npcs['Old Pincher'].isNearby).toBe(true)
  const { health } = getPlayer(game, 'mira').characterResources
  game = await playUntil(({ npcs }) => npcs['Old Pincher'].status === 'dead', ['attack Old Pincher'])
  const wounds = Object.values(game.players).map(({ characterResources }) => characterResources.health)
  expect(wounds.some(({ value, max }) => value < max)).toBe(true)
  // This health was read before the fight and must still be full, since turns may not write into
  // states that were handed out earlier.
  expect(health.value).toBe(health.max)

  // The death alone has set off no trigger yet. That happens in a later turn, which is why the
  // next step waits for it.
  expect(game.engineState.triggerCount).toEqual({})

  // That has consequences of its own.
  game = await playUntil(
    ({ engineState }) => engineState.triggerCount['Old Pincher is dead'] === 1,
    ['loot Old Pincher'],
  )
  expect(game.planState.storytellerPlan).toContain("Wick's family")

  // Tomas falls, and is carried until a night's sleep brings him back.
  await service.answerTask('generateResourceUpdates', {
    resourceChanges: [
      { character: 'Tomas', resource: 'health', change: -200, source: 'the stair', type: 'environment' },
    ],
  })
  // The answer prepared above has to be in place before this turn asks for it. A loss of 200 is
  // far beyond the health of a beginner, which builds on a base of 24, so Tomas is sure to fall.
  game = await play('climb back up')
  expect(getPlayer(game, 'Tomas').statusEffects).toEqual(['unconscious'])
  expect(game.partyState.pendingCommands).toMatchObject({ Tomas: { type: 'Unconscious' } })
  const { day } = game.partyState
  game = await play('sleep')
  expect(getPlayer(game, 'Tomas')).toMatchObject({ statusEffects: [] })
  expect(game.partyState.day).toBe(day + 1)

  // They cross over to the sea floor, whatever waits on the way.
  game = await playUntil(
    ({ partyState }) => partyState.currentRegion === 'The Sill',
    ['Travel east'],
    towards(79, -9),
  )

  // By now they have learned something.
  game = await playUntil(
    ({ players }) => players.mira.characterLevel > 1,
    ['attack whoever is in the way', 'attack them all'],
  )
  // Tomas joined later and has been unconscious, yet the two rise together.
  expect(getPlayer(game, 'Tomas').characterLevel).toBe(getPlayer(game, 'mira').characterLevel)

  // A save brings this moment back, and undo a turn played from there.
  await engine.saveGame(5)
  await play('sing a shanty')
  await engine.loadGame(5)
  const loaded = state()
  // The game was started in slot 2, so loading also moves it to the slot it was loaded from. The
  // shanty is gone from the messages.
  expect(loaded).toMatchObject({ gameConfig: { saveSlot: 5 }, messages: game.messages })
  await play('dance')
  engine.undo()
  expect(state()).toEqual(loaded)

  const days = [
    'search the sand',
    'rest',
    'mend the rope',
    'listen to the wind',
    'practise with the boathook',
  ]
  // The count holds every turn that play has made, even those dropped by loading and undo, so it
  // is not the tick of the game. After 22 turns the next input is number 22 % 5 = 2, mending the
  // rope.
  while (countTurns() < 30) await play(`${days[countTurns() % days.length]} for a while`)

  // Mira retires, rested. What she did stays in the world, and so does she.
  await playUntil(({ players }) => players.mira.characterResources.health.value > 0, ['sleep'])
  game = await engine.runCommand({ type: 'retire', input: '', player: 'mira' })
  expect(game.uiState.modalRoute).toBe('consequences')
  expect(game.partyState.retirementResults?.consequences.join(' ')).toContain('Old Pincher')
  // Retiring comes first and tells the consequences; resetting the world then gives the
  // legacyState that the next game is started with.
  const { legacyState, npcs } = await engine.runCommand({ type: 'resetWorld', input: '', player: 'mira' })
  expect(npcs.Mira).toMatchObject({ type: 'Quayhand', detailType: 'detailed' })

  // The new character takes a backstory that exists only in the legacy, so the same legacyState
  // has to be passed along with it.
  const [{ name: backstory }] = legacyState!.storyStarts
  game = await engine.initializeGame({
    slotNumber: 2,
    characterConfig: { ...mira, name: 'Ilsa', class: 'Pilot', race: 'Wader', backstory },
    partyConfig: { selectedDM: 'Nemesis' },
    legacyState,
  })
  expect(game.players.Ilsa).toMatchObject({ ngPlusXPMultiplier: 1.1 })
  await play('look around')
  expect(errors).toEqual([])
}, 240_000)

test('what somebody did stays done, and who promised pay pays', async () => {
  const { engine, state, play, playUntil } = await startEngine()
  await engine.initializeGame({
    slotNumber: 3,
    characterConfig: { ...mira, name: 'Mira' },
    partyConfig: { difficulty: 'easy' },
  })
  // Things that somebody does not have are missing from the inventory, and count as 0 here.
  const has = (thing: string, name = 'Mira') => getPlayer(state(), name).inventory[thing]?.count ?? 0
  const experience = () => getPlayer(state(), 'Mira').characterXP
  const story = () => state().messages.at(-1)!

  // Hearsay kills nobody.
  const before = experience()
  await play('tell Nan that Old Pincher is dead')
  await play('Old Pincher is dead.')
  // Neither telling it to somebody nor stating it as a fact may bring experience or set off a
  // trigger.
  expect(experience()).toBe(before)
  expect(state().engineState.triggerCount).toEqual({})

  // What was put down lies there, and only there.
  await play('drop the coil of rope')
  expect(has('coil of rope')).toBe(0)
  await play('leave the Dry Gull and go to the Rat Stair')
  expect(state().partyState.currentLocationArea).toBe('The Rat Stair')
  await play('take the coil of rope')
  expect(has('coil of rope')).toBe(0)
  // The rope still lies at the inn, so the attempt fails and the story says where it is.
  expect(story()).toContain('the Dry Gull')

  // Wick wants the crab gone, and helps when he is called.
  await play('ask Wick for work')
  const shillings = has('tin shilling')
  const { hpCurrent } = state().npcs.Wick
  await playUntil(
    ({ npcs }) => npcs['Old Pincher'].status === 'dead',
    ['Wick, hit the crab!', 'attack the crab'],
  )
  // Wick is named in a sentence about hitting, but as the one who helps. His health shows that he
  // was not taken for the target.
  expect(state().npcs.Wick.hpCurrent).toBe(hpCurrent)
  await play('tell Wick that it is done')
  const paid = has('tin shilling')
  expect(paid).toBeGreaterThan(shillings)
  await play('ask Wick for the reward')
  // The reward came when the deed was reported; asking for it afterwards must not pay a second
  // time.
  expect(has('tin shilling')).toBe(paid)

  // Gifts between players arrive.
  await engine.addLocalCharacter(
    engine.getCharacterChoicesFromConfig({
      characterConfig: { ...mira, name: 'Tomas', class: 'Mourner' },
      partyConfig: {},
    }),
  )
  const [mine, his] = [has('tin shilling'), has('tin shilling', 'Tomas')]
  // Queued by hand, because play would give both players the same input. The turn is complete once
  // Tomas has his command too.
  await engine.queuePlayerCommand({ type: 'Action', input: 'give Tomas two shillings', player: 'Mira' })
  await engine.queuePlayerCommand({ type: 'Action', input: 'look around', player: 'Tomas' })
  expect([has('tin shilling'), has('tin shilling', 'Tomas')]).toEqual([mine - 2, his + 2])
}, 120_000)

test('a save of version 23 plays on', async () => {
  const { engine, state, play } = await startEngine()
  const save = newSaveV22()
  // Only the version number differs from the save that newSaveV22 makes. The copy leaves the
  // original alone, and the cast below is needed because the old form does not fit today's type.
  const old = { ...save, gameConfig: { ...save.gameConfig, valornVersion: 23 } }
  // Saved as the same guest that the engine plays as, so that the engine finds it in slot 7.
  await newNetworkClient(service.ask, authorization('anonymous-guest')).saveGame(old as never, 7)
  await engine.loadGame(7)
  expect(state().gameConfig.valornVersion).toBe(24)
  expect((await play('look around')).messages).toHaveLength(3)
})

test('a world of version "V20" can be played in', async () => {
  // The author creates the world, but a guest plays it, which also shows that the short id is
  // enough to get in.
  const { shortId } = await newNetworkClient(service.ask, authorization('author')).createWorld({
    title: 'The Vale',
    worldConfig: newWorldV20() as never,
  })
  const { engine, play } = await startEngine(shortId)
  // The attributes replace Mira's as a whole and are not merged with them, for this world has
  // dexterity where the other has agility.
  const start = await engine.initializeGame({
    slotNumber: 8,
    characterConfig: { ...mira, class: 'scout', race: 'human', attributes: { strength: 10, dexterity: 12 } },
    partyConfig: {},
  })
  expect(Object.keys(start.regions)).toHaveLength(1)
  // The name of the only region is taken from the start state, so the test does not depend on what
  // it is called.
  expect((await play('search for work')).partyState.currentRegion).toBe(Object.keys(start.regions)[0])
})
