/*
 * Works out the catalogue's scenarios and adventures and joins them with the ready ones from the
 * starters, drafts, days and nights. The figures of a catalogue story are drawn from a source
 * seeded with its id, so a new story leaves the draws of the others alone, while one more draw
 * inside a story shifts those after it. An adventure points to its scenario by an id that both
 * sides derive from the title with slugOf. A last pass numbers the options and counts the actions.
 */
import { ago } from '../clock'
import { firstAuthors, firstIds } from '../foundation/people'
import { lengthOf } from '../play-host/storyteller'
import { seededRandom } from '../random'
import type { Random } from '../random'
import { catalogue } from './catalogue'
import type { Character, PlayedText, ScenarioText } from './catalogue'
import { days } from './days'
import { firstDrafts } from './drafts'
import { INN, nights } from './nights'
import { adventure, coverOf, player, ratings, scenario } from './records'
import type { Adventure, Rating, Scenario, StoryCard } from './records'
import { starterAdventures, starterScenarios } from './starters'

/**
 * Apostrophes go first, so that "Mira's Inn, Closed!" becomes miras-inn-closed and not
 * mira-s-inn-closed. Titles that differ only in case or punctuation get the same slug and so the
 * same id.
 */
const slugOf = (title: string) =>
  title
    .toLowerCase()
    .replace(/['’]/g, '')
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')

const authorId = (username: string) => {
  const id = firstIds.get(username)
  if (!id) throw new Error(`The catalogue names ${username}, whom nobody knows`)
  return id
}

/** Most stories are old, many are from this month and a few from today. */
const shownFor = (random: Random) => 0.05 + random.next() ** 2.4 * 640

/** How a story has been received after so many days: most are known to few, a few to everybody. */
function reception(random: Random, days: number, appeal: number) {
  // Three draws from 0 to 1 put luck between -1.5 and 1.5, mostly near 0. With luck 0, appeal 1
  // and 38 days or more, plays are exp(5.4), rounded up to 222; luck 1 makes it 2981, and on day 0
  // the factor 2/40 leaves 12.
  const luck = random.next() + random.next() + random.next() - 1.5
  const plays = Math.ceil(Math.exp(5.4 + luck * 2.6) * appeal * Math.min(1, (days + 2) / 40))
  const voteCount = Math.round(plays * random.between(0.03, 0.12))
  return {
    plays,
    voteCount,
    saveCount: Math.round(voteCount * random.between(0.3, 0.8)),
    commentCount: Math.min(random.whole(20, 70), Math.round(voteCount * random.between(0.02, 0.2))),
  }
}

/** Whom anybody may sign in as finds a few bookmarks and votes of their own. */
const readBy = (random: Random, probability: number) =>
  ['mira', 'tobias', 'ines'].filter(() => random.chance(probability))

/**
 * The scenario's id is part of the card's, because a root and its options each get cards for the
 * same characters.
 */
const cardOf =
  (scenarioId: string) =>
  ({ name, gender, description }: Character): StoryCard => ({
    id: `${scenarioId}-${slugOf(name)}`,
    type: 'character',
    title: name,
    keys: name.replace(/^The /, ''),
    value: `${name} (${gender}): ${description}`,
    updatedAt: ago({ days: 30 }),
  })

const kinds = { creator: 'characterCreator', options: 'multipleChoice' } as const

function scenariosOf(text: ScenarioText, turn: number): Scenario[] {
  const { genre, title, description, prompt, memory, authorsNote, tags, traits, options } = text
  const id = slugOf(title)
  const random = seededRandom(id)
  const isHit = traits.includes('hit')
  // What cards show whole is talked about now; long titles had their great days before.
  const isBrief = title.length <= 18
  const days = shownFor(random) + (isBrief ? 0 : 90)
  const contentRating = ratings.find((rating) => traits.includes(rating)) as Rating
  const { plays, ...counts } = reception(random, days, (isHit ? 30 : 1) * (isBrief ? 8 : 1))
  const type = options.length ? kinds.options : traits.includes('creator') ? kinds.creator : 'simple'
  const author = { userId: authorId(text.username), genre, image: coverOf(genre, id, turn) }

  // Draws happen in the order in which the fields stand, so moving a field with a draw changes the
  // figures after it. The spreads rely on order too: image replaces the one from author, and the
  // fixed counts of INN come last to win over the drawn ones.
  const root = scenario({
    id,
    ...author,
    ...{ title, description, prompt, memory, authorsNote, type },
    tags: [...tags],
    // A few that hardly anybody has found have no cover of their own.
    image: random.chance(0.02) && plays < 100 && !tags.includes('guide') ? undefined : author.image,
    contentRating,
    ...(isHit &&
      contentRating !== 'Everyone' && {
        contentRatingLockedAt: ago({ days: days * 0.8 }),
        contentRatingLockedMessage: 'A curator has read it. Write to us if you see it otherwise.',
      }),
    curationTags: isHit ? ['staff-pick', genre] : random.chance(0.15) ? ['hidden-gem'] : [],
    publishedAt: ago({ days }),
    createdAt: ago({ days: days + random.between(0.2, 40) }),
    editedAt: ago({ days: days * random.next() ** 2 }),
    thirdPerson: traits.includes('third'),
    usesScripts: traits.includes('scripts'),
    storyCards: text.characters.map(cardOf(id)),
    savedBy: readBy(random, 0.07),
    upvotedBy: readBy(random, 0.12),
    dislikedBy: readBy(random, 0.01),
    adventuresPlayed: plays,
    ...counts,
    ...(id === INN && { adventuresPlayed: 212_418, voteCount: 14_820, saveCount: 6031, commentCount: 1000 }),
  })
  return [
    root,
    ...options.map((option, index) => {
      // This id lasts only until numbered replaces it; the story cards keep it in theirs.
      const optionId = `${id}-option-${index}`
      return scenario({
        id: optionId,
        ...{ ...author, ...option, memory, authorsNote, parentScenarioId: id },
        tags: [...tags],
        storyCards: text.characters.map(cardOf(optionId)),
      })
    }),
  ]
}

/**
 * Chapters of the first adventure played from a hit. The others draw up to 24, mostly few: 0.5
 * gives 0.25 * 24 = 6.
 */
const LONG = 41

function adventureOf(text: ScenarioText, played: PlayedText, index: number, turn: number): Adventure {
  const from = slugOf(text.title)
  const { title, description, username } = played
  const id = `${slugOf(title)}-by-${slugOf(username)}`
  const random = seededRandom(id)
  const days = shownFor(random)
  const isLong = text.traits.includes('hit') && !index
  const { voteCount, saveCount, commentCount } = reception(random, days, isLong ? 9 : 0.6)
  const userId = authorId(username)
  const friends = firstAuthors()
  const guests = random.chance(0.12) ? [random.pick(friends), random.pick(friends)] : []
  // Both guests may be the same friend, or the author, and the set drops such repeats: one to
  // three players, the author first.
  const players = [...new Set([userId, ...guests.map((guest) => guest.id)])]

  return adventure({
    id,
    ...{ title, description, userId, voteCount, saveCount, commentCount },
    genre: text.genre,
    image: coverOf(text.genre, id, turn + index + 1),
    tags: [...text.tags],
    contentRating: ratings.find((rating) => text.traits.includes(rating)) as Rating,
    scenarioId: from,
    published: true,
    publishedAt: ago({ days }),
    createdAt: ago({ days: days + random.between(0.1, 30) }),
    editedAt: ago({ days: days * random.next() ** 2 }),
    chapters: isLong ? LONG : Math.ceil(random.next() ** 2 * 24),
    players: players.map((playerId) => player(id, playerId)),
    savedBy: readBy(random, 0.07),
    upvotedBy: readBy(random, 0.12),
  })
}

/** Options go by numbers, by which players see them in order. */
const numbered = (story: Scenario, index: number) =>
  story.parentScenarioId ? { ...story, id: String(index + 1) } : story

/**
 * An option's number is its place in this whole list, counted from 1: the five under
 * first-quick-start follow two other scenarios and become 3 to 7. Whatever is put in front of an
 * option moves its id, while roots keep theirs, so that parentScenarioId still finds them.
 */
export const firstScenarios = () =>
  [...starterScenarios(), ...catalogue().flatMap(scenariosOf), ...firstDrafts().scenarios, ...days()].map(
    numbered,
  )

export const firstAdventures = () =>
  [
    ...starterAdventures(),
    ...catalogue().flatMap((text, turn) =>
      text.played.map((played, index) => adventureOf(text, played, index, turn)),
    ),
    ...firstDrafts().adventures,
    ...nights(),
  ].map((story) => ({ ...story, actionCount: lengthOf(story) }))
