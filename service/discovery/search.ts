/*
 * Finds stories by scanning the tables in memory. testsOf turns the input into a list of yes-or-no
 * checks, and search() keeps the stories that pass them all, scores the typed words, sorts and
 * cuts out a page. The first checks settle what the person may see, depending on whether the list
 * is public or one's own; the later ones can only narrow it further.
 */
import { mayRead, owns } from '../content/rights'
import { adventures, scenarios } from '../content/stories'
import type { Story } from '../content/records'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { page } from '../graphql/answers'

const MOST_RESULTS = 200
const DAY = 86_400_000

/** The schema says what each field means. */
export interface SearchInput {
  /**
   * Types joined by a dash, such as "adventure-scenario"; missing means scenarios.
   */
  contentType?: string | null
  sortOrder?: string | null
  /**
   * A number of days written as text, such as "7".
   */
  timeRange?: string | null
  thirdPerson?: boolean | null
  following?: boolean | null
  /**
   * Usernames parted by commas.
   */
  creators?: string | null
  safe?: boolean | null
  contentRatingFilters?: string[] | null
  type?: string | null
  tags?: string[] | null
  notTags?: string[] | null
  curationTags?: string[] | null
  notCurationTags?: string[] | null
  searchTerm?: string | null
  username?: string | null
  savedOnly?: boolean | null
  deletedOnly?: boolean | null
  limit?: number | null
  offset?: number | null
  minTotalPlays?: number | null
  minTotalComments?: number | null
  minTotalSaves?: number | null
  minTotalVotes?: number | null
  usesScripts?: boolean | null
  parentContentId?: string | null
  published?: boolean | null
}

type Test = (story: Story) => boolean

const playsOf = (story: Story) =>
  story.contentType === 'scenario' ? story.adventuresPlayed : story.actionCount

/**
 * Unpublished stories have no publishedAt and go by their creation.
 */
const shownSince = ({ publishedAt, createdAt }: Story) => Date.parse(publishedAt ?? createdAt)

/**
 * 10 votes, 4 saves, 3 comments and 400 plays make 40 + 12 + 6 + 20 = 78. The root keeps huge play
 * counts from drowning the rest.
 */
const popularity = (story: Story) =>
  story.voteCount * 4 + story.saveCount * 3 + story.commentCount * 2 + Math.sqrt(playsOf(story))

/** "High Fantasy", "high-fantasy" and "high_fantasy" are one tag. */
const plain = (tag: string) => tag.toLowerCase().replace(/[\s_-]+/g, '-')

const isSameName = (one: string | undefined, other: string) => one?.toLowerCase() === other.toLowerCase()

/** How well a story fits the words that were typed; 0 when one of them is nowhere in it. */
function relevance(story: Story, words: string[]) {
  const title = story.title.toLowerCase()
  const description = story.description.toLowerCase()
  const author = people.get(story.userId)?.username?.toLowerCase()
  let sum = 0
  for (const word of words) {
    // A word in title and description scores 8 + 2 = 10. If a second one is just in a tag, it adds
    // 4, for 14 in all.
    const fit =
      (title.includes(word) ? 8 : 0) +
      (story.tags.some((tag) => tag.toLowerCase().includes(word)) ? 4 : 0) +
      (author?.includes(word) ? 3 : 0) +
      (description.includes(word) ? 2 : 0)
    if (!fit) return 0
    sum += fit
  }
  // Typing the beginning of a title earns 8 more.
  return title.startsWith(words.join(' ')) ? sum + 8 : sum
}

/**
 * An unknown or missing order falls back to popularity, and so does "relevance", whose ties are
 * settled that way.
 */
const orders: Record<string, (story: Story) => number> = {
  new: shownSince,
  updated: ({ editedAt }) => Date.parse(editedAt),
  popular: popularity,
  // Popularity fades with age: 78 points count about 16.8 when new and 3.1 after seven days. The 3
  // keeps the divisor well above zero for a story published just now.
  trending: (story) => popularity(story) / (3 + (Date.now() - shownSince(story)) / DAY) ** 1.4,
}

function testsOf(input: SearchInput, person: Person): Test[] {
  // A person with an empty name must not match an input without one.
  const isOwnName = Boolean(person.username) && isSameName(person.username, input.username ?? '')
  const isOwnList = isOwnName || input.savedOnly || input.deletedOnly
  const tests: Test[] = [
    // Options stand on the page of their scenario.
    (story) => story.contentType === 'adventure' || !story.parentScenarioId,
  ]

  // Exactly one of these branches sets who may see what: trash goes before bookmarks, and
  // bookmarks before the own name.
  if (input.deletedOnly) tests.push((story) => owns(person, story) && Boolean(story.deletedAt))
  else if (input.savedOnly) {
    // Bookmarks may be other people's stories, so mayRead decides again whether they are still
    // open to this person.
    tests.push((story) => story.savedBy.includes(person.id) && !story.deletedAt && mayRead(person, story))
  } else if (isOwnName) tests.push((story) => owns(person, story) && !story.deletedAt)
  else {
    tests.push(
      ({ published, deletedAt, blockedAt, userId }) =>
        published && !deletedAt && !blockedAt && !person.blockedIds.includes(userId),
    )
    if (input.username) {
      const author = people.find(({ username }) => isSameName(username, input.username!))
      // For an unknown name the id is undefined, which equals no userId, so nothing is found.
      tests.push(({ userId }) => userId === author?.id)
    }
  }

  // In a list of one's own, "Unrated" stands for everything.
  const rated = input.contentRatingFilters
  // An empty list is still a filter and lets nothing through.
  if (rated && !(isOwnList && rated.includes('Unrated'))) {
    tests.push(({ contentRating }) => rated.includes(contentRating))
  }
  if (input.safe && !isOwnList) tests.push(({ contentRating }) => contentRating !== 'Unrated')

  const since = Date.now() - Number(input.timeRange) * DAY
  // Missing gives NaN and null gives 0; neither is above 0, so no limit is set.
  if (Number(input.timeRange) > 0) tests.push((story) => shownSince(story) > since)
  if (input.thirdPerson) {
    // For an adventure this field asks for more than one player who hasn't left.
    tests.push((story) =>
      story.contentType === 'adventure'
        ? story.players.filter(({ deletedAt }) => !deletedAt).length > 1
        : story.thirdPerson,
    )
  }
  if (input.following) tests.push(({ userId }) => person.followingIds.includes(userId))
  if (input.creators) {
    const names = input.creators.toLowerCase().split(',')
    const creators = people.all().filter(({ username }) => names.includes(username?.toLowerCase() ?? ''))
    tests.push(({ userId }) => creators.some(({ id }) => id === userId))
  }
  // Checks for a string, not for truth: "" has to count, and matches no scenario. Adventures pass
  // in any case.
  if (typeof input.type === 'string') {
    const types = input.type.split('-')
    tests.push((story) => story.contentType === 'adventure' || types.includes(story.type))
  }

  // One test for each tag, so a story must carry all the wanted ones.
  const carries = (wanted: string[], read: (story: Story) => string[]): Test[] =>
    wanted.map((tag) => (story) => read(story).some((own) => plain(own) === plain(tag)))
  const tagsOf = ({ tags }: Story) => tags
  const curationTagsOf = ({ curationTags }: Story) => curationTags
  tests.push(...carries(input.tags ?? [], tagsOf), ...carries(input.curationTags ?? [], curationTagsOf))
  // Each is negated by itself: a single unwanted tag is enough to drop a story.
  for (const unwanted of [
    ...carries(input.notTags ?? [], tagsOf),
    ...carries(input.notCurationTags ?? [], curationTagsOf),
  ]) {
    tests.push((story) => !unwanted(story))
  }

  const minima: [number | null | undefined, (story: Story) => number][] = [
    [input.minTotalPlays, playsOf],
    [input.minTotalComments, ({ commentCount }) => commentCount],
    [input.minTotalSaves, ({ saveCount }) => saveCount],
    [input.minTotalVotes, ({ voteCount }) => voteCount],
  ]
  // A minimum of 0 sets no test, like a missing one.
  for (const [least, read] of minima) if (least) tests.push((story) => read(story) >= least)

  if (input.usesScripts) tests.push((story) => story.contentType === 'scenario' && story.usesScripts)
  if (input.parentContentId) {
    tests.push((story) => story.contentType === 'adventure' && story.scenarioId === input.parentContentId)
  }
  // false is a real wish here. It does not open drafts to others, since the public branch still
  // asks for published.
  if (typeof input.published === 'boolean') tests.push(({ published }) => published === input.published)
  return tests
}

/** The stories of the catalogue that fit, as far as the person may find them. */
export function search(input: SearchInput, person: Person) {
  const contentTypes = (input.contentType ?? 'scenario').split('-')
  const stories: Story[] = [
    ...(contentTypes.includes('scenario') ? scenarios.all() : []),
    ...(contentTypes.includes('adventure') ? adventures.all() : []),
  ]
  const tests = testsOf(input, person)
  const words = (input.searchTerm ?? '').toLowerCase().split(/\s+/).filter(Boolean)
  const order = orders[input.sortOrder ?? ''] ?? popularity

  const found = stories.flatMap((story) => {
    if (!tests.every((fits) => fits(story))) return []
    // Without words each story fits equally; with words, 0 drops it.
    const fit = words.length ? relevance(story, words) : 1
    // The score ranks stories under "relevance" alone; otherwise it is levelled to 1 and the place
    // decides. The place is worked out once here, not at each comparison.
    return fit ? [{ story, fit: input.sortOrder === 'relevance' ? fit : 1, place: order(story) }] : []
  })
  found.sort((one, other) => other.fit - one.fit || other.place - one.place)
  // A limit of 500 becomes 200, a missing one 50.
  return page(found, { ...input, limit: Math.min(input.limit ?? 50, MOST_RESULTS) }).map(({ story }) => story)
}
