import { getTaskConfig, isValidWorldConfig, updateWorldEmbeddings } from '../../valorn/engine'
import type { WorldConfigV24 } from '../../valorn/engine'
import { authorization, startTestService } from '../testing/testService'
import { embedText } from './embedText'
import { newNetworkClient } from './testing/newNetworkClient'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const clientOf = (uid: string) => newNetworkClient(service.ask, authorization(uid))

describe('the built-in world', () => {
  let world: WorldConfigV24
  beforeAll(async () => {
    world = (await clientOf('guest').loadWorldConfig('longebb00091'))!.worldConfig as WorldConfigV24
  })

  test('fits the format', () => {
    expect(isValidWorldConfig(world)).toEqual({ valid: true, errors: [] })
  })

  test('names nothing that it does not have', () => {
    const { items, locations, regions, npcs, npcTypes, classSettings, otherSettings } = world
    const skills = world.skills.map(({ name }) => name)
    const missing = (kind: string, known: object | string[], names: (string | undefined)[]) =>
      names
        .filter((name) => name && !(Array.isArray(known) ? known : Object.keys(known)).includes(name))
        .map((name) => `${kind} ${name}`)

    expect([
      ...missing(
        'item',
        items,
        [world.skills.map(({ startingItems }) => startingItems), otherSettings.startingInventory]
          .flat()
          .flatMap(Object.keys),
      ),
      ...missing(
        'place',
        locations,
        world.storyStarts.flatMap((start) => start.locations),
      ),
      ...missing(
        'place',
        locations,
        Object.values(npcs).map((npc) => npc.lastLocation),
      ),
      ...Object.values(npcs).flatMap(({ lastLocation, lastArea }) =>
        missing('area', locations[lastLocation].areas ?? {}, [lastArea]),
      ),
      ...missing(
        'kind',
        npcTypes,
        Object.values(npcs).map(({ type }) => type),
      ),
      ...missing(
        'region',
        regions,
        Object.values(locations).map(({ region }) => region),
      ),
      ...missing(
        'skill',
        skills,
        Object.values(world.classes).flatMap(({ skillBonuses }) => Object.keys(skillBonuses)),
      ),
      ...missing(
        'skill',
        skills,
        world.perks.map(({ sourceSpecific }) => sourceSpecific),
      ),
      ...missing(
        'tier',
        classSettings.classTiers,
        Object.values(classSettings.classTiers).map(({ nextTier }) => nextTier),
      ),
    ]).toEqual([])
  })

  test('has room on the map for every place', () => {
    const half = world.locationSettings.regionSize / 2
    const places = Object.values(world.locations)
    expect(places.filter(({ x, y, radius }) => Math.max(Math.abs(x), Math.abs(y)) + radius > half)).toEqual(
      [],
    )
    const overlapping = places.filter((one) =>
      places.some(
        (other) =>
          other !== one &&
          other.region === one.region &&
          Math.hypot(one.x - other.x, one.y - other.y) < one.radius + other.radius,
      ),
    )
    expect(overlapping.map(({ name }) => name)).toEqual([])
  })

  test('comes with the vectors of its texts, and with nothing to embed again', async () => {
    const runAITask = jest.fn()
    const same = await updateWorldEmbeddings({ oldConfig: world, editConfig: world, runAITask })
    expect(runAITask).not.toHaveBeenCalled()
    expect(same).toEqual(world)
  })
})

test('texts that share a subject are closer than others, and none is without a direction', () => {
  const similarity = (one: string, other: string) => {
    const [a, b] = [embedText(one), embedText(other)]
    return a.reduce((sum, value, index) => sum + value * b[index], 0)
  }
  const bell = 'The bells of the harbour ring four times a day.'
  expect(embedText(bell)).toEqual(embedText(bell))
  expect(similarity(bell, 'Who rings the harbour bell?')).toBeGreaterThan(0.4)
  expect(similarity(bell, 'A wolf sleeps under the orchard.')).toBeLessThan(0.2)
  for (const text of ['', '…', 'the']) expect(embedText(text).some((value) => value !== 0)).toBe(true)
})

test('everybody has slots of their own, also without an account', async () => {
  const [guest, other] = [clientOf('guest'), clientOf('other')]
  const game = { gameConfig: { startingPlayer: 'Mira', worldShortId: 'longebb00091', saveSlot: 1 } } as never
  await guest.saveGame(game, 3)
  expect(await guest.loadGame(3)).toEqual({
    gameConfig: { startingPlayer: 'Mira', worldShortId: 'longebb00091', saveSlot: 3 },
  })
  expect(await guest.getSaves()).toMatchObject([{ slotNumber: 3, startingPlayer: 'Mira' }])
  expect([await other.loadGame(3), await other.getSaves()]).toEqual([undefined, []])
  expect(await other.deleteSave(3)).toMatchObject({ success: false })
  expect(await guest.deleteSave(3)).toMatchObject({ success: true })
  expect(await guest.loadGame(3)).toBeUndefined()
})

test('a new world can be played at once, by others too, and edited by its author alone', async () => {
  const [author, guest] = [clientOf('author'), clientOf('guest')]
  const { shortId, worldConfig } = await author.createWorld()
  expect(shortId).toHaveLength(12)
  expect(isValidWorldConfig(worldConfig).valid).toBe(true)

  const edited = { shortId, title: 'Mine', worldConfig }
  await expect(guest.updateWorld(edited)).rejects.toThrow('somebody else')
  await expect(guest.deleteWorld(edited)).rejects.toThrow('somebody else')
  await author.updateWorld(edited)
  expect(await guest.loadWorldConfig(shortId)).toMatchObject({ title: 'Mine' })
  expect(await guest.getWorlds()).toEqual([])

  await author.deleteWorld(edited)
  expect(await author.getWorlds()).toEqual([])
  // Whoever plays in it goes on.
  expect(await guest.loadWorldConfig(shortId)).toMatchObject({ shortId })
})

test('feedback brings back the game before and after, to its writer and the developers', async () => {
  const [before, after] = [{ tick: 1 }, { tick: 2 }]
  const { data } = await service.ask(
    `mutation ($before: JSONObject, $after: JSONObject!) {
      valornSubmitFeedback(oldGameState: $before, newGameState: $after, feedback: { uuid: "C0FFEE00" }) { success }
    }`,
    authorization('guest'),
    { before, after },
  )
  expect(data.valornSubmitFeedback.success).toBe(true)
  expect(await clientOf('guest').loadFeedback('C0FFEE00', 'before')).toEqual(before)
  expect(await clientOf('firebase-ines').loadFeedback('C0FFEE00', 'after')).toEqual(after)
  expect(await clientOf('other').loadFeedback('C0FFEE00', 'after')).toBeUndefined()
})

describe('the AI', () => {
  const ask = (task: string) => clientOf('guest').runAITask({ task, instructions: '', messages: [] })

  test('has an answer to every task, even when there is nothing to go by', async () => {
    for (const task of Object.keys(getTaskConfig()))
      expect([task, await ask(task)]).toEqual([task, expect.anything()])
  })

  test('gives tests the answers they queue, fails when told to, and remembers what it was asked', async () => {
    await service.answerTask('generateStory', 'One.')
    await service.answerTask('generateStory', { two: 2 })
    await service.answerTask('embedText', [1, 2])
    expect([await ask('generateStory'), await ask('generateStory'), await ask('embedText')]).toEqual([
      'One.',
      '{"two":2}',
      [1, 2],
    ])

    await service.failTask('generateStory', 'Asleep', 1)
    await expect(ask('generateStory')).rejects.toThrow('Asleep')
    expect(await ask('generateStory')).toBeTruthy()
    expect(await service.taskRequests('generateStory')).toHaveLength(4)
    expect(await service.taskRequests('embedText')).toEqual([
      { task: 'embedText', instructions: '', messages: [] },
    ])
  })
})
