/*
 * Builds the table of AI models, storytellers for text and illustrators for pictures, in one
 * common shape. Each storyteller is written down as a short record of what sets it apart;
 * asVersion lays that over the usual ranges and fills the gaps with defaults. The illustrators
 * skip that step and are made directly from plain parameters. Both kinds end up in one table, so
 * whoever reads it has to tell them apart by type. A storyteller's position in its list feeds its
 * id and its order, so moving an entry changes both.
 */
import { config } from '../config'
import { Table } from '../table'

interface Range {
  min: number
  max: number
  step: number
  default: number
}

interface ContextRange extends Range {
  /** Said from the length `rangeThreshold` on. */
  rangeWarning?: string
  rangeThreshold?: number
}

export interface AiVersion {
  id: string
  type: 'text' | 'image'
  versionName: string
  aiDetails: {
    title: string
    shortDescription: string
    image: string
    versionTitle: string
    versionOrder: number
    engineOrder: number
  }
  aiSettings: Record<string, unknown>
  access: 'free' | 'member'
  release: 'stable' | 'beta' | 'retired'
  available: boolean
  instructions?: string
  engineNameEngine: { engineName: string; available: boolean; availableSettings: string[] }
}

/**
 * The last parameter is called usual because default is a reserved word and can't name one.
 */
const range = (min: number, max: number, step: number, usual: number): Range => ({
  min,
  max,
  step,
  default: usual,
})

/**
 * Doubles as the list of known settings: a storyteller without obeys offers each key found here,
 * so a new key reaches those at once. The cast widens contextTokens to the type with the warning
 * fields, and Ranges, taken from this object, passes that on to the storytellers' own ranges.
 */
const usualRanges = {
  contextTokens: range(500, 4000, 50, 2000) as ContextRange,
  outputTokens: range(25, 200, 1, 90),
  temperature: range(0.1, 2, 0.01, 0.8),
  topK: range(1, 400, 1, 60),
  topP: range(0.1, 1, 0.01, 0.95),
  repetitionPenalty: range(0.8, 2, 0.01, 1.1),
  presencePenalty: range(0, 2, 0.01, 0.4),
  countPenalty: range(0, 2, 0.01, 0.1),
  frequencyPenalty: range(0, 2, 0.1, 0.2),
}
type Ranges = typeof usualRanges

const picture = (portrait: string) => `${config.avatarImageUrl}${portrait}/avatarMedium`

interface Storyteller {
  /**
   * May occur twice: both thorne entries run under one engine name and differ by version.name,
   * which then becomes the versionName. An entry without a version uses the engine itself as its
   * versionName.
   */
  engine: string
  title: string
  description: string
  /** Its picture, see service/images/portrait. */
  portrait: string
  /** The newest first. */
  version?: { name: string; title: string; order: number }
  /** What is particular about it. */
  flags?: Record<string, unknown>
  /**
   * Replaces the usual ranges key by key, each range as a whole. A key that is present but
   * undefined replaces too: the understudy ends up with no range for contextTokens, while its
   * outputTokens stays at 25 to 200.
   */
  ranges?: Partial<Ranges>
  /** The settings that it obeys; all when absent. */
  obeys?: (keyof Ranges)[]
  instructions?: string[]
  access?: AiVersion['access']
  /**
   * Doesn't decide who sees the entry: the visible list goes by the flag isDeprecatedModel, which
   * sprocket carries besides its retired release.
   */
  release?: AiVersion['release']
  /**
   * False leaves the entry in the list but marks both the version and its engine, as with hesper.
   */
  available?: boolean
}

/** In the order of the list that people choose from. */
const storytellers: Storyteller[] = [
  {
    engine: 'barnaby',
    title: 'Old Barnaby',
    description: 'Sits by the fire and tells it plainly. Has never once lost the thread.',
    portrait: 'owl-barnaby',
    flags: { isDefaultFree: true, longTermMemory: true },
    instructions: [
      'You tell a story to one listener, who plays its hero.',
      '- Speak to the hero as "you", in the present tense.',
      '- Keep to short sentences and to what can be seen, heard or held.',
      '- Stop where the hero has something to decide.',
    ],
  },
  {
    engine: 'thorne',
    title: 'Odalys Thorne',
    description: 'Long memory, longer grudges. Every clue on page one comes back to bite.',
    portrait: 'witch-odalys',
    version: { name: 'thorne-second-folio', title: 'Second Folio', order: 1 },
    flags: { isDefaultPromo: true, longTermMemory: true },
    ranges: {
      contextTokens: {
        ...range(1000, 16_000, 100, 8000),
        rangeWarning: 'With this much to read, each turn takes her noticeably longer.',
        rangeThreshold: 12_000,
      },
      outputTokens: range(50, 400, 5, 150),
      temperature: range(0.1, 1.6, 0.01, 0.9),
    },
    instructions: [
      'You are a novelist with a patient reader.',
      '- Let what people want show in what they do.',
      '- Bring back an earlier detail before you invent a new one.',
      "- Never decide, speak or feel for the reader's own character.",
    ],
    access: 'member',
  },
  {
    engine: 'thorne',
    title: 'Odalys Thorne',
    description: 'Her earlier hand: fewer commas, more corpses.',
    portrait: 'witch-odalys',
    version: { name: 'thorne-first-folio', title: 'First Folio', order: 2 },
    flags: { isDeprecatedVersion: true, longTermMemory: true },
    ranges: { contextTokens: range(1000, 8000, 100, 4000), outputTokens: range(50, 300, 5, 120) },
    instructions: ['You are a novelist with an impatient reader.', '- Something happens in every paragraph.'],
    access: 'member',
  },
  {
    engine: 'clement',
    title: 'Brother Clement',
    description: 'Kind to everyone in the story, the villain included. At ease with every safety setting.',
    portrait: 'hood-clement',
    flags: { isSafe: true, longTermMemory: true },
    instructions: ['You tell hopeful stories.', '- Danger is real, cruelty is not shown.'],
  },
  {
    engine: 'plimsoll',
    title: 'Nanny Plimsoll',
    description: 'Bedtime rules: nobody is hurt for long, and the dragon says sorry.',
    portrait: 'cat-plimsoll',
    flags: { isSafeModel: true },
    ranges: { contextTokens: range(500, 2000, 50, 1500), temperature: range(0.1, 1.2, 0.01, 0.7) },
    instructions: ['You tell bedtime stories.', '- Every trouble is mended before the lamp goes out.'],
  },
  {
    engine: 'understudy',
    title: 'The Understudy (Rehearsal)',
    description: 'Goes on without a script and takes no notes. Some nights it is a triumph.',
    portrait: 'pumpkin-understudy',
    flags: { customInstructionsDisabled: true, isExperimental: true },
    // Says nothing of how it is best set: the client's own ranges hold.
    ranges: { contextTokens: undefined, temperature: undefined },
    obeys: ['contextTokens', 'outputTokens', 'temperature'],
    release: 'beta',
  },
  {
    engine: 'hesper',
    title: 'Captain Hesper',
    description: 'Sea stories, some of them true. Away until the tide turns.',
    portrait: 'skull-hesper',
    available: false,
  },
  {
    engine: 'sprocket',
    title: 'The Wind-Up Bard',
    description: 'Knows eleven ballads and one joke. Kept oiled for those who grew up with it.',
    portrait: 'robot-bard',
    flags: { isDeprecatedModel: true },
    ranges: { outputTokens: range(25, 80, 1, 50) },
    obeys: ['outputTokens', 'temperature', 'topK', 'topP', 'repetitionPenalty'],
    release: 'retired',
  },
]

/**
 * Worked through for the second entry, index 1: id storyteller-2, versionName thorne-second-folio,
 * engineName thorne, versionOrder 1, engineOrder 2. In aiSettings the later spread wins, so its
 * temperature runs to 1.6 where the usual one runs to 2, and topK stays as usual. What a
 * storyteller obeys narrows only availableSettings: sprocket's aiSettings still holds a range for
 * contextTokens.
 */
const asVersion = (teller: Storyteller, index: number): AiVersion => ({
  id: `storyteller-${index + 1}`,
  type: 'text',
  versionName: teller.version?.name ?? teller.engine,
  aiDetails: {
    title: teller.title,
    shortDescription: teller.description,
    image: picture(teller.portrait),
    versionTitle: teller.version?.title ?? teller.title,
    versionOrder: teller.version?.order ?? 1,
    engineOrder: index + 1,
  },
  aiSettings: { ...usualRanges, ...teller.ranges, ...teller.flags },
  access: teller.access ?? 'free',
  release: teller.release ?? 'stable',
  available: teller.available ?? true,
  instructions: teller.instructions?.join('\\n'),
  engineNameEngine: {
    engineName: teller.engine,
    available: teller.available ?? true,
    availableSettings: teller.obeys ?? Object.keys(usualRanges),
  },
})

/**
 * The name serves as versionName and engineName and, prefixed, as id. Access follows from the
 * settings: woodcut-wilf has isFreeModel and becomes free, madame-vermeil lacks it and becomes
 * member. The order counts from 1 again, apart from the storytellers' own.
 */
const illustrator = (
  name: string,
  title: string,
  shortDescription: string,
  portrait: string,
  order: number,
  aiSettings: Record<string, unknown>,
): AiVersion => ({
  id: `illustrator-${name}`,
  type: 'image',
  versionName: name,
  aiDetails: {
    title,
    shortDescription,
    image: picture(portrait),
    versionTitle: title,
    versionOrder: 1,
    engineOrder: order,
  },
  aiSettings,
  access: aiSettings.isFreeModel ? 'free' : 'member',
  release: 'stable',
  available: true,
  engineNameEngine: { engineName: name, available: true, availableSettings: [] },
})

/** The AI models. Their names in people's settings are kept, so rather retire one than rename it. */
export const aiVersions = new Table<AiVersion>('ai versions', () => [
  ...storytellers.map(asVersion),
  illustrator(
    'woodcut-wilf',
    'Woodcut Wilf',
    'Thick lines, two inks, done before the kettle boils.',
    'fox-wilf',
    1,
    { isFreeModel: true, generationCredits: { cost: 5 } },
  ),
  illustrator(
    'madame-vermeil',
    'Madame Vermeil',
    'Oils, candlelight, and an opinion about your composition.',
    'raven-vermeil',
    2,
    { generationCredits: { cost: 20 } },
  ),
])
