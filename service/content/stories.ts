import { ago } from '../clock'
import { config } from '../config'
import { seededRandom } from '../random'
import { Table } from '../table'

export const ratings = ['Everyone', 'Teen', 'Mature', 'Unrated'] as const
export type Rating = (typeof ratings)[number]

export interface StoryCard {
  id: string
  type: string
  title: string
  /** The words that bring it into the story, separated by commas. */
  keys: string
  value: string
  description?: string
  useForCharacterCreation?: boolean
  updatedAt?: string
  deletedAt?: string
}

/** What scenarios and adventures have in common. */
interface Written {
  id: string
  publicId: string
  shortId: string
  title: string
  description: string
  image?: string
  tags: string[]
  contentRating: Rating
  contentRatingLockedAt?: string
  contentRatingLockedMessage?: string
  curationTags: string[]
  /** The author. */
  userId: string
  published: boolean
  unlisted: boolean
  publishedAt?: string
  createdAt: string
  editedAt: string
  deletedAt?: string
  blockedAt?: string
  voteCount: number
  saveCount: number
  commentCount: number
  allowComments: boolean
  showComments: boolean
  thirdPerson: boolean
  nsfw: boolean
  memory: string
  authorsNote: string
  storyCards: StoryCard[]
  /** Ids of the people who did, as far as we know them: the counts are higher. */
  upvotedBy: string[]
  savedBy: string[]
}

export interface Player {
  /** A number as text. */
  id: string
  userId: string
  characterName?: string
  isTypingAt?: string
  createdAt: string
  deletedAt?: string
  blockedAt?: string
}

export interface Adventure extends Written {
  contentType: 'adventure'
  /** Id of the scenario that it was started from. */
  scenarioId?: string
  actionCount: number
  players: Player[]
  /** The 8 characters that let others join. */
  joinCode?: string
  instructions?: string
  gameState?: Record<string, unknown>
  imageStyle?: string
}

export interface Scenario extends Written {
  contentType: 'scenario'
  type: 'simple' | 'characterCreator' | 'multipleChoice'
  prompt: string
  details: Record<string, unknown>
  adventuresPlayed: number
  usesScripts: boolean
  /** Set on the options of a multiple-choice scenario. */
  parentScenarioId?: string
  dislikedBy: string[]
}

export type Story = Adventure | Scenario

type Given<Kind extends Story> = Partial<Kind> & Pick<Kind, 'id' | 'title' | 'userId'>

/** The address of a cover, without a variant. `picture` names its genre and whatever tells it from others. */
export const cover = (picture: string) => `${config.imageDeliveryUrl}/cover-${picture}`

const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789'

/** Looks drawn by lot and is the same at every start. */
export function shortIdOf(id: string) {
  const random = seededRandom(`short id of ${id}`)
  return Array.from({ length: 10 }, () => random.pick([...LETTERS])).join('')
}

const unwritten = (id: string) => ({
  publicId: `public-${id}`,
  shortId: shortIdOf(id),
  description: '',
  tags: [],
  contentRating: 'Everyone' as const,
  curationTags: [],
  published: false,
  unlisted: false,
  createdAt: ago({ days: 100 }),
  editedAt: ago({ days: 90 }),
  voteCount: 0,
  saveCount: 0,
  commentCount: 0,
  allowComments: true,
  showComments: true,
  thirdPerson: false,
  nsfw: false,
  memory: '',
  authorsNote: '',
  storyCards: [],
  upvotedBy: [],
  savedBy: [],
})

export const adventure = (details: Given<Adventure>): Adventure => ({
  contentType: 'adventure',
  ...unwritten(details.id),
  actionCount: 0,
  players: [],
  ...details,
})

export const scenario = (details: Given<Scenario>): Scenario => ({
  contentType: 'scenario',
  ...unwritten(details.id),
  published: true,
  publishedAt: ago({ days: 90 }),
  type: 'simple',
  prompt: '',
  details: {},
  adventuresPlayed: 0,
  usesScripts: false,
  dislikedBy: [],
  ...details,
})

/** A number as text that no other record of its kind has. */
export const numberOf = (what: string) => String(seededRandom(what).whole(1_000_000, 4_000_000_000))

export const player = (
  adventureId: string,
  userId: string,
  characterName?: string,
  createdAt = ago({ days: 3 }),
): Player => ({ id: numberOf(`${userId} in ${adventureId}`), userId, characterName, createdAt })

/** The scenarios that the client names by their short ids. */
export const scenarios = new Table<Scenario>('scenarios', () => [
  scenario({
    id: 'quick-start',
    shortId: '72T4U5xNzMj_',
    title: 'New Adventure',
    userId: 'ines',
    description: 'Say who you are and where you wake up. The story takes it from there.',
    image: cover('fantasy-quick-start'),
    tags: ['quick start', 'fantasy'],
    adventuresPlayed: 48_210,
  }),
  scenario({
    id: 'first-quick-start',
    shortId: '1r0T3TXT',
    title: 'Choose a World',
    userId: 'ines',
    description: 'A knight, a thief, a pilot or nobody at all: five worlds, one question each.',
    image: cover('mystery-first-quick-start'),
    tags: ['quick start'],
    adventuresPlayed: 130_402,
  }),
  scenario({
    id: 'multiplayer-starter',
    shortId: 'efd-iKql',
    title: 'New Multiplayer Adventure',
    userId: 'ines',
    description: 'Gather round. Everybody brings a character and a reason not to trust the others.',
    image: cover('fantasy-campfire'),
    tags: ['multiplayer'],
    adventuresPlayed: 9_077,
  }),
])

export const adventures = new Table<Adventure>('adventures', () => [
  adventure({
    id: 'lighthouse',
    shortId: 'kX3vLw9QaT',
    title: "The Lighthouse That Wasn't There",
    userId: 'tobias',
    description: 'The charts show open water. The log shows eleven keepers, all named Tobias.',
    image: cover('mystery-lighthouse'),
    tags: ['mystery', 'sea'],
    createdAt: ago({ days: 12 }),
    editedAt: ago({ hours: 5 }),
    players: [player('lighthouse', 'tobias')],
  }),
  adventure({
    id: 'salt-road',
    shortId: 'pR7mZc2HnE',
    title: 'Nine Wells on the Salt Road',
    userId: 'ines',
    description: 'A caravan, a map with one well too many, and a guide who never drinks.',
    image: cover('desert-salt-road'),
    tags: ['desert', 'travel'],
    createdAt: ago({ days: 40 }),
    editedAt: ago({ days: 2 }),
    players: [player('salt-road', 'ines')],
  }),
  adventure({
    id: 'campfire',
    shortId: 'dJ5sYb8WfU',
    title: 'Four Strangers at Gallow Ford',
    userId: 'tobias',
    description: 'The bridge is out, the inn is full, and one of the four has a key to the toll house.',
    image: cover('fantasy-gallow-ford'),
    tags: ['multiplayer', 'fantasy'],
    createdAt: ago({ days: 3 }),
    editedAt: ago({ hours: 20 }),
    players: [player('campfire', 'tobias', 'Corvin'), player('campfire', 'ines', 'Sister Aude')],
    joinCode: 'GALLOWFD',
  }),
])

const tables = { adventure: adventures, scenario: scenarios }

export const allStories = (): Story[] => [...scenarios.all(), ...adventures.all()]

export const removeStory = ({ contentType, id }: Story) => tables[contentType].remove(id)

export const storyNamed = (publicId?: string | null) =>
  scenarios.find((story) => story.publicId === publicId) ??
  adventures.find((story) => story.publicId === publicId)

export const adventureAt = (shortId?: string | null) => adventures.find((story) => story.shortId === shortId)
export const scenarioAt = (shortId?: string | null) => scenarios.find((story) => story.shortId === shortId)
