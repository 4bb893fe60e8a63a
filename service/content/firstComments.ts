/*
 * Writes the comments that stories start out with, as many for each as its `commentCount` says.
 * Exchanges are read from text files, narrowed to those whose placeholders the story can fill,
 * then given times, authors and each author's way of typing. The generator is seeded with the
 * story's id, so the wording doesn't depend on other stories, while the times stretch with the
 * present moment.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { firstAuthors, people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { seededRandom } from '../random'
import type { Random } from '../random'
import { worded } from '../wording'
import type { Comment } from './comments'
import { INN } from './nights'
import type { Story } from './records'
import { allStories, scenarios } from './stories'

/** What people say one after another: a remark, and perhaps an answer to it. */
const exchangesIn = (file: string) =>
  readFileSync(join(__dirname, 'remarks', file), 'utf8')
    .trimEnd()
    .split(/\n(?! {2})/)
    .map((exchange) => exchange.split('\n').map((remark) => remark.trim()))

const shouts = new Set(['FISHSTICK9000'])
const mumbles = new Set([
  'BoxOfFrogs',
  'lumen',
  'papercrane_77',
  'theo_writes_badly',
  'xX_ashfall_Xx',
  'noodle_dog',
])

/**
 * Capitals win over lower case. Mumblers also lose one full stop at the very end, so "Nice one."
 * becomes "nice one".
 */
function inVoice({ username = '' }: Person, text: string) {
  if (shouts.has(username)) return text.toUpperCase()
  return mumbles.has(username) ? text.toLowerCase().replace(/\.$/, '') : text
}

/**
 * An adventure borrows the cards of its scenario. The first two cards give `ally` and `foe`, and
 * either is undefined where there are too few cards.
 */
function namesIn(story: Story) {
  const cards =
    story.contentType === 'scenario' ? story.storyCards : scenarios.get(story.scenarioId)?.storyCards
  const [ally, foe] = (cards ?? []).map(({ title }) => title)
  return { title: story.title, ally, foe }
}

/**
 * A remark with {foe} is turned down for a story that has no second card. {night} passes because
 * its number is put in later.
 */
const fits = (remark: string, names: Record<string, string | undefined>) =>
  [...remark.matchAll(/\{(\w+)\}/g)].every(([, name]) => name === 'night' || names[name])

/**
 * As many remarks as were counted, oldest first. Where there aren't enough of them, the oldest say two
 * things at once.
 */
function remarksOn(story: Story, exchanges: string[][], random: Random) {
  const names = namesIn(story) as Record<string, string>
  const known = exchanges.filter((exchange) => exchange.every((remark) => fits(remark, names)))
  const said = (remark: string) => worded(remark, random, names)
  const single = new Set<string>()
  const double = new Set<string>()

  // An exchange goes in whole or not at all, so that no answer lacks its remark. After twice as
  // many tries as comments wanted, two openings are joined instead. The loop ends once there are
  // enough different texts, so the files must offer that many.
  for (let tries = 0; single.size + double.size < story.commentCount; tries++) {
    const exchange = random.pick(known)
    if (tries < story.commentCount * 2) for (const remark of exchange) single.add(said(remark))
    else double.add(`${said(exchange[0])}\n\n${said(random.pick(known)[0])}`)
  }
  // A last exchange can overshoot: 6 texts for 5 comments lose the oldest. {night} gets its number
  // after the sets have dropped repeats, so a remark can't count twice by its number alone.
  return [...double, ...single]
    .slice(-story.commentCount)
    .map((text) => text.replace(/\{night\}/g, () => String(random.whole(2, 120))))
}

export function firstComments(): Comment[] {
  const readers = [...firstAuthors(), ...['mira', 'tobias', 'ines'].map((id) => people.get(id)!)]
  const anywhere = exchangesIn('any.txt')
  const atTheInn = [...anywhere, ...exchangesIn('inn.txt')]

  return allStories().flatMap((story) => {
    if (!story.commentCount) return []
    const random = seededRandom(`comments on ${story.id}`)
    const start = Date.parse(story.publishedAt ?? story.createdAt)
    const remarks = remarksOn(story, story.id === INN ? atTheInn : anywhere, random)
    // The power draws comments towards publication: 0.25 becomes 0.125, which is 12.5 days into a
    // story 100 days old.
    const times = remarks.map(() => random.next() ** 1.5).sort()

    return remarks.map((remark, index): Comment => {
      const author = random.pick(readers)
      const createdAt = new Date(start + times[index] * (Date.now() - start)).toISOString()
      const id = `${story.id}-comment-${index}`
      return {
        id,
        publicId: `public-${id}`,
        contentId: story.id,
        userId: author.id,
        commentText: inVoice(author, remark),
        reviewStatus: 'approved',
        createdAt,
        updatedAt: createdAt,
        voteCount: Math.floor(random.next() ** 5 * 40),
        upvotedBy: [],
      }
    })
  })
}
