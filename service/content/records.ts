import { ago } from '../clock'
import { config } from '../config'
import { genres } from '../images/landscape/moods'
import { seededRandom } from '../random'

export const ratings = ['Everyone', 'Teen', 'Mature', 'Unrated'] as const
export type Rating = (typeof ratings)[number]

export const scenarioTypes = ['simple', 'characterCreator', 'multipleChoice'] as const

/** What else the AI is told about a story. */
export interface Details {
  /** `type` is "default", "scenario", "custom" or "none"; the text for the middle two is under their names. */
  instructions: { type?: string | null; scenario?: string | null; custom?: string | null }
  storySummary: string
  storyCardStoryInformation: string
  storyCardInstructions: string
}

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
  /** A key of `genres`, which choose covers, names and scenes. */
  genre: string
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
  details: Details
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
  /** When they last joined in; none for what was played before the service started. */
  playedAt?: string
  createdAt: string
  deletedAt?: string
  blockedAt?: string
}

export interface Adventure extends Written {
  contentType: 'adventure'
  /** Id of the scenario that it was started from. */
  scenarioId?: string
  /** How many scenes of it were played before the service started. */
  chapters?: number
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
  type: (typeof scenarioTypes)[number]
  prompt: string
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

/** A cover that shows what its story's name says, or else the genre's scenes in turn. */
export function coverOf(genre: string, name: string, turn: number) {
  const { scenes } = genres[genre]
  return cover(`${genre}-${name}-${scenes[turn % scenes.length]}`)
}

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789'.split('')

/** Looks drawn by lot and is the same at every start. */
export function shortIdOf(id: string) {
  const random = seededRandom(`short id of ${id}`)
  return Array.from({ length: 10 }, () => random.pick(letters)).join('')
}

export const noDetails = (): Details => ({
  instructions: {},
  storySummary: '',
  storyCardStoryInformation: '',
  storyCardInstructions: '',
})

const unwritten = (id: string) => ({
  publicId: `public-${id}`,
  shortId: shortIdOf(id),
  description: '',
  genre: 'fantasy',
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
  details: noDetails(),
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
