/*
 * Writes the title, entry and trigger keys of a story card from sentence templates, without
 * calling a model. The templates are read once, when the module loads, and grouped by heading,
 * such as "location names". `writeCard` picks among them by the card's type, fills their slots
 * from the story's text and its other characters, and returns a new object. Neither the card nor
 * the story is changed, so storing the result is up to the caller.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Story, StoryCard } from '../content/records'
import type { Person } from '../foundation/people'
import { settingIn } from '../pages/storyteller/setting'
import { seededRandom } from '../random'
import type { Random } from '../random'
import { newId } from '../table'
import { worded } from '../wording'

export interface Wishes {
  instructions: string
  storyInformation: string
  includeStorySummary: boolean
}

const kinds = ['character', 'class', 'race', 'location', 'faction']

/** The lines of entries.txt under each of their headings. */
const lines = new Map(
  readFileSync(join(__dirname, 'entries.txt'), 'utf8')
    .split(/^== /m)
    .slice(1)
    .map((section) => {
      // The first line of a section is its heading; blank lines are dropped, so they may be used
      // freely between sentences.
      const [heading, ...sentences] = section.split('\n').filter(Boolean)
      return [heading, sentences] as const
    }),
)

/**
 * Only scenarios have a prompt to add. A missing part becomes an empty line, because `join` writes
 * nothing for undefined or null.
 */
function textOf(story: Story, { storyInformation, includeStorySummary }: Wishes) {
  const summary = includeStorySummary ? story.details.storySummary : ''
  const prompt = story.contentType === 'scenario' ? story.prompt : ''
  return [storyInformation, summary, prompt, story.memory, story.description].join('\n')
}

/** Some of the sentences, in their order. */
function some(sentences: string[], count: number, random: Random) {
  // Works on a copy, since the arrays in `lines` are shared by all later calls. Removing at
  // random, instead of picking, keeps the order: five sentences with a count of 2 lose three. A
  // shorter list is returned whole.
  const left = [...sentences]
  while (left.length > count) left.splice(random.whole(0, left.length - 1), 1)
  return left
}

function lengthFor(instructions: string) {
  if (/\b(short|brief|concise|one sentence)\b/i.test(instructions)) return 0
  return /\b(long|detail\w*|rich|elaborate)\b/i.test(instructions) ? 4 : 2
}

/** The name and entry that the AI gives a card: made of what its story tells, and different at each try. */
export function writeCard<Card extends StoryCard>(card: Card, story: Story, wishes: Wishes, person: Person) {
  // The counter within `newId` moves on at each call, so the same card gets another seed at each
  // try, yet the same run of seeds after a reset.
  const random = seededRandom(newId(`story card ${card.id}`))
  const kind = kinds.includes(card.type.toLowerCase()) ? card.type.toLowerCase() : 'other'
  const from = (part: string) => lines.get(`${kind} ${part}`) ?? []

  const title = card.title || worded(random.pick(from('names')), random)
  const { places, things } = settingIn(textOf(story, wishes))
  // Leaves out the card itself, so that a character is not named as its own friend.
  const others = story.storyCards.filter(
    ({ id, type, title: name, deletedAt }) => id !== card.id && type === 'character' && name && !deletedAt,
  )
  const slots = {
    name: title,
    place: random.pick(
      places.length ? places.slice(0, 3) : ['the old road', 'the river', 'the market square'],
    ),
    thing: random.pick(things.length ? things.slice(0, 4) : ['a sealed letter', 'the last key', 'a debt']),
    friend: others.length ? random.pick(others).title : 'somebody close to the player',
  }
  // With enough templates, an entry has one sentence for 0, four for 2 and six for 4: the closing
  // sentence is added only when there is a middle.
  const middle = lengthFor(wishes.instructions)
  const sentences = [random.pick(from('first')), ...some(from('middle'), middle, random)]
  if (middle > 0) sentences.push(random.pick(from('last')))
  const value = sentences
    .map((sentence) => capital(worded(worded(sentence, random), random, slots)))
    .join(' ')

  const logs = person.settings.storyCardsLogGenerationsInNotes === true
  return {
    ...card,
    title,
    value,
    keys: card.title && card.keys ? card.keys : triggersOf(title),
    description: logs ? [card.description, value].filter(Boolean).join('\n\n') : card.description,
  }
}

/**
 * A template may begin with a slot, and fillers such as "the river" are in lower case.
 */
const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** A story rarely calls people by their whole name. */
function triggersOf(title: string) {
  // "The Old Mill" gives "Old Mill, Old". "Maud" gives just "Maud", as the set drops the
  // repetition, and "Al Reed" stays whole because a first word of two letters is too short to be a
  // trigger.
  const name = title.replace(/^the /i, '')
  const [first] = name.split(' ')
  return [...new Set([name, first.length > 2 ? first : name])].join(', ')
}
