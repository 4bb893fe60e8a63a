/*
 * Holds the GraphQL queries for stories and the shape they come back in. All three queries share
 * one selection of fields, so lists, heroes and story pages can use the same drawing code.
 */
import { ask } from '../service'

/** A story as lists show it. */
export interface Listed {
  __typename: 'Adventure' | 'Scenario'
  contentType: 'adventure' | 'scenario'
  shortId: string
  title: string | null
  description: string | null
  image: string | null
  isOwner: boolean
  userJoined?: boolean
  adventuresPlayed?: number
  actionCount?: number
  /** A scenario's opening; lists don't ask for it. */
  prompt?: string | null
  user: { profile: { title: string | null } | null } | null
}

/**
 * Has to be kept in step with `Listed`: a field declared there but not selected here is undefined
 * at run time, and the compiler won't notice.
 */
const LISTED = `__typename contentType shortId title description image isOwner
  user { profile { title } }
  ... on Adventure { userJoined actionCount }
  ... on Scenario { adventuresPlayed }`

const SEARCH = `query PageSearch($input: SearchInput) { searchNoCache(input: $input) { ${LISTED} } }`

export const search = async (input: object) =>
  (await ask<{ searchNoCache: Listed[] }>(SEARCH, { input })).searchNoCache

const RECENT = `query PageRecent { recentlyPlayed(interval: "all", limit: 12) { ${LISTED} } }`

export const recentStories = async () => (await ask<{ recentlyPlayed: Listed[] }>(RECENT)).recentlyPlayed

/**
 * A variable can't stand for a field name, so the type is written into the query; the alias
 * `story` gives both types the same key.
 */
const STORY = (type: string) =>
  `query PageStory($shortId: String) { story: ${type}(shortId: $shortId) { ... on Searchable { ${LISTED} ... on Scenario { prompt } } } }`

export const loadStory = async (type: 'adventure' | 'scenario', shortId: string) =>
  (await ask<{ story: Listed | null }>(STORY(type), { shortId })).story
