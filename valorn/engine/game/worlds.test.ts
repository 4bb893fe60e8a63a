import { newWorldConfig } from '../testing/newWorld'
import { newWorldV20 } from '../testing/oldVersions'
import { scriptAI } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { silenceConsole } from '../testing/silenceConsole'
import { newService, recordEvents, startGame } from '../testing/startGame'
import { GameEngine } from './GameEngine'

silenceConsole()
beforeEach(() => seedHost())

const edit = { shortId: 'thevale00001', title: 'The Dale', worldConfig: newWorldConfig() }

test('a world that several ask for loads once, and an old one is brought up to date', async () => {
  const { engine, events } = await startGame({ world: newWorldV20() })
  await Promise.all([engine.initializeWorld(), engine.initializeWorld('thevale00001')])
  expect(events).toEqual(['worldLoading true', 'worldChanged', 'worldLoading false'])
  expect(engine.getWorldState()).toMatchObject({
    worldTitle: 'The Vale',
    worldShortId: 'thevale00001',
    worldConfig: { configVersion: 'V24' },
    allSkills: { stealth: { attribute: 'dexterity' } },
  })
  expect([engine.isDefaultWorld('thevale00001'), engine.isDefaultWorld('')]).toEqual([true, false])
})

test('a world that comes late is played in only if somebody still waits for it, and for no other', async () => {
  const { engine, service } = await startGame()
  const { loadWorldConfig } = service
  const vale = service.worlds.get('thevale00001')!
  const late = new Map<string, () => void>()
  for (const shortId of ['moor', 'fen']) service.worlds.set(shortId, { ...vale, shortId })
  service.loadWorldConfig = async (id) => {
    await new Promise<void>((resolve) => late.set(id, resolve))
    return loadWorldConfig(id)
  }
  const arrive = async (shortId: string, load: Promise<void>) => {
    late.get(shortId)?.()
    await load
    return engine.getWorldState()?.worldShortId
  }

  const [moor, fen] = [engine.initializeWorld('moor'), engine.initializeWorld('fen')]
  expect([await arrive('fen', fen), await arrive('moor', moor)]).toEqual(['fen', 'fen'])
  const left = engine.initializeWorld('moor', () => false)
  expect(await arrive('moor', left)).toBe('fen')
})

test('edits of a world arrive in the order in which they were made', async () => {
  const { engine, service } = await startGame()
  const { updateWorld } = service
  const delays = [20, 0]
  service.updateWorld = async (world) => {
    await new Promise((resolve) => setTimeout(resolve, delays.shift()))
    return updateWorld(world)
  }
  await Promise.all(['The Dale', 'The Glen'].map((title) => engine.updateWorld({ ...edit, title })))
  expect(service.worlds.get(edit.shortId)?.title).toBe('The Glen')
})

test('a world that cannot be loaded leaves the old one', async () => {
  const { engine, events } = await startGame()
  const before = engine.getWorldState()
  await expect(engine.initializeWorld('elsewhere')).rejects.toThrow(
    'Failed to load world configuration for elsewhere',
  )
  expect(events).toEqual([
    'worldLoading true',
    'worldError Failed to load world configuration for elsewhere',
    'worldLoading false',
  ])
  expect(engine.getWorldState()).toBe(before)

  const engineWithoutWorld = new GameEngine({ networkClient: newService(scriptAI().runAITask) })
  await expect(engineWithoutWorld.initializeWorld()).rejects.toThrow('World ID is required')
})

test('an edited world takes the place of the loaded one, and no other does', async () => {
  const { engine, service, events } = await startGame()
  await engine.updateWorld(edit)
  expect(engine.getWorldState()?.worldTitle).toBe('The Dale')

  service.worlds.set('other', { ...service.worlds.get('thevale00001')!, shortId: 'other' })
  expect(await engine.updateWorld({ ...edit, shortId: 'other', title: 'Moor' })).toMatchObject({
    worldTitle: 'Moor',
  })
  expect(engine.getWorldState()?.worldTitle).toBe('The Dale')
  expect(events).toEqual([
    'worldUpdating true',
    'worldChanged',
    'worldUpdating false',
    'worldUpdating true',
    'worldUpdating false',
  ])
  await expect(engine.updateWorld({ ...edit, shortId: 'gone' })).rejects.toThrow(
    'Failed to load current world config',
  )
})

test('worlds are made, listed and deleted', async () => {
  const { engine, service, events } = await startGame()
  const { shortId } = await engine.createWorld({ title: 'Moor', worldConfig: newWorldConfig() })
  expect((await engine.getWorlds()).map(({ worldTitle }) => worldTitle)).toEqual(['The Vale', 'Moor'])
  expect(await engine.getWorld(shortId)).toMatchObject({ worldTitle: 'Moor' })
  service.worlds.get(shortId)!.worldConfig = {} as never
  expect(await engine.getWorlds()).toHaveLength(2)
  await engine.deleteWorld({ ...edit, shortId })
  await expect(engine.getWorld(shortId)).rejects.toThrow('World not found')
  service.getWorlds = () => Promise.reject('offline')
  await expect(engine.getWorlds()).rejects.toBe('offline')
  expect(events.slice(-3)).toEqual([
    'worldLoading true',
    'worldError Failed to get worlds',
    'worldLoading false',
  ])
})

test('an engine without a world says what it lacks', async () => {
  const engine = new GameEngine({ networkClient: newService(scriptAI().runAITask) })
  const events = recordEvents(engine)
  const wait = { type: 'Continue', input: '', player: 'Mira' } as const
  const attempts: [() => Promise<unknown>, string][] = [
    [() => engine.initializeGame({ partyConfig: {} }), 'World must be initialized before starting the game'],
    [() => engine.runCommand(wait), 'Game state or world state is not initialized'],
    [() => engine.saveGame(1), 'No game state to save'],
    [() => engine.processPendingCommands(), 'Game state or world state is not initialized'],
  ]
  for (const [attempt, reason] of attempts) await expect(attempt()).rejects.toThrow(reason)
  engine.undo()
  expect(events).toEqual([
    'stateLoading true',
    'stateLoading false',
    'commandLoadingChanged true',
    'error Game state or world state is not initialized',
    'commandLoadingChanged false',
  ])
})
