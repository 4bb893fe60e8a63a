import { ago } from '../clock'
import { config } from '../config'
import { Table } from '../table'

interface Story {
  id: string
  publicId: string
  shortId: string
  title: string
  description: string
  image: string
  tags: string[]
  contentRating: 'Everyone' | 'Teen' | 'Mature' | 'Unrated'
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
  /** Ids of the people who did. */
  upvotedBy: string[]
  savedBy: string[]
}

export interface Adventure extends Story {
  actionCount: number
  playerIds: string[]
  /** The 8 characters that let others join. */
  joinCode?: string
}

export interface Scenario extends Story {
  adventuresPlayed: number
  dislikedBy: string[]
}

type Given<Kind extends Story> = Partial<Kind> & Pick<Kind, 'id' | 'title' | 'userId'>

/** The address of a cover, without a variant. `picture` names its genre and whatever tells it from others. */
export const cover = (picture: string) => `${config.imageDeliveryUrl}/cover-${picture}`

const unwritten = (id: string) => ({
  publicId: `public-${id}`,
  shortId: id,
  description: '',
  image: cover(`fantasy-${id}`),
  tags: [],
  contentRating: 'Everyone' as const,
  published: false,
  unlisted: false,
  createdAt: ago({ days: 100 }),
  editedAt: ago({ days: 90 }),
  voteCount: 0,
  saveCount: 0,
  commentCount: 0,
  upvotedBy: [],
  savedBy: [],
})

export const adventure = (details: Given<Adventure>): Adventure => ({
  ...unwritten(details.id),
  actionCount: 0,
  playerIds: [],
  ...details,
})

export const scenario = (details: Given<Scenario>): Scenario => ({
  ...unwritten(details.id),
  published: true,
  publishedAt: ago({ days: 90 }),
  adventuresPlayed: 0,
  dislikedBy: [],
  ...details,
})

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
    actionCount: 184,
    playerIds: ['tobias'],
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
    actionCount: 412,
    playerIds: ['ines'],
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
    actionCount: 61,
    playerIds: ['tobias', 'ines'],
    joinCode: 'GALLOWFD',
  }),
])
