import { GameEngine } from '../../valorn/engine'
import type { GameState, NetworkClient, WorldConfigV24 } from '../../valorn/engine'
import { seededRandom } from '../../service/random'
import { longEbb } from '../../service/valorn/longEbb/world'
import { withVectors } from '../../service/valorn/worlds'

// How long the game's rules take for a turn. The AI answers at once, and what is measured is everything else.

const collectGarbage = (globalThis as { gc?: () => void }).gc ?? (() => {})
const print = console.log
for (const method of ['log', 'info', 'warn', 'error'] as const) console[method] = () => {}

const random = seededRandom('bench')
const vectors = Array.from({ length: 64 }, newVector)

function newVector() {
  return Array.from({ length: 768 }, () => Number(random.between(-0.1, 0.1).toFixed(4)))
}

const strike = { type: 'attack', skill: 'blades', damageType: 'slashing', impact: 5, difficulty: 'medium' }

/** A lively turn: both players and a crab fight, things change hands, and time passes. */
const answers: Record<string, object | string> = {
  generateInitialStart: 'It rains on Lastwater.',
  generateStory: 'They strike, and are struck. '.repeat(25),
  generatePlayerIntents: {
    intents: [
      { characterName: 'Mira', action: 'strike', targets: ['Old Pincher'], ...strike },
      { characterName: 'Tomas', action: 'strike', targets: ['Old Pincher'], ...strike },
    ],
  },
  generateNPCIntents: {
    intents: [{ characterName: 'Old Pincher', action: 'snaps at Mira', targets: ['Mira'], ...strike }],
  },
  generateActionInfo: {
    relevantSkill: 'blades',
    difficulty: 'medium',
    reason: 'It fights back',
    necessaryItems: [],
    relevantItemsInInventory: [],
    contextModifiers: [{ name: 'Darkness', modifier: -2 }],
  },
  checkTriggers: { triggers: [] },
  generateItemUpdates: { itemUpdates: [{ characterName: 'Mira', itemName: 'tin shilling', change: 1 }] },
  generateResourceUpdates: {
    resourceChanges: [
      { character: 'Mira', resource: 'health', change: 40, source: 'salve', type: 'healing' },
    ],
  },
  generateNPCUpdates: {
    npcUpdates: [{ characterName: 'Old Pincher', changeType: 'healing', changeValue: 90, source: 'anger' }],
    partyChanges: [],
    followNPCs: [],
  },
  generateNewNPCs: { newNPCs: [], newNPCTypes: [] },
  generateLocationUpdates: { currentLocation: 'Lastwater', currentLocationArea: 'The Rat Stair' },
  generateRecentSummary: 'The party fought the crab under the stair, and neither side gave way.',
  generatePastSummary: 'There was a long fight under the stair.',
  generateMiscUpdates: {
    skillXPGains: [{ characterName: 'Mira', skill: 'blades', amount: 'small', attribute: 'agility' }],
    currentMode: 'combat',
    musicMood: 'combat',
    daysPassed: 0,
    timeOfDay: 'evening',
    majorEvent: { type: 'none', description: '' },
    learnedAbilities: [],
    currentScene: 'Trouble under the stair',
    longRest: false,
    threatLevel: 'medium',
    restrainedPlayers: [],
  },
}
const texts = Object.fromEntries(
  Object.entries(answers).map(([task, answer]) => [
    task,
    typeof answer === 'string' ? answer : JSON.stringify(answer),
  ]),
)

let saved = ''

const newNetworkClient = (worldConfig: WorldConfigV24) =>
  ({
    async runAITask({ task }) {
      // The answer comes from elsewhere, so the thread is free in between.
      await new Promise(setImmediate)
      return task === 'embedText' ? random.pick(vectors) : (texts[task] ?? '{}')
    },
    async saveGame() {
      return { success: true }
    },
    async loadGame() {
      return JSON.parse(saved)
    },
    async loadWorldConfig(shortId) {
      return { id: shortId, shortId, title: 'The Long Ebb', updatedAt: '', worldConfig }
    },
  }) as Partial<NetworkClient> as NetworkClient

interface Size {
  messages: number
  memories: number
  vectors: number
}

/** Makes a game as long as if it had been played for so many turns. */
function lengthen(gameState: GameState, { messages, memories, vectors: vectorCount }: Size) {
  const { ticks } = gameState.engineState
  const addVector = () => {
    const embeddingId = random.whole(0x10000000, 0xffffffff).toString(16)
    gameState.embeddings[embeddingId] = newVector()
    return embeddingId
  }
  gameState.messages = Array.from({ length: messages }, (_, index) =>
    index % 2 ? `Passage ${index}. ${'The stair is wet and the night is long. '.repeat(15)}` : `Act ${index}`,
  )
  const count = Math.min(40, messages / 4)
  gameState.summaries = Array.from({ length: count }, (_, index) => ({
    summary: `Summary ${index}. ${'They went on, and it was further than they thought. '.repeat(4)}`,
    startMessageInd: Math.floor((index * messages) / count),
    endMessageInd: Math.floor(((index + 1) * messages) / count),
    tier: 1 + Math.floor((3 * (count - index - 1)) / count),
    gameTick: index,
  }))
  gameState.memoryBank.memories = Array.from({ length: memories }, (_, index) => ({
    type: 'tier1Summary',
    text: `Memory ${index}. Somebody stood at the end of the pier and counted.`,
    gameTick: index,
    lastUsedTick: ticks,
    embeddingId: addVector(),
  }))
  const [place] = Object.values(gameState.locations)
  for (let index = Object.keys(gameState.embeddings).length; index < vectorCount; index++) {
    const name = `Place ${index}`
    gameState.locations[name] = { ...place, name, region: `Region ${index % 30}`, embeddingId: addVector() }
  }
}

const mira = {
  name: 'Mira',
  class: 'Quayhand',
  race: 'Shorefolk',
  gender: 'female',
  attributes: { strength: 14, agility: 12, endurance: 14, wits: 10, will: 10, charm: 10 },
  backstory: 'A Bed at the Dry Gull (Easy)',
}

async function startGame(size: Size) {
  const worldConfig = withVectors(longEbb())
  worldConfig.otherSettings.maxMemories = Math.max(500, size.memories)
  const engine = new GameEngine({
    networkClient: newNetworkClient(worldConfig),
    defaultWorldId: 'longebb00091',
  })
  await engine.initializeWorld()
  await engine.initializeGame({ slotNumber: 1, characterConfig: mira, partyConfig: { selectedDM: 'Freya' } })
  const tomas = { characterConfig: { ...mira, name: 'Tomas' }, partyConfig: {} }
  await engine.addLocalCharacter(engine.getCharacterChoicesFromConfig(tomas))
  const gameState = JSON.parse(JSON.stringify(engine.getGameState())) as GameState
  lengthen(gameState, size)
  saved = JSON.stringify(gameState)
  await engine.loadGame(1)
  return engine
}

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]

async function time(work: () => unknown) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

async function timeTurn(engine: GameEngine) {
  const command = { type: 'Action', input: 'strike the crab' } as const
  const { ticks } = engine.getGameState()!.engineState
  await engine.queuePlayerCommand({ ...command, player: 'Mira' })
  const duration = await time(() => engine.queuePlayerCommand({ ...command, player: 'Tomas' }))
  const { engineState, systemResults } = engine.getGameState()!
  const isFight = systemResults.intent.intentResults?.modelResult.intents.length === 3
  if (engineState.ticks !== ticks + 1 || !isFight) throw new Error('That was no turn to measure')
  return duration
}

/** The longest time for which nothing else gets its turn while the work goes on. */
async function findLongestHold(work: () => Promise<unknown>) {
  let longest = 0
  let last = performance.now()
  let isRunning = true
  const look = () => {
    longest = Math.max(longest, performance.now() - last)
    last = performance.now()
    if (isRunning) setImmediate(look)
  }
  setImmediate(look)
  await work()
  isRunning = false
  return longest
}

function report(what: string, value: string, wanted = '') {
  print(`  ${what.padEnd(44)}${value.padStart(10)}${wanted && `   wanted: ${wanted}`}`)
}
const ms = (value: number) => `${value.toFixed(1)} ms`
const megabytes = (bytes: number) => `${(bytes / 1e6).toFixed(1)} MB`

async function measure(size: Size, wanted: string, turns: number) {
  const engine = await startGame(size)
  print(
    `\n${size.messages} messages, ${size.memories} memories, ${Object.keys(engine.getGameState()!.embeddings).length} vectors`,
  )
  for (let turn = 0; turn < 10; turn++) await timeTurn(engine)

  const times: number[] = []
  const holds: number[] = []
  for (let turn = 0; turn < turns; turn++) {
    holds.push(await findLongestHold(async () => times.push(await timeTurn(engine))))
  }
  report('one turn of two players, without the AI', ms(median(times)), wanted)
  report('  the slowest one', ms(Math.max(...times)))
  report('  longest hold on the thread', ms(median(holds)), size.messages < 1000 ? 'under 50 ms' : '')
  report('  the longest of all', ms(Math.max(...holds)))

  const saves: number[] = []
  const loads: number[] = []
  for (let turn = 0; turn < 9; turn++) {
    saves.push(await time(() => (saved = JSON.stringify(engine.getGameState()))))
    loads.push(await time(() => engine.loadGame(1)))
  }
  report('writing a save', ms(median(saves)))
  report('loading it', ms(median(loads)))
  report('its size', megabytes(saved.length))
  return engine
}

async function measureMemory(engine: GameEngine) {
  collectGarbage()
  const before = process.memoryUsage().heapUsed
  for (let turn = 0; turn < 200; turn++) await timeTurn(engine)
  collectGarbage()
  const after = process.memoryUsage().heapUsed
  print('\nAfter 200 more turns of the short game')
  report('memory in use', megabytes(after))
  report('  more than before', megabytes(after - before))
}

async function run() {
  print('The turn engine')
  const engine = await measure({ messages: 200, memories: 100, vectors: 0 }, 'under 16 ms', 40)
  await measureMemory(engine)
  await measure({ messages: 2000, memories: 2000, vectors: 3000 }, 'under 150 ms', 20)
}

void run()
