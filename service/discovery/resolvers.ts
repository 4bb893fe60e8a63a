/*
 * Connects the discovery queries and mutations of the GraphQL schema to the code that does the
 * work. Searches go to search(), changes by owners go through forOwner, and the rest is answered
 * here: recently played adventures, dislikes and leaving a shared game. The asking person comes
 * from the context, not from the arguments.
 */
import { save } from '../content/responses'
import type { ContentResponse } from '../content/responses'
import type { Adventure } from '../content/records'
import { owns, plays } from '../content/rights'
import { adventureAt, adventures, storyNamed } from '../content/stories'
import type { Person } from '../foundation/people'
import type { Context } from '../graphql/context'
import { page, refused } from '../graphql/answers'
import { leave } from '../play-host/play'
import { banners } from './banners'
import { carousels } from './carousels'
import { changeVisibility, destroy, duplicate, forOwner, restore, trash } from './ownChanges'
import { search } from './search'
import type { SearchInput } from './search'

const DAY = 86_400_000
/**
 * Lengths in days; a name that is not listed means no limit.
 */
const intervals: Record<string, number> = { day: 1, week: 7, month: 30 }

function recentlyPlayed({ interval, limit }: { interval?: string; limit?: number }, person: Person) {
  // "week" gives now minus 604,800,000 ms. Without a known interval this is -Infinity, which any
  // valid date exceeds.
  const since = Date.now() - (intervals[interval ?? 'all'] ?? Infinity) * DAY
  // In a shared adventure each person has a time of their own; editedAt steps in when the player
  // has none.
  const playedAt = ({ players, editedAt }: Adventure) =>
    players.find(({ userId }) => userId === person.id)?.playedAt ?? editedAt
  // Times are compared as text, latest first, which works while they share one ISO format.
  const played = adventures
    .all()
    .filter((story) => plays(person, story) && !story.deletedAt && Date.parse(playedAt(story)) > since)
    .sort((one, other) => playedAt(other).localeCompare(playedAt(one)))
  return page(played, { limit: limit ?? 10 })
}

/**
 * A missing input counts as an empty one and brings the popular scenarios.
 */
const searching = (_: unknown, { input }: { input?: SearchInput }, { person }: Context) =>
  search(input ?? {}, person)

/** Notes whether the person wants to see less like this scenario. */
const prefers =
  (isDisliked: boolean) =>
  (_: unknown, { input }: { input: { contentPublicId?: string } }, { person }: Context) => {
    const scenario = storyNamed(input.contentPublicId)
    if (scenario?.contentType !== 'scenario') return refused('There is no such scenario')
    // Removed first in both cases, so disliking twice leaves the id in the list once.
    scenario.dislikedBy = scenario.dislikedBy.filter((id) => id !== person.id)
    if (isDisliked) scenario.dislikedBy.push(person.id)
    return { code: '200', success: true, message: 'Noted' }
  }

/**
 * The four searches share one function and differ in name alone, so the caching their names speak
 * of is not done here.
 */
export const resolvers = {
  Query: {
    searchNoCache: searching,
    searchMinuteCache: searching,
    searchHourCache: searching,
    searchDayCache: searching,
    carousels: () => carousels.all(),
    banners: () => banners.all(),
    recentlyPlayed: (_: unknown, given: { interval?: string; limit?: number }, { person }: Context) =>
      recentlyPlayed(given, person),
  },
  Mutation: {
    saveContent: (_: unknown, { input }: { input: ContentResponse }, { person }: Context) =>
      save(input, person),
    setContentPreference: prefers(true),
    removeContentPreference: prefers(false),
    adventureVisibility: forOwner('adventure', changeVisibility),
    scenarioVisibility: forOwner('scenario', changeVisibility),
    deleteAdventure: forOwner('adventure', trash),
    deleteScenario: forOwner('scenario', trash),
    destroyAdventure: forOwner('adventure', destroy),
    destroyScenario: forOwner('scenario', destroy),
    restoreAdventure: forOwner('adventure', restore),
    restoreScenario: forOwner('scenario', restore),
    duplicateAdventure: forOwner('adventure', duplicate),
    duplicateScenario: forOwner('scenario', duplicate),
    leaveMultiplayerAdventure: (_: unknown, { shortId }: { shortId: string }, { person }: Context) => {
      const adventure = adventureAt(shortId)
      // Looks at the list of players itself rather than at plays(), so that a person who has
      // already left gets past this check.
      if (!adventure?.players.some(({ userId }) => userId === person.id))
        return refused("You don't play in this adventure")
      // The owner is turned away before anything changes.
      if (owns(person, adventure)) return refused("You can't leave a game of your own")
      // Who has left and missed the answer may say so again.
      if (plays(person, adventure)) leave(adventure, person)
      return { success: true, message: 'You left the adventure', adventure }
    },
  },
}
