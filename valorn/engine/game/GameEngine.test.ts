import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newSaveV22 } from '../testing/oldVersions'
import { seedHost } from '../testing/seedHost'
import { silenceConsole } from '../testing/silenceConsole'
import { holdAI, startGame } from '../testing/startGame'
import type { GameEngine } from './GameEngine'

silenceConsole()
beforeEach(() => seedHost())

const twoPlayers = () =>
  newGame({ players: { Mira: newCharacter(), tomas: newCharacter({ characterName: 'Tomas' }) } })
const newcomer = { name: '', class: 'scout', race: 'human', gender: 'male', attributes: {} }
const choicesOf = (engine: GameEngine, name = '') =>
  engine.getCharacterChoicesFromConfig({ characterConfig: { ...newcomer, name }, partyConfig: {} })
const louder: Command = newCommand('', { type: 'UpdateSettings', update: { volume: 1 } })

/** What the engine tells of a turn: the story shows before its consequences, and then the save begins. */
const turnEvents = [
  'commandLoadingChanged true',
  'gameStateChanged',
  'gameStateChanged',
  'commandLoadingChanged false',
  'stateLoading true',
  'stateLoading false',
  'commandLoadingChanged false',
]

test('a turn of one player is told, ruled and saved, in this order', async () => {
  const { engine, service, ai, events } = await startGame({ script: { generateStory: 'A door opens.' } })
  const shown: object[] = []
  engine.on('gameStateChanged', ({ messages, engineState }) =>
    shown.push([messages.length, engineState.ticks, ai.requestsFor('generateItemUpdates').length]),
  )
  await engine.queuePlayerCommand(newCommand('open the door'))

  expect(events.filter((event) => event !== 'tasksChanged')).toEqual(['gameStateChanged', ...turnEvents])
  expect(shown).toEqual([
    [1, 1, 0],
    [3, 2, 0],
    [3, 2, 1],
  ])
  expect(service.log).toEqual(['save 1: tick 2'])
  expect(engine.getGameState()).toMatchObject({
    partyState: { pendingCommands: {} },
    systemResults: {
      tasks: { generateStory: { result: 'A door opens.', tick: 2, taskKey: 'generateStory' } },
    },
  })
})

test('a turn waits for every player, by whatever letter case the command names them', async () => {
  const { engine, events } = await startGame({ game: twoPlayers() })
  await engine.queuePlayerCommand(newCommand('wait', { player: 'TOMAS' }))
  expect(events).toEqual(['gameStateChanged'])
  expect(Object.keys(engine.getGameState()!.partyState.pendingCommands)).toEqual(['tomas'])

  await engine.queuePlayerCommand(newCommand('wait'))
  expect(engine.getGameState()?.engineState.ticks).toBe(2)
})

test('nobody waits for a downed player whom an old save answers for under the shown name', async () => {
  const game = twoPlayers()
  game.partyState.pendingCommands = { Tomas: newCommand('', { type: 'Unconscious', player: 'Tomas' }) }
  const { engine } = await startGame({ game })
  await engine.queuePlayerCommand(newCommand('wait'))
  expect(engine.getGameState()?.engineState.ticks).toBe(2)
})

test('an immediate command reports its end as a turn does', async () => {
  const { engine, events } = await startGame()
  expect((await engine.runCommand(louder)).gameSettings.volume).toBe(1)
  expect(events).toEqual(turnEvents)
})

test.each<[string, Command, 'queuePlayerCommand' | 'runCommand', string]>([
  ['of nobody', newCommand('wait', { player: 'Odo' }), 'queuePlayerCommand', 'Player Odo not found'],
  ['of nobody at once', newCommand('wait', { player: 'Odo' }), 'runCommand', 'Player Odo not found'],
  ['that runs at once, in the queue', louder, 'queuePlayerCommand', `can't wait`],
  ['for the settings from another device', { ...louder, isRemote: true }, 'runCommand', 'another player'],
  [
    'for the developer from another device',
    newCommand('look /DEV-super', { isRemote: true }),
    'queuePlayerCommand',
    'another player',
  ],
  [
    'without a text',
    { ...newCommand(''), input: null as never, isRemote: true },
    'runCommand',
    'another player',
  ],
])('a command %s is refused and leaves nothing', async (_, command, way, reason) => {
  const { engine, events, service } = await startGame()
  const before = engine.getGameState()
  await expect(engine[way](command)).rejects.toThrow(new RegExp(reason, 'i'))
  expect(engine.getGameState()).toBe(before)
  expect(events.filter((event) => event.startsWith('error'))).toHaveLength(1)
  expect(service.log).toEqual([])
})

test('moves of other devices play', async () => {
  const { engine } = await startGame({ game: twoPlayers() })
  await engine.queuePlayerCommand(newCommand('wave', { player: 'Tomas', isRemote: true }))
  await engine.queuePlayerCommand(newCommand('wave'))
  expect(engine.getGameState()?.messages).toHaveLength(3)
})

test('a newcomer can use what the world did not have yet when the game began', async () => {
  const { engine } = await startGame({ game: { ...newGame(), items: {} } })
  const choices = choicesOf(engine)
  await engine.addLocalCharacter(choices)
  const { partyState, players, items } = engine.getGameState()!
  const [, name] = partyState.partyMembers
  expect(Object.keys(players[name].inventory)).toEqual(['rope', 'cloak'])
  expect(items.rope).toMatchObject({ category: 'Miscellaneous' })
})

describe('undo', () => {
  test('walks back ten commands, and then stays', async () => {
    const { engine, events } = await startGame()
    const before: (GameState | undefined)[] = []
    for (let turn = 0; turn < 11; turn++) {
      before.push(engine.getGameState())
      await engine.runCommand(newCommand('wait'))
    }
    for (const state of before.slice(1).reverse()) {
      expect(engine.getPreviousState()).toEqual(state)
      engine.undo()
      expect(engine.getGameState()).toEqual(state)
    }
    events.length = 0
    engine.undo()
    expect([engine.getPreviousState(), events]).toEqual([undefined, []])
    expect(engine.aiTasks).toEqual({})
  })

  test('commands that the turn used up are not pending again, but the downed are still answered for', async () => {
    const game = twoPlayers()
    game.partyState.pendingCommands = { tomas: newCommand('', { type: 'Unconscious', player: 'tomas' }) }
    const { engine } = await startGame({ game })
    await engine.queuePlayerCommand(newCommand('wait'))
    engine.undo()
    expect(engine.getGameState()).toEqual(game)
  })

  test('takes back what a failed turn left, and then the turn before it', async () => {
    const { engine, events } = await startGame()
    const first = engine.getGameState()
    await engine.queuePlayerCommand(newCommand('wait'))
    const second = engine.getGameState()

    engine.getWorldState()!.lifecycleHooks.push({ phase: 'State', priority: 0, hook: failHook })
    await expect(engine.queuePlayerCommand(newCommand('wait'))).rejects.toThrow('The hook broke')
    expect(events.slice(-3)).toEqual([
      'error The hook broke',
      'commandLoadingChanged false',
      'error The hook broke',
    ])
    expect(engine.getGameState()).toMatchObject({
      engineState: { ticks: 3 },
      messages: { length: 5 },
      partyState: { pendingCommands: { Mira: {} } },
    })

    engine.undo()
    expect(engine.getGameState()).toEqual(second)
    engine.undo()
    expect(engine.getGameState()).toEqual(first)
  })

  test('a refused command is no step', async () => {
    const { engine } = await startGame()
    const before = engine.getGameState()
    await engine.runCommand(newCommand('wait'))
    await expect(engine.runCommand(newCommand('equip hat', { type: 'EquipItem' }))).rejects.toThrow(
      'inventory',
    )
    engine.undo()
    expect(engine.getGameState()).toEqual(before)
  })

  test('never reaches another game', async () => {
    const { engine } = await startGame()
    await engine.runCommand(newCommand('wait'))
    await engine.loadGame(1)
    const loaded = engine.getGameState()
    engine.undo()
    expect(engine.getGameState()).toBe(loaded)
  })

  test('drops a turn that is still running', async () => {
    const { engine, service, events } = await startGame()
    const before = engine.getGameState()
    const release = holdAI(service)
    const turn = engine.runCommand(newCommand('wait'))
    engine.undo()
    expect(events).toEqual(['commandLoadingChanged true', 'gameStateChanged', 'commandLoadingChanged false'])
    release()
    await turn
    expect(engine.getGameState()).toEqual(before)
    expect(service.log).toEqual([])
  })
})

function failHook(): never {
  throw new Error('The hook broke')
}

describe('while a turn runs', () => {
  test('an edit is kept, and undone on its own', async () => {
    const { engine, service } = await startGame()
    const before = engine.getGameState()!
    const release = holdAI(service)
    const turn = engine.runCommand(newCommand('wait'))
    const edited = { ...before, uiState: { ...before.uiState, lastNarrated: 'The ferry lands at dusk.' } }
    await engine.modifyState(JSON.stringify(edited))
    release()
    await turn
    expect(engine.getGameState()).toMatchObject({
      messages: { length: 3 },
      uiState: { lastNarrated: 'The ferry lands at dusk.' },
    })
    engine.undo()
    expect(engine.getGameState()).toEqual(edited)
    engine.undo()
    expect(engine.getGameState()).toEqual(before)
  })

  test('commands wait for their turn', async () => {
    const { engine, service, events } = await startGame({ game: twoPlayers() })
    await engine.queuePlayerCommand(newCommand('wait'))
    const release = holdAI(service)
    const turn = engine.queuePlayerCommand(newCommand('wait', { player: 'Tomas' }))
    const next = engine.queuePlayerCommand(newCommand('sing', { player: 'Tomas' }))
    events.length = 0
    release()
    await Promise.all([turn, next])
    expect(events.filter((event) => event !== 'tasksChanged').slice(0, 5)).toEqual([
      ...turnEvents.slice(1, 5),
      'gameStateChanged',
    ])
    expect(engine.getGameState()?.partyState.pendingCommands).toMatchObject({ tomas: { input: 'sing' } })
  })

  test('another game can be loaded, and hears nothing of it', async () => {
    const { engine, service } = await startGame()
    const release = holdAI(service)
    const turn = engine.runCommand(newCommand('wait'))
    const waiting = engine.queuePlayerCommand(newCommand('sing'))
    await engine.loadGame(1)
    const loaded = engine.getGameState()
    release()
    await Promise.all([turn, waiting])
    expect(engine.getGameState()).toBe(loaded)
    expect(service.log).toEqual([])

    await engine.runCommand(newCommand('wait'))
    expect(service.log).toEqual(['save 1: tick 2'])
  })
})

const begin = (engine: GameEngine, slotNumber: number, mayOpen?: () => boolean) =>
  engine.initializeGame(
    { slotNumber, characterConfig: { ...newcomer, name: 'Tomas' }, partyConfig: {} },
    mayOpen,
  )

describe('a new game that takes long', () => {
  test('interrupts no game that was loaded meanwhile, and waits in its slot', async () => {
    const { engine, service } = await startGame()
    const release = holdAI(service)
    const beginning = begin(engine, 5)
    await engine.loadGame(1)
    release()
    expect((await beginning).players).toHaveProperty('Tomas')
    expect(engine.getGameState()?.players).toHaveProperty('Mira')
    expect(service.log).toEqual(['save 5: tick 0'])
  })

  test('opens only for somebody who still waits, unless it has taken the place of the one being played', async () => {
    const { engine } = await startGame()
    await begin(engine, 5, () => false)
    expect(engine.getGameState()?.players).toHaveProperty('Mira')
    await begin(engine, 1, () => false)
    expect(engine.getGameState()?.players).toHaveProperty('Tomas')
  })
})

test.each(['mira', 'ODO'])('nobody new can be called %s', async (name) => {
  const { engine, events } = await startGame()
  const before = engine.getGameState()
  const choices = choicesOf(engine, name)
  await expect(engine.addLocalCharacter(choices)).rejects.toThrow('already in use')
  expect([engine.getGameState(), events]).toEqual([before, []])
})

test('a newcomer whose first turn fails has never been there, and can try again', async () => {
  const { engine } = await startGame()
  const before = engine.getGameState()
  const { lifecycleHooks } = engine.getWorldState()!
  const choices = choicesOf(engine, 'tomas')
  lifecycleHooks.push({ phase: 'State', priority: 0, hook: failHook })
  await expect(engine.addLocalCharacter(choices)).rejects.toThrow('The hook broke')
  expect(engine.getGameState()).toEqual(before)

  lifecycleHooks.length = 0
  expect(await engine.addLocalCharacter(choices, (name) => `${name} knocks.`)).toBe('tomas')
  expect(engine.getGameState()?.messages).toContainEqual(expect.stringContaining('Tomas knocks.'))
})

describe('saves', () => {
  test('one that fails is reported once, and the command still counts', async () => {
    const { engine, service, events } = await startGame()
    service.saveGame = async () => ({ success: false, message: 'The slot is locked' })
    expect((await engine.runCommand(louder)).gameSettings.volume).toBe(1)
    expect(events.slice(-4)).toEqual([
      'stateLoading true',
      'stateLoading false',
      'error The slot is locked',
      'commandLoadingChanged false',
    ])
    await expect(engine.saveGame(3)).rejects.toThrow('The slot is locked')
  })

  test('a slow one holds up nothing, neither the next turn nor another game', async () => {
    const { engine, service } = await startGame()
    service.saves.set(2, JSON.stringify(newGame({ gameConfig: { saveSlot: 2 } })))
    service.saveGame = () => new Promise(() => {})
    for (const input of ['wait', 'sing']) void engine.queuePlayerCommand(newCommand(input))
    await engine.runCommand(louder)
    expect(engine.getGameState()?.engineState.ticks).toBe(3)
    await engine.loadGame(2)
    expect(engine.getGameState()?.gameConfig.saveSlot).toBe(2)
  })

  test.each<[string, (engine: GameEngine) => unknown]>([
    ['a game that was begun', (engine) => begin(engine, 5)],
    [
      'what was added to the inventory',
      (engine) => engine.runCommand(newCommand('/add rope', { type: 'EditInventory' })),
    ],
    ['who has joined', (engine) => engine.addLocalCharacter(choicesOf(engine, 'Tomas'))],
    ['what was edited', (engine) => engine.modifyState({ ...engine.getGameState()!, messages: [] })],
    ['a turn that was taken back', (engine) => engine.undo()],
  ])('one that is loaded late does not replace %s meanwhile', async (_, act) => {
    const { engine, service } = await startGame()
    await engine.queuePlayerCommand(newCommand('wait'))
    const { loadGame } = service
    let arrive = () => {}
    service.loadGame = async (slot) => {
      await new Promise<void>((resolve) => (arrive = resolve))
      return loadGame(slot)
    }
    const loading = engine.loadGame(1)
    await act(engine)
    const current = engine.getGameState()
    arrive()
    await loading
    expect(engine.getGameState()).toBe(current)
  })

  test('an empty slot and an unreadable save leave the game as it is', async () => {
    const { engine, service, events } = await startGame()
    const before = engine.getGameState()
    service.saves.set(2, JSON.stringify({ gameConfig: { valornVersion: 21 } }))
    await expect(engine.loadGame(3)).rejects.toThrow('No save data found for slot 3')
    await expect(engine.loadGame(2)).rejects.toThrow('Game State Conversion Failed at version 21')
    expect(events).toEqual([
      'stateLoading true',
      'error No save data found for slot 3',
      'stateLoading false',
      'stateLoading true',
      'error Game State Conversion Failed at version 21',
      'stateLoading false',
    ])
    expect(engine.getGameState()).toBe(before)
  })

  test('an old one plays on', async () => {
    const { engine, service } = await startGame()
    service.saves.set(2, JSON.stringify(newSaveV22()))
    await engine.loadGame(2)
    await engine.queuePlayerCommand(newCommand('wait'))
    expect(engine.getGameState()?.messages).toHaveLength(3)
    expect(await engine.deleteSave(7)).toEqual({ success: false, message: 'No such save' })
  })
})

test('the game that a feedback report is about takes the place of the current one, if there is any', async () => {
  const { engine, service, events } = await startGame()
  const before = engine.getGameState()
  expect(await engine.loadFeedback('7', 'before')).toBeUndefined()
  expect(engine.getGameState()).toBe(before)

  service.saves.set(7, JSON.stringify(newSaveV22()))
  const reported = await engine.loadFeedback('7', 'before')
  expect(reported?.gameConfig.valornVersion).toBe(24)
  expect(engine.getGameState()).toBe(reported)
  expect(events).toEqual([
    'stateLoading true',
    'stateLoading false',
    'stateLoading true',
    'gameStateChanged',
    'stateLoading false',
  ])
})

test('a text that says nothing of a game is no state', async () => {
  const { engine, events } = await startGame()
  for (const text of ['{', 'null', '{"gameConfig":{"valornVersion":24,"worldId":"","worldShortId":""}}']) {
    await expect(engine.modifyState(text)).rejects.toThrow('Invalid game state JSON.')
  }
  expect(events).toEqual([])
})

test('the log keeps the last answer to each task, and one for each player who acts', async () => {
  const { engine, events, ai } = await startGame({ script: { generateActionInfo: '```json\n{}\n```' } })
  const request = { task: 'generateActionInfo', instructions: '', messages: [] }
  expect(await engine.runAITask({ ...request, player: 'Mira' })).toEqual({ type: 'text', result: '\n{}\n' })
  await engine.runAITask({ ...request, player: 'Tomas' })
  await engine.runAITask(request)
  expect(
    await engine.runAITask({ ...request, task: 'embedText', messages: [{ role: 'user', content: 'A' }] }),
  ).toMatchObject({ type: 'embedding', result: { length: 768 } })
  ai.rescript({ generateStory: '```json```' })
  expect(await engine.runAITask({ ...request, task: 'generateStory' })).toEqual({ type: 'text', result: '' })

  expect(Object.keys(engine.aiTasks)).toEqual([
    'generateActionInfo_Mira',
    'generateActionInfo_Tomas',
    'generateActionInfo',
  ])
  expect(events).toEqual(['tasksChanged', 'tasksChanged', 'tasksChanged'])
})
