/*
 * Makes up the past story of an adventure from its record, scenario and genre. `plan` chooses and
 * orders the scenes, `slotsOf` settles names and words, and `tell` puts both together into steps.
 * Planning and wording each have a generator seeded with the adventure's id, so the same record
 * gives the same story, and `lengthOf` can count steps without wording them. An extra draw
 * anywhere shifts the draws after it and so changes existing stories.
 */
import type { Adventure, Scenario } from '../content/records'
import { seededRandom } from '../random'
import type { Random } from '../random'
import { worded } from '../wording'
import { scenes } from './scenes'
import type { Scene } from './scenes'
import type { Step } from './storylines'
import { surroundingsOf } from './surroundings'

interface Person {
  name: string
  gender: 'f' | 'm' | 'n'
}

/**
 * Keyed by the masculine words, which also name the ally's slots: for "f", the slot `he` reads
 * "she".
 */
const pronouns = {
  f: { he: 'she', him: 'her', his: 'her' },
  m: { he: 'he', him: 'him', his: 'his' },
  n: { he: 'it', him: 'it', his: 'its' },
}

const SCENES_PER_PICTURE = 9

/** So many different ones of a list, in any order. */
function some<Item>(random: Random, items: readonly Item[], count: number) {
  // A copy, because the lists passed in are shared and items are taken out below.
  const left = [...items]
  return Array.from({ length: Math.min(count, items.length) }, () => {
    const place = random.whole(0, left.length - 1)
    // Puts the last item in the place of the taken one, then drops the last: taking b from [a, b,
    // c, d] leaves [a, d, c]. Nothing can be taken twice.
    const [taken] = left.splice(place, 1, left[left.length - 1])
    left.pop()
    return taken
  })
}

/** Which scenes make up the story: a few threads one after another, and what happens between their parts. */
function plan({ id, genre, chapters = 0 }: Adventure): Scene[] {
  const random = seededRandom(`scenes of ${id}`)
  const { threads, byKind } = scenes()
  // Under 6 chapters no thread, up to 19 one, up to 35 two, from 36 three.
  const followed = some(random, threads, chapters < 6 ? 0 : chapters < 20 ? 1 : chapters < 36 ? 2 : 3)
  // Each thread gets an equal share of the span from 0 to 1. With two threads, part 3 of the
  // second stands at (1 + 3 / 5.5) / 2, about 0.77. Dividing by 5.5 keeps part 5 short of the next
  // thread's share.
  const parts = followed.flatMap((thread, index) =>
    thread.map((scene) => ({ scene, place: (index + scene.part / 5.5) / followed.length })),
  )

  // Of 10 chapters left, 2 come from the genre's scenes and 8 from those that fit anywhere, which
  // also make up for a genre with too few.
  const left = Math.max(0, chapters - parts.length)
  const own = some(random, byKind[surroundingsOf(genre).scenes], Math.ceil(left / 5))
  const between = [...own, ...some(random, byKind.any, left - own.length)]

  // Scenes written for this adventure come first and are not counted in `chapters`. For the others
  // the place is drawn once, before sorting: part 2 lands above 0.25 and at most at 0.5.
  return [
    ...(byKind[id] ?? []),
    ...[...parts, ...between.map((scene) => ({ scene, place: (scene.part - random.next()) / 4 }))]
      .sort((one, other) => one.place - other.place)
      .map(({ scene }) => scene),
  ]
}

/**
 * Chapters count from 0, so pictures follow chapters 8, 17, 26 and so on.
 */
const isPictured = (chapter: number) => chapter % SCENES_PER_PICTURE === SCENES_PER_PICTURE - 1

/** How many steps `tell` will answer, without the work of telling. */
export const lengthOf = (adventure: Adventure) =>
  adventure.chapters === undefined
    ? 0
    : plan(adventure).reduce(
        (sum, { steps }, chapter) => sum + steps.length + (isPictured(chapter) ? 1 : 0),
        1,
      )

/** The people of a scenario, as its cards name them: "Maud (f): the landlady". */
function castOf(scenario: Scenario | undefined, genre: string, random: Random): [Person, Person] {
  const named = (scenario?.storyCards ?? []).flatMap(({ title, value }) => {
    const [, gender] = /\(([fmn])\):/.exec(value) ?? []
    return gender ? [{ name: title, gender: gender as Person['gender'] }] : []
  })
  // Drawn even when the cards name enough people, so the number of draws before the wording stays
  // the same. With one person named, the first stranger becomes the foe.
  const strangers = some(random, surroundingsOf(genre).strangers, 2).map(([name, gender]) => ({
    name,
    gender,
  }))
  const [ally, foe] = [...named, ...strangers]
  return [ally, foe]
}

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

function slotsOf(adventure: Adventure, scenario: Scenario | undefined, random: Random) {
  const [ally, foe] = castOf(scenario, adventure.genre, random)
  const { he, him, his } = pronouns[ally.gender]
  const foes = pronouns[foe.gender]
  const { light, door, road, inn, food, tool, weather } = surroundingsOf(adventure.genre)
  return {
    ...{ light, door, road, inn, food, tool, weather },
    ...{ ally: ally.name, he, him, his, He: capital(he), His: capital(his) },
    ...{ foe: foe.name, fhe: foes.he, fhim: foes.him, fhis: foes.his, fHe: capital(foes.he) },
  }
}

/**
 * Needs a key for each word in the pattern of `inputText`, or "undefined" ends up in the story.
 */
const toYou: Record<string, string> = {
  I: 'you',
  "I'm": "you're",
  "I've": "you've",
  "I'd": "you'd",
  me: 'you',
  my: 'your',
  mine: 'yours',
  myself: 'yourself',
}

const withStop = (text: string) => (/[.!?…]$/.test(text) ? text : `${text}.`)

/** What the player typed, in the form in which it stands in the story. */
export function inputText(type: 'do' | 'say', text: string) {
  if (type === 'say') return `> You say "${withStop(text)}"`
  const told = text.replace(/\b(I'm|I've|I'd|I|me|my|mine|myself)\b/g, (word) => toYou[word])
  return `> You ${withStop(told.replace(/^you /i, ''))}`
}

/** The whole story of an adventure that was played before the service started. */
export function tell(adventure: Adventure, scenario?: Scenario): Step[] {
  const random = seededRandom(`story of ${adventure.id}`)
  const slots = slotsOf(adventure, scenario, random)
  const { sights } = surroundingsOf(adventure.genre)
  // Lowers the article of a name in mid-sentence: "to The Hook" becomes "to the Hook", while a
  // "The" after a full stop stays.
  const told = (text: string) =>
    worded(text, random, slots).replace(/(?<=[\p{Ll},;:] )The (?=\p{Lu})/gu, 'the ')

  // An empty prompt also gives way to the description. This is the one step that `lengthOf` starts
  // counting from.
  const opening = scenario?.prompt || adventure.description
  return [
    { type: 'story', text: opening },
    ...plan(adventure).flatMap(({ steps }, chapter): Step[] => [
      ...steps.map(({ type, text }) => ({
        type,
        text: type === 'do' || type === 'say' ? inputText(type, told(text)) : told(text),
      })),
      ...(isPictured(chapter)
        ? [
            {
              type: 'see' as const,
              text: '',
              imageUrl: `${adventure.image}-${chapter}/public`,
              imageText: sights[Math.floor(chapter / SCENES_PER_PICTURE) % sights.length],
            },
          ]
        : []),
    ]),
  ]
}
