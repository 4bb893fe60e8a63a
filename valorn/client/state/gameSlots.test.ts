import type { Answer, Answers } from '../../../foundation/testing/scriptedService'
import type { AITaskParams, GameState } from '../../engine'
import { newCommand, newGame } from '../../engine/testing/newGame'
import { newWorldConfig } from '../../engine/testing/newWorld'
import { scriptAI } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { newerSave } from '../saves/newerSave'

silenceConsole()

type Device = typeof import('../testing/openDevice')

function buyDevice() {
  let device!: Device
  jest.isolateModules(() => (device = jest.requireActual<Device>('../testing/openDevice')))
  return device
}
const [ownPhone, ownTablet] = [buyDevice(), buyDevice()]

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const wait = (milliseconds = 100) => jest.advanceTimersByTimeAsync(milliseconds)

/** What the players did, turn by turn. */
const movesIn = ({ messages }: GameState) => messages.filter((_, index) => index % 2 === 1)

/** Mira's phone and her tablet, on which the game of slot 1 is open. The service keeps what they save. */
async function openBoth({ slots = [newGame()] }: { slots?: GameState[] } = {}) {
  const saves = new Map(slots.map((game, index) => [index + 1, game]))
  const ai = scriptAI({ generateStory: 'The bells ring.' })
  const worldConfig = newWorldConfig()
  const world = { id: 'world-1', shortId: 'thevale00001', title: 'The Vale', worldConfig }

  /** The line of each request that is on its way. */
  const underway: object[] = []
  /** A save has arrived in the place of one that it doesn't go on from. */
  let hasReplaced = false
  /** What has happened to its disk. */
  const disk = { isFull: false }

  const service: Answers = {
    ValornWorldConfig: () => ({ valornWorld: { ...world, updatedAt: '2024-01-01T00:00:00.000Z' } }),
    ValornRunAITask: async ({ params }) => {
      const { type, result } = await ai.runAITask(params as unknown as AITaskParams)
      return { valornRunAITask: type === 'embedding' ? { embeddings: result } : { result } }
    },
    ValornSaves: () => ({
      valornSaves: [...saves].map(([slotNumber, game]) => ({
        slotNumber,
        saves: game.gameConfig.saves,
        location: game.partyState.currentLocation,
      })),
    }),
    ValornLoadGame: ({ params }) => ({
      valornLoadGame: { savedGame: { gameState: saves.get(Number(params.slotNumber)) } },
    }),
    ValornSaveGame: ({ slotNumber, gameState }) => {
      if (disk.isFull) return { valornSaveGame: { success: false, message: 'No room' } }
      const replaced = saves.get(slotNumber)?.gameConfig.saves
      hasReplaced ||= !['ours', 'same'].includes(
        newerSave((gameState as GameState).gameConfig.saves, replaced),
      )
      saves.set(slotNumber, JSON.parse(JSON.stringify(gameState)))
      return { valornSaveGame: { success: true } }
    },
  }

  async function open(own: Device, isUsed = false, delay = 0) {
    /** What gets lost of each request, or after how long the service has it. */
    const line = { losesRequests: false, losesAnswers: false, delay }
    const overTheLine =
      (answer: Answer<never>): Answer<never> =>
      async (asked) => {
        if (line.losesRequests) throw new TypeError('Network request failed')
        underway.push(line)
        if (line.delay) await new Promise((resolve) => setTimeout(resolve, line.delay))
        underway.splice(underway.indexOf(line), 1)
        const given = await answer(asked)
        if (line.losesAnswers) throw new TypeError('Network request failed')
        return given
      }
    const answers = Object.entries(service).map(([name, answer]) => [
      name,
      name.includes('Save') || name.includes('Load') ? overTheLine(answer) : answer,
    ])
    const device = own.openDevice(Object.fromEntries(answers), isUsed)
    const { engine } = device
    void engine.initializeWorld()
    await wait()
    void engine.loadGame(1)
    await wait()
    const act = async (work: Promise<unknown>) => {
      work.catch(() => {})
      await wait()
    }
    return {
      ...device,
      own,
      line,
      play: (input: string) => act(engine.queuePlayerCommand(newCommand(input))),
      save: (slot: number) => act(engine.saveGame(slot)),
      load: (slot: number) => act(engine.loadGame(slot)),
      undo: () => {
        engine.undo()
        return act(engine.saveGame(engine.getGameState()!.gameConfig.saveSlot))
      },
      comeBack: () => act(device.comeBack()),
      /** As `EngineHost` does. */
      begin(slotNumber: number) {
        const replacedSaves = device.reserve(slotNumber)
        const character = { name: 'Mira', class: 'scout', race: 'human', gender: 'male', attributes: {} }
        const newGame = { slotNumber, characterConfig: character, partyConfig: {}, replacedSaves }
        return act(engine.initializeGame(newGame).finally(() => device.release(slotNumber)))
      },
      moves: () => movesIn(engine.getGameState()!),
      slot: () => engine.getGameState()?.gameConfig.saveSlot,
    }
  }
  const [phone, tablet] = [await open(ownPhone), await open(ownTablet)]
  return {
    phone,
    tablet,
    saves,
    disk,
    /** A device ends the app, and somebody opens it again. */
    restart({ end, own }: typeof phone, delay?: number) {
      end()
      return open(own, true, delay)
    },
    /**
     * Whether another device may have, or get, its save in the place of this one's. The service keeps whatever arrives last: a
     * save that left before this device's turn and arrives after it replaces the turn, though the service has confirmed that one.
     * From then on it is only in the app that played it, which saves it again at its next look. If that app ends before, or opens
     * another game, it is nowhere. No rule in the app can help that: the service would have to refuse a save that doesn't go on
     * from the one there.
     */
    isPassed: ({ line }: typeof phone) => hasReplaced || underway.some((other) => other !== line),
    /** All is well again, and both devices look. */
    async calm(devices: (typeof phone)[]) {
      for (const { line } of devices) {
        Object.assign(line, { losesAnswers: false, losesRequests: false, delay: 0 })
        await wait(20_000)
      }
      for (const { comeBack } of devices) await comeBack()
      hasReplaced = false
    },
    /** What the players did in the game of each slot. */
    slots: () => Object.fromEntries([...saves].map(([slot, game]) => [slot, movesIn(game)])),
  }
}

test('who comes back goes on with what was played on the other device', async () => {
  const { phone, tablet, slots } = await openBoth()
  await phone.play('wake up')
  await tablet.comeBack()
  await tablet.play('sing')
  await phone.comeBack()
  expect(phone.moves()).toEqual(['wake up', 'sing'])
  await phone.play('dance')
  expect(slots()).toEqual({ 1: ['wake up', 'sing', 'dance'] })
  expect([phone.toast(), tablet.toast()]).toEqual([undefined, undefined])
})

test.each([
  ['closing the settings', {}],
  ['another volume', { masterVolume: 0.9 }],
])('a command that changes nothing of the game, such as %s, leads there, too', async (_, change) => {
  const { phone, tablet, slots } = await openBoth()
  await tablet.play('sing')
  const update = { ...phone.engine.getGameState()!.gameSettings, ...change }
  void phone.engine.runCommand(newCommand('', { type: 'UpdateSettings', update }))
  await wait()
  expect(phone.moves()).toEqual(['sing'])
  await phone.play('dance')
  expect(slots()).toEqual({ 1: ['sing', 'dance'] })
})

test('what changes nothing while the other game is on its way leads there, too', async () => {
  const { phone, tablet, slots } = await openBoth()
  await tablet.play('sing')
  phone.line.delay = 1000
  await phone.comeBack()
  await wait(1500)
  await phone.save(1)
  await wait(10_000)
  expect([phone.slot(), phone.moves(), phone.toast()]).toEqual([1, ['sing'], undefined])
  expect(slots()).toEqual({ 1: ['sing'] })
})

test('who plays on without having looked does so in a free slot, and is told', async () => {
  const { phone, tablet, slots } = await openBoth({ slots: [newGame(), newGame(), newGame()] })
  await tablet.play('sing')
  await phone.play('wave')
  expect(phone.toast()).toBe(
    'The game in slot 1 was played on another device, too. What you played here goes on in slot 4.',
  )
  await phone.play('dance')
  await tablet.play('sleep')
  expect(slots()).toMatchObject({ 1: ['sing', 'sleep'], 4: ['wave', 'dance'] })
  // Also where the game was before it had to move.
  await phone.undo()
  await phone.undo()
  expect(slots()).toMatchObject({ 1: ['sing', 'sleep'], 4: [] })

  await tablet.load(4)
  await tablet.play('wake up')
  await phone.comeBack()
  expect([phone.slot(), phone.moves()]).toEqual([4, ['wake up']])
})

test('what could not be saved takes nothing from the other device when the connection is back', async () => {
  const { phone, tablet, slots } = await openBoth()
  phone.line.losesRequests = true
  await phone.play('wave')
  await tablet.play('sing')
  phone.line.losesRequests = false
  phone.reconnect()
  await wait()
  expect(slots()).toEqual({ 1: ['sing'], 2: ['wave'] })
  expect(phone.slot()).toBe(2)
})

test('turns that the service never got are there when the phone has ended the app', async () => {
  const { phone, restart, slots } = await openBoth()
  phone.line.losesRequests = true
  await phone.play('sing')
  expect(slots()).toEqual({ 1: [] })
  const again = await restart(phone)
  expect([again.moves(), slots()]).toEqual([['sing'], { 1: ['sing'] }])
})

test('they go on in a free slot if the other device has played on meanwhile', async () => {
  const { phone, tablet, restart, slots } = await openBoth()
  phone.line.losesRequests = true
  await phone.play('sing')
  await tablet.play('wave')
  const again = await restart(phone)
  expect(again.toast()).toMatch(/was played on another device, too/)
  expect(slots()).toEqual({ 1: ['wave'], 2: ['sing'] })
})

test("a save whose answer is lost is one's own", async () => {
  const { phone, slots } = await openBoth()
  phone.line.losesAnswers = true
  await phone.play('wave')
  phone.line.losesAnswers = false
  await phone.play('dance')
  await phone.comeBack()
  await wait(20_000)
  expect(slots()).toEqual({ 1: ['wave', 'dance'] })
})

test('all that is on its way goes to the same slot, the newest last', async () => {
  const { phone, tablet, slots } = await openBoth()
  await tablet.play('sing')
  phone.line.delay = 1000
  for (const move of ['wave', 'dance', 'sleep']) await phone.play(move)
  await wait(20_000)
  expect(slots()).toEqual({ 1: ['sing'], 2: ['wave', 'dance', 'sleep'] })
})

test('who plays on a slow line waits for no save, neither for the next turn nor for a game', async () => {
  const { phone, slots } = await openBoth()
  phone.line.delay = 1000
  for (const move of ['wave', 'dance', 'sleep']) await phone.play(move)
  await phone.save(3)
  await phone.undo()
  await phone.load(1)
  expect(phone.moves()).toEqual(['wave', 'dance'])
  await phone.load(3)
  expect(phone.moves()).toEqual(['wave', 'dance', 'sleep'])
  await wait(20_000)
  expect(slots()).toEqual({ 1: ['wave', 'dance'], 3: ['wave', 'dance', 'sleep'] })
  // One that is on its way, and then only the newest.
  const sentTo = (slot: number) =>
    phone.sent('ValornSaveGame').filter(({ slotNumber }) => slotNumber === slot)
  expect([sentTo(1).length, sentTo(3).length]).toEqual([2, 1])
})

test('who opens a named slot before the game has arrived there plays on in it', async () => {
  const { phone, slots } = await openBoth()
  phone.line.delay = 1000
  void phone.save(3)
  await phone.load(3)
  await phone.play('wave')
  await wait(5000)
  expect([phone.slot(), slots()]).toEqual([3, { 1: [], 3: ['wave'] }])
})

test('a turn that runs when somebody comes back is kept', async () => {
  const { phone, tablet, slots } = await openBoth()
  await tablet.play('sing')
  const { runAITask } = phone.engine
  phone.engine.runAITask = async (params) => {
    await new Promise((resolve) => setTimeout(resolve, 500))
    return runAITask(params)
  }
  await phone.play('wave')
  await phone.comeBack()
  expect(phone.moves()).toEqual([])
  await wait(20_000)
  expect(slots()).toEqual({ 1: ['sing'], 2: ['wave'] })
})

test('what happens while the other game is on its way is kept', async () => {
  const { phone, tablet, slots } = await openBoth()
  await tablet.play('sing')
  phone.line.delay = 200
  void phone.comeBack()
  await wait(200)
  phone.line.delay = 0
  await phone.play('wave')
  await wait(1000)
  expect(phone.moves()).toEqual(['wave'])
  expect(slots()).toEqual({ 1: ['sing'], 2: ['wave'] })
})

test('taking a turn back leaves the other device its turns, too', async () => {
  const { phone, tablet, slots } = await openBoth()
  await phone.play('wave')
  await tablet.comeBack()
  await tablet.play('sing')
  await phone.undo()
  expect(slots()).toEqual({ 1: ['wave', 'sing'], 2: [] })
  expect(phone.toast()).toMatch(/goes on in slot 2/)
})

test('a new game and a slot that was named take the place of what is there', async () => {
  const { phone, tablet, slots } = await openBoth({ slots: [newGame(), newGame()] })
  await tablet.save(2)
  await phone.play('wave')
  await phone.save(2)
  expect(slots()).toEqual({ 1: ['wave'], 2: ['wave'] })

  // Whoever begins a game there was asked about what the list shows.
  void tablet.getSaves()
  await wait()
  tablet.line.losesRequests = true
  await tablet.begin(2)
  await tablet.play('sing')
  tablet.line.losesRequests = false
  tablet.reconnect()
  await wait(1000)
  expect(slots()).toEqual({ 1: ['wave'], 2: ['sing'] })
  expect([tablet.slot(), phone.toast()]).toEqual([2, undefined])
})

test.each([
  ['as the service has it', false, 1],
  ['with a turn that the service did not take', true, 2],
])('a slot that is named while the service is full keeps its own game, %s', async (_, wasFull, times) => {
  const { phone, disk, restart, slots } = await openBoth()
  await phone.save(2)
  await phone.load(2)
  disk.isFull = wasFull
  await phone.play('wave')
  await phone.load(1)
  disk.isFull = true
  phone.line.delay = 300
  for (let time = 0; time < times; time++) await phone.save(2)
  await wait(5000)
  disk.isFull = false
  await restart(phone)
  expect(slots()).toEqual({ 1: [], 2: ['wave'] })
})

test('a game that has to move leaves alone the slot that was named for another one', async () => {
  const { phone, tablet, slots } = await openBoth()
  await phone.play('sing')
  tablet.line.delay = 300
  await tablet.play('wave')
  await tablet.begin(3)
  await tablet.save(2)
  await wait(10_000)
  expect(slots()).toEqual({ 1: ['sing'], 2: [], 3: [], 4: ['wave'] })
})

test('a new game also takes the place of one from before the app ended that is still on its way', async () => {
  const { phone, restart, slots } = await openBoth()
  phone.line.losesRequests = true
  await phone.play('wave')
  const again = await restart(phone, 1000)
  await again.begin(1)
  await again.play('sing')
  await wait(10_000)
  expect([slots(), again.toast()]).toEqual([{ 1: ['sing'] }, undefined])
})

test('what another device plays there until a new game or a named slot is saved stays', async () => {
  const { phone, tablet, slots } = await openBoth({ slots: [newGame(), newGame()] })
  await phone.play('wave')
  phone.line.losesRequests = true
  await phone.save(2)
  await phone.begin(3)
  await phone.play('dance')
  await tablet.save(2)
  await tablet.begin(3)
  await tablet.play('sing')
  phone.line.losesRequests = false
  phone.reconnect()
  await wait(1000)
  expect(slots()).toMatchObject({ 1: ['wave'], 2: [], 3: ['sing'] })
  expect(Object.values(slots())).toEqual(expect.arrayContaining([['wave'], ['dance']]))
  expect(phone.toast()).toMatch(/goes on in slot/)
})

test.each(['comes back', 'reads the list'])(
  'who %s keeps the turn that a slower save has replaced meanwhile',
  async (way) => {
    const { phone, tablet, slots } = await openBoth()
    phone.line.delay = 1000
    await phone.play('wave')
    await wait(1000)
    await tablet.play('sing')
    await wait(1000)
    expect(slots()).toEqual({ 1: ['wave'] })
    if (way === 'comes back') await tablet.comeBack()
    else void tablet.getSaves()
    await wait()
    expect(slots()).toEqual({ 1: ['wave'], 2: ['sing'] })
    expect([tablet.slot(), tablet.toast()]).toEqual([2, expect.stringMatching(/goes on in slot 2/)])
  },
)

test('who went on elsewhere from a save without an answer goes on from there', async () => {
  const { phone, tablet, slots } = await openBoth()
  phone.line.delay = 200
  await phone.play('wave')
  await wait(150)
  Object.assign(phone.line, { delay: 0, losesAnswers: true })
  await wait(1000)
  await tablet.comeBack()
  await tablet.play('sing')
  phone.line.losesAnswers = false
  phone.reconnect()
  await wait(1000)
  expect(phone.moves()).toEqual(['wave', 'sing'])
  expect(slots()).toEqual({ 1: ['wave', 'sing'] })
})

test('however often the app was started, a save stays small and the other device follows', async () => {
  const starts = Array.from({ length: 300 }, (_, index) => [`start ${index}`, 1000 - index])
  const gameConfig = { ...newGame().gameConfig, saves: Object.fromEntries(starts) }
  const { phone, tablet, saves } = await openBoth({ slots: [newGame({ gameConfig })] })
  await phone.play('wave')
  await tablet.comeBack()
  expect([tablet.slot(), tablet.moves()]).toEqual([1, ['wave']])
  const names = Object.keys(saves.get(1)!.gameConfig.saves!)
  expect(names).toHaveLength(200)
  expect(names).toContain('start 0')
})

test('a save of an older version tells nothing, and is replaced', async () => {
  const { phone, saves, slots } = await openBoth()
  await phone.play('wave')
  saves.set(1, newGame())
  await phone.play('dance')
  expect(slots()).toEqual({ 1: ['wave', 'dance'] })
})

test('a turn that a slow save of an older game has replaced comes back', async () => {
  const { phone, tablet, slots } = await openBoth()
  phone.line.delay = 1000
  await phone.save(1)
  await wait(1500)
  await tablet.play('sing')
  await wait(5000)
  expect(slots()).toEqual({ 1: [] })
  await tablet.comeBack()
  expect(slots()).toEqual({ 1: ['sing'] })
})

test('the list shows the game that its entry opens', async () => {
  const { phone, tablet } = await openBoth()
  const listed = async () => {
    const list = phone.getSaves()
    await wait()
    return (await list).map(({ slotNumber, location }) => [slotNumber, location])
  }
  const { partyState } = tablet.engine.getGameState()!
  tablet.engine.updateGameState({ partyState: { ...partyState, currentLocation: 'Harbour' } })
  await tablet.save(1)
  expect(await listed()).toEqual([[1, 'Harbour']])
  phone.engine.updateGameState({ partyState: { ...partyState, currentLocation: 'Cave' } })
  expect(await listed()).toEqual([[1, 'Cave']])
  await phone.comeBack()
  expect(await listed()).toEqual([
    [1, 'Harbour'],
    [2, 'Cave'],
  ])
})

/** Any number, but the same each time. */
const newDie = (seed: number) => {
  let last = seed
  return (sides: number) => (last = (last * 48271) % 2147483647) % sides
}

/** `GAMES=1500` plays more of them. */
test.each(Array.from({ length: Number(process.env.GAMES ?? 20) }, (_, index) => index + 1))(
  'no turn is lost, however badly the line holds (game %i)',
  async (game) => {
    const roll = newDie(game * 7919)
    const { phone, tablet, restart, isPassed, calm, saves, slots } = await openBoth()
    const devices = [phone, tablet]
    const told = new Set<string>()
    const plan: string[] = []

    const deeds = {
      async play({ play }: typeof phone) {
        const move = `move ${plan.length}`
        told.add(move)
        await play(move)
      },
      async undo({ moves, undo }: typeof phone) {
        const before = moves()
        await undo()
        for (const move of before) if (!moves().includes(move)) told.delete(move)
      },
      comeBack: ({ comeBack }: typeof phone) => comeBack(),
      losesAnswers: ({ line }: typeof phone) => void (line.losesAnswers = !line.losesAnswers),
      losesRequests: ({ line }: typeof phone) => void (line.losesRequests = !line.losesRequests),
      copy: ({ save }: typeof phone) => save(100 + plan.length),
      async goOnInCopy({ save, load }: typeof phone) {
        void save(100 + plan.length)
        await load(100 + plan.length)
      },
      /** As from the list, where the running game isn't loaded anew. */
      async openGame(device: typeof phone) {
        if (isPassed(device)) await calm(devices)
        const games = [...saves.keys()]
        const slot = games[roll(games.length)]
        await (slot === device.slot() ? device.comeBack() : device.load(slot))
      },
      slow: ({ line }: typeof phone) => void (line.delay = 3000 - line.delay),
      async end(device: typeof phone) {
        if (isPassed(device)) await calm(devices)
        devices[devices.indexOf(device)] = await restart(device)
      },
      wait: () => wait(roll(3) * 5000),
    }
    const names = ['play', 'play', 'play', ...Object.keys(deeds)] as (keyof typeof deeds)[]
    for (let step = 0; step < 15; step++) {
      const place = roll(2)
      const name = names[roll(names.length)]
      plan.push(`${['phone', 'tablet'][place]}: ${name}`)
      await deeds[name](devices[place])
      await wait(1000)
    }
    await calm(devices)
    const missing = [...told].filter((move) => !Object.values(slots()).flat().includes(move))
    expect({ plan, missing }).toEqual({ plan, missing: [] })
    for (const { slot, moves } of devices) expect(saves.has(slot()!) && moves()).toBeTruthy()
  },
)
