/*
 * Builds complete stories for tests from one shared set of facts, so that a test names only what
 * it is about. The facts passed in are spread last and win over the defaults. scenarioOf makes
 * distinct scenarios by deriving the ids and the title from one id, and clears the counts, image
 * and author.
 */
import type { CardAdventure, CardScenario } from './CardSearchable'

/**
 * The const assertion keeps literals such as "User" narrow enough for the types, but also makes
 * tags a readonly array, which is why the factories below set a fresh one.
 */
const story = {
  id: '1',
  publicId: 'public-1',
  shortId: 'short1',
  title: 'The Last Lamp',
  description: 'Somebody has to keep it burning.',
  image: 'https://images.test/lamp',
  tags: [],
  userVote: 'novote',
  voteCount: 12,
  saveCount: 5,
  commentCount: 3,
  published: true,
  unlisted: false,
  publishedAt: '2026-01-02T00:00:00Z',
  createdAt: '2026-01-01T00:00:00Z',
  editedAt: '2026-01-03T00:00:00Z',
  isOwner: false,
  deletedAt: null,
  blockedAt: null,
  isSaved: false,
  userId: 'ann',
  contentRating: 'Everyone',
  user: {
    __typename: 'User',
    id: 'ann',
    profile: { __typename: 'Profile', id: 'profile-ann', title: 'Ann', thumbImageUrl: null },
  },
} as const

/** For tests: stories of which only the facts that matter need to be told. */
export const scenario = (facts: Partial<CardScenario> = {}): CardScenario => ({
  __typename: 'Scenario',
  contentType: 'scenario',
  ...story,
  tags: [],
  adventuresPlayed: 1500,
  isDisliked: false,
  ...facts,
})

/**
 * By default the person neither owns nor has joined it, so its card offers "Read"; pass userJoined
 * or isOwner for "Continue".
 */
export const adventure = (facts: Partial<CardAdventure> = {}): CardAdventure => ({
  __typename: 'Adventure',
  contentType: 'adventure',
  ...story,
  tags: [],
  actionCount: 40,
  userJoined: false,
  playPublicId: null,
  playerCount: 1,
  ...facts,
})

/** A scenario of many, told apart by its id; nobody has noticed it yet. */
export const scenarioOf = (id: string, facts: Partial<CardScenario> = {}) =>
  scenario({
    id,
    publicId: `public-${id}`,
    shortId: `short-${id}`,
    title: `Story ${id}`,
    description: null,
    image: null,
    userVote: null,
    voteCount: 0,
    saveCount: 0,
    commentCount: 0,
    publishedAt: '2026-01-01T00:00:00Z',
    editedAt: null,
    userId: 'user-ines',
    user: null,
    adventuresPlayed: 0,
    ...facts,
  })
