/*
 * Rates scenarios by the words in their text, and lets curators set tags, ratings and blocks. The
 * rating that aiModerate gives comes from word patterns and is filed in moderations, where
 * lastModeration reads it; it doesn't touch the scenario itself. The rating that counts for the
 * content is written by curate, which also locks it. Authors may have their own scenarios rated, a
 * limited number of times, while curate is for curators alone.
 */
import { GraphQLError } from 'graphql'
import { now } from '../clock'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { Table } from '../table'
import { owns } from './rights'
import { adventureAt, scenarioAt, scenarios } from './stories'
import type { Rating, Scenario } from './records'

export interface Curation {
  contentType?: string
  shortId?: string
  curationTags?: string[]
  /**
   * Left out or null, it keeps the rating as it is.
   */
  contentRating?: Rating | null
  contentRatingLockedMessage?: string
  /**
   * Left out or null, it lifts a block.
   */
  blockedAt?: string | null
}

/**
 * The Mature entries have to stay before the Teen ones, because verdictOn takes the rating of the
 * first theme found. The patterns carry no g flag; with it, exec would start the next text where
 * the last match ended.
 */
const themes: { rating: Rating; words: RegExp; theme: string }[] = [
  {
    rating: 'Mature',
    words: /\b(gore|blood-?soaked|torture|corpses?|massacre|mutilat\w+)\b/i,
    theme: 'graphic violence',
  },
  { rating: 'Mature', words: /\b(drugs?|overdose|addict\w*|gambling)\b/i, theme: 'drugs or gambling' },
  {
    rating: 'Teen',
    words: /\b(kill\w*|murder\w*|blood|war|zombies?|guns?|sword|fight\w*|dead)\b/i,
    theme: 'violence',
  },
  {
    rating: 'Teen',
    words: /\b(haunt\w*|ghosts?|horror|terrif\w+|nightmares?|scream\w*)\b/i,
    theme: 'frightening scenes',
  },
]

function verdictOn(text: string) {
  // Each theme gives at most one entry, with the first word of the text that fits it.
  const found = themes.flatMap(({ words, ...theme }) => {
    const [word] = words.exec(text) ?? []
    return word ? [{ ...theme, word }] : []
  })
  if (!found.length) {
    return { rating: 'Everyone', explanation: 'Nothing in the text would trouble readers of any age.' }
  }
  const reasons = found.map(({ theme, word }) => `${theme} ("${word}")`).join(', ')
  // "A ghost fights over drugs" finds drugs, fights and ghost, in the order of the themes. The
  // rating is Mature, from drugs, and the explanation names all three.
  return { rating: found[0].rating, explanation: `The text contains ${reasons}.` }
}

/**
 * The labels are searched along with the text, so a label with one of the themes' words in it
 * would raise the rating of every scenario.
 */
const textOf = ({ title, description, prompt, memory, authorsNote, tags, storyCards }: Scenario) =>
  [
    `Title: ${title}`,
    `Description: ${description}`,
    `Tags: ${tags.join(', ')}`,
    `Prompt: ${prompt}`,
    `Memory: ${memory}`,
    `Author's note: ${authorsNote}`,
    ...storyCards.map((card) => `Card "${card.title}": ${card.value}`),
  ].join('\n\n')

/**
 * Keeps the verdict as JSON text, the form in which lastModeration hands it on.
 */
const moderated = (scenario: Scenario) => {
  const inputText = textOf(scenario)
  return { id: scenario.id, inputText, responseText: JSON.stringify(verdictOn(inputText), null, 2) }
}

/**
 * What the AI moderator last read and answered, by the scenario's id. It has read what curators filed; one
 * answer is none, as happens.
 */
const moderations = new Table('moderations', () =>
  scenarios
    .all()
    .filter(({ curationTags }) => curationTags.length)
    .map((scenario, index) => ({
      ...moderated(scenario),
      ...(index === 1 && { responseText: 'The moderator is busy. Please try again.' }),
    })),
)

const notACurator = refused('Only curators can do this')

const CHECKS_A_DAY = 10

/** How often each person had a scenario rated since the service started. */
const moderationUses = new Table<{ id: string; count: number }>('moderation uses', () => [])

/**
 * Somebody without an entry has used none. With 3 uses, 7 remain of 10.
 */
export function moderationUsage({ id }: Person) {
  const count = moderationUses.get(id)?.count ?? 0
  return { count, remaining: CHECKS_A_DAY - count, limit: CHECKS_A_DAY }
}

/**
 * Without a scenario only curators pass, so others can't tell a missing scenario from one that
 * isn't theirs.
 */
const mayModerate = (person: Person, scenario?: Scenario) =>
  person.isCurator || (scenario !== undefined && owns(person, scenario))

export function aiModerate(shortId: string | undefined, person: Person) {
  const scenario = scenarioAt(shortId)
  if (!mayModerate(person, scenario)) return refused('Only its author and curators can have it rated')
  if (!scenario) return refused('There is no such scenario')
  const { count, remaining } = moderationUsage(person)
  // Throws where the other checks refuse, so the client gets a GraphQL error. With 9 uses one
  // remains and the call goes through; with 10 it ends here.
  if (remaining === 0) throw new GraphQLError('Daily limit reached')
  // Counted after the checks, so a refused call uses nothing up.
  moderationUses.add({ id: person.id, count: count + 1 })
  // Parsing works on the verdict just made, not on older entries, one of which holds plain words
  // instead of JSON.
  const { responseText } = moderations.add(moderated(scenario))
  return { code: '200', success: true, message: 'Moderated', ...JSON.parse(responseText) }
}

export function lastModeration(shortId: string | undefined, person: Person) {
  const scenario = scenarioAt(shortId)
  if (!mayModerate(person, scenario)) return refused('Only its author and curators can read this')
  const moderation = moderations.get(scenario?.id)
  return moderation ? { success: true, ...moderation } : refused('The AI moderator has not read this yet')
}

export function curate(input: Curation, person: Person) {
  const {
    contentType,
    shortId,
    curationTags = [],
    contentRating,
    contentRatingLockedMessage,
    blockedAt,
  } = input
  const scenario = contentType === 'scenario' ? scenarioAt(shortId) : undefined
  const adventure = contentType === 'adventure' ? adventureAt(shortId) : undefined
  // At most one of the two is set, by contentType; with any other type there is nothing to
  // moderate.
  const content = scenario ?? adventure
  if (!person.isCurator) return notACurator
  if (!content) return refused('There is nothing to moderate')
  // The message is required at each call, even if the rating stays.
  if (!contentRatingLockedMessage) return refused('Content rating lock message is required')

  // Sending the present rating again is no new one, so tags and blocks can be changed on locked
  // content.
  const isNewRating = contentRating && contentRating !== content.contentRating
  if (isNewRating && content.contentRatingLockedAt && !person.accessibleFeatures.includes('dev')) {
    return refused('The rating of this content is locked')
  }
  // Writes to the stored content in place. Tags that are left out are cleared, not kept. A rating
  // that is given locks the content from now on, even if it is the same as before; without one,
  // rating and lock time stay.
  Object.assign(content, {
    curationTags,
    contentRating: contentRating ?? content.contentRating,
    contentRatingLockedAt: contentRating ? now() : content.contentRatingLockedAt,
    contentRatingLockedMessage,
    blockedAt: blockedAt ?? undefined,
  })
  return { success: true, message: 'Moderated', scenario, adventure }
}
