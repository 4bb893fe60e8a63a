/*
 * Holds what owners can do to their stories: publish, hide, trash, restore, delete for good and
 * copy. forOwner wraps each change into a resolver that finds the story, checks the owner and
 * turns the outcome into an answer, so the changes themselves check no ownership. They alter the
 * stored story in place. A story has to pass through trash before destroy accepts it.
 */
import { now } from '../clock'
import { isRegistered, owns } from '../content/rights'
import { player, shortIdOf } from '../content/records'
import {
  adventureAt,
  adventures,
  destroyedStories,
  removeStory,
  scenarioAt,
  scenarios,
} from '../content/stories'
import type { Scenario, Story } from '../content/records'
import type { Person } from '../foundation/people'
import type { Context } from '../graphql/context'
import { refused } from '../graphql/answers'
import { copyStory } from '../play-host/storylines'
import { choicesOf, wholeTreeOf } from '../options/tree'
import { newId, newNumber } from '../table'

interface Given {
  shortId?: string
  visibility?: string
}

/** Answers the changed story, or why it stays as it is. */
type Change = (story: Story, given: Given, person: Person) => Story | string

/**
 * Keyed by contentType, so one wrapper serves both kinds.
 */
const at = { adventure: adventureAt, scenario: scenarioAt }

const destroyedAt = (shortId?: string) => destroyedStories.find((story) => story.shortId === shortId)

/** A mutation that only the owner of the story may ask for. */
export const forOwner =
  (kind: Story['contentType'], change: Change) =>
  (_: unknown, given: Given, { person }: Context) => {
    // Only destroy also looks among the destroyed stories, so a repeated request can still find
    // its story. A missing story and somebody else's get the same refusal, which does not tell
    // whether the story exists.
    const story = at[kind](given.shortId) ?? (change === destroy ? destroyedAt(given.shortId) : undefined)
    if (!story || !owns(person, story)) return refused(`This ${kind} isn't yours`)
    const result = change(story, given, person)
    // A string is a refusal, anything else the story, returned under "adventure" or "scenario".
    return typeof result === 'string' ? refused(result) : { success: true, message: 'Done', [kind]: result }
  }

export const changeVisibility: Change = (story, { visibility = '' }, person) => {
  // An omitted visibility has become "" and is refused here too.
  if (!['public', 'unlisted', 'private'].includes(visibility)) return `There is no visibility "${visibility}"`
  if (story.blockedAt) return 'Moderation has blocked this story'
  if (visibility === 'public' && !(story.title && story.description))
    return 'It needs a title and a description'
  if (visibility === 'public' && !isRegistered(person)) return 'Create an account to publish'
  // Private is neither flag: both end up false.
  story.published = visibility === 'public'
  story.unlisted = visibility === 'unlisted'
  // Keeps the first date, so hiding and publishing again does not make a story new.
  if (story.published) story.publishedAt ??= now()
  return story
}

export const trash: Change = (story) => {
  // A second call keeps the time of the first.
  story.deletedAt ??= now()
  return story
}

export const restore: Change = (story) => {
  story.deletedAt = undefined
  return story
}

export const destroy: Change = (story) => {
  if (!story.deletedAt) return 'Only what is in the trash can be deleted for good'
  // A scenario takes its tree of options with it.
  for (const lost of story.contentType === 'scenario' ? wholeTreeOf(story) : [story]) removeStory(lost)
  return story
}

/** What a copy has in common with nobody: nobody has seen it yet. */
function unseen(person: Person, { storyCards }: Story) {
  const id = newId('copy')
  return {
    id,
    publicId: `public-${id}`,
    shortId: shortIdOf(id),
    userId: person.id,
    published: false,
    unlisted: false,
    publishedAt: undefined,
    createdAt: now(),
    editedAt: now(),
    voteCount: 0,
    saveCount: 0,
    commentCount: 0,
    upvotedBy: [],
    savedBy: [],
    storyCards: storyCards.map((card) => ({ ...card, id: newId('card') })),
  }
}

function copyScenario(scenario: Scenario, person: Person, changes: Partial<Scenario>): Scenario {
  // Later spreads win: unseen() resets the cloned counters and ids, and changes may replace even
  // those, as an option's id does.
  const copy = scenarios.add({
    ...structuredClone(scenario),
    ...unseen(person, scenario),
    adventuresPlayed: 0,
    dislikedBy: [],
    ...changes,
  })
  // Runs after the copy is stored, because the options need its id as their parent; the recursion
  // then carries deeper levels along.
  for (const option of choicesOf(scenario)) {
    copyScenario(option, person, { id: newNumber(), parentScenarioId: copy.id })
  }
  return copy
}

export const duplicate: Change = (story, _, person) => {
  // An empty title stays empty instead of becoming " (copy)".
  const title = story.title && `${story.title} (copy)`
  if (story.contentType === 'scenario') return copyScenario(story, person, { title })
  const fresh = unseen(person, story)
  // The copy drops the join code and starts with the copying person as its sole player.
  const copy = adventures.add({
    ...structuredClone(story),
    ...fresh,
    title,
    joinCode: undefined,
    players: [player(fresh.id, person.id, undefined, now())],
  })
  copyStory(story, copy)
  return copy
}
