import { seededRandom } from '../../random'
import type { Random } from '../../random'
import { listOf, lower, pronounsOf, sentence, sentencesOf } from './english'
import type { Pronouns } from './english'
import { readAction } from './action'
import { readStory, tell, withoutInputs } from './happenings'
import { placeIn, wayIn } from './naming'
import { passage, passagesUnder } from './passages'
import { linesOf } from './request'
import type { Request } from './request'

const times = ['dawn', 'morning', 'noon', 'afternoon', 'evening', 'night', 'midnight']

export interface Actor extends Pronouns {
  name: string
}

export interface Bystander {
  name: string
  status: string
  personality: string[]
  info: string
  secret: string
  relationship: string
}

interface Place {
  name: string
  info: string
  secret: string
}

/** What the storyteller knows when it begins to tell a turn. */
export interface Scene {
  players: Actor[]
  /** Players who lie on the ground. */
  fallen: string[]
  people: Bystander[]
  region: Place
  place: Place
  /** Where in the place they are: a part of the town, or the place itself. */
  spot: string
  /** What the characters may have heard: lore, places, people. */
  knowledge: string[]
  /** What each player carries, by name. */
  belongings: Record<string, string[]>
  timeOfDay: string
  plan: string
  /** The last turns, word for word. */
  recent: string
  /** The story so far, so that nothing is told twice. */
  told: string
  /** Counts on with the story. */
  turn: number
  paragraphs: { min: number; max: number }
}

const secretMark = 'Secret. NPC will be slow to reveal this info: '

export function readScene(request: Request): Scene {
  const state = request.state<{
    partyMembers: string
    timeOfDay: string
    storytellerPlan: string
    players: { characterName: string; statusEffects?: string }[]
  }>()
  const [whereabouts = ''] = request.messages.filter((text) => text.startsWith('Current Region: '))
  const [region = '', location = ''] = whereabouts.split('\n\nCurrent Location: ')
  const place = readPlace(location)
  const recent = withoutInputs(request.after('Recent Story:'))
  const told = [request.after('Past Story Summary:'), recent].join('\n')
  const [, min = '2', max = '2'] = /between (\d+) and (\d+)/.exec(request.after('Style: ')) ?? []
  return {
    players: readPlayers(state.partyMembers ?? '', state.players ?? []),
    fallen: (state.players ?? [])
      .filter(({ statusEffects = '' }) => /unconscious|dead/.test(statusEffects))
      .map(({ characterName }) => characterName),
    people: readPeople(request),
    region: readPlace(region.replace('Current Region: ', '')),
    place,
    spot: spotIn(place, told),
    knowledge: request.after('Story Context').split('Context entries:\n')[1]?.split('\n') ?? [],
    belongings: readBelongings(request.messages.find((text) => text.startsWith('[Player inventories')) ?? ''),
    timeOfDay: state.timeOfDay ?? '',
    plan: state.storytellerPlan ?? '',
    recent,
    told,
    // Not every game begins with the same turn.
    turn:
      linesOf(request.after('Past Story Summary:')).length +
      seededRandom((state.partyMembers ?? '').split(',')[0]).whole(0, 99),
    paragraphs: { min: Number(min), max: Number(max) },
  }
}

function readPlayers(members: string, acting: { characterName: string }[]): Actor[] {
  const genders = new Map(
    [...members.matchAll(/([^,]+?) \(([^)]*)\)/g)].map(([, name, gender]) => [name.trim(), gender]),
  )
  const names = new Set([...acting.map(({ characterName }) => characterName), ...genders.keys()])
  return [...names].map((name) => ({ name, ...pronounsOf(genders.get(name), name) }))
}

function readPeople(request: Request): Bystander[] {
  const [, list = '[]'] = (request.messages.find((text) => text.startsWith('Nearby NPCs:')) ?? '').split(
    'Nearby NPCs:\n',
  )
  const people = JSON.parse(list) as Record<string, unknown>[]
  return people.map((person) => ({
    name: String(person.name ?? '').replace('Secret: ', ''),
    status: String(person.status ?? ''),
    personality: Array.isArray(person.personality) ? person.personality.map(String) : [],
    info: String(person.basicInfo ?? '').replace(secretMark, ''),
    secret: String(person.hiddenInfo ?? '').replace(secretMark, ''),
    relationship: String(person.relationshipToPlayer ?? ''),
  }))
}

/** The name stands on the first line, what everybody sees on the next, and what is hidden after that. */
function readPlace(text: string): Place {
  const [open, secret = ''] = text.split(/\(Secret\. Be slow to reveal this info\.\) |Hidden Info: \(/)
  const [name = '', ...info] = open.trim().split('\n')
  return { name, info: info.join(' '), secret: secret.replace(/\)$/, '') }
}

function readBelongings(text: string) {
  const owners = text.matchAll(/([^;:[\]]+?) has the following items: ([^;]*)/g)
  return Object.fromEntries(
    [...owners].map(([, owner, items]) => [
      owner.replace(/^.*\): /, '').trim(),
      [...items.matchAll(/([^,]+?) \(\d+\)/g)].map(([, item]) => item.trim()),
    ]),
  )
}

const isTold = (scene: Scene, text: string) => scene.told.includes(text.slice(0, 45))

/** The parts of a town. */
export function areasOf({ secret }: Pick<Place, 'secret'>) {
  const [, layout = '[]'] = /^Layout: (\[.*\])$/m.exec(secret) ?? []
  return JSON.parse(layout) as { name: string; description: string }[]
}

const sorts =
  /\b(inn|tavern|chapel|church|market|gate|wall|tower|kitchen|cellar|gardens?|storehouse|hall|quay|square)\b/i

/** The last part of the town that was reached; travellers arrive in the first. In the country the place has to do. */
export function spotIn(place: Place, told: string) {
  const areas = areasOf(place).map(({ name }) => name)
  const arrivals = passagesUnder('arrival').map((text) => text.split('{place}')[0] + place.name)
  const arrival = Math.max(...arrivals.map((text) => told.lastIndexOf(text)))
  const reached = readStory('moves', told.slice(Math.max(0, arrival))).flatMap(({ area = '' }) =>
    areas.filter((name) => name.toLowerCase() === area.toLowerCase()),
  )
  return reached.pop() ?? areas[0] ?? (place.info ? place.name : 'the side of the road')
}

/** The part of town that the words lead to, or say the sort of: "the inn". */
export function areaNamed(text: string, { place }: Pick<Scene, 'place'>) {
  const areas = areasOf(place)
  const names = areas.map(({ name }) => name)
  const way = wayIn(text, names)
  const named = placeIn(way, names)
  const [sort] = sorts.exec(way) ?? []
  return (
    areas.find(({ name }) => name === named) ??
    areas.find(
      ({ name, description }) =>
        sort && new RegExp(`\\b${sort}\\b`, 'i').test(`${name} ${description.split('.')[0]}`),
    )
  )
}

/** Sentences, each with those after it that only make sense with it. */
const thoughtsOf = (text: string) =>
  sentencesOf(text).reduce<string[]>(
    (thoughts, part) =>
      thoughts.length > 0 &&
      /^(It|He|She|They|This|That|These|Those|Most|All|None|Some|Nobody|Number)\b/.test(part)
        ? [...thoughts.slice(0, -1), `${thoughts[thoughts.length - 1]} ${part}`]
        : [...thoughts, part],
    [],
  )

/** What there is to see: in a town its streets and rooms, then what is said of the place. */
function sightsOf({ place, spot }: Scene) {
  const areas = areasOf(place)
  // How a place looks is told on arrival.
  const look = sentencesOf(place.info).slice(0, 2).join(' ')
  // Whoever doesn't know where they stand can't be shown round.
  const isKnown = areas.some(({ name }) => name === spot)
  const others = isKnown ? areas.filter(({ name }) => name !== spot) : []
  return [
    ...others.map(
      ({ name, description }) => `There is ${name.replace(/^The /, 'the ')}: ${lower(sentence(description))}`,
    ),
    ...thoughtsOf(place.info).filter((thought) => !look.includes(thought.slice(0, 30))),
  ]
}

/** What there is to find out. */
function secretsOf({ secret }: Place) {
  const [, history = ''] = /^History: (.*)$/m.exec(secret) ?? []
  return thoughtsOf(history || secret)
}

/** What is written or said here about most of what the words name. */
function loreAbout(scene: Scene, words: string) {
  const isLore = (text: string) => text && !/^.{3,40}?( - | \(Region: )/.test(text) && !isTold(scene, text)
  return closest(scene.knowledge.filter(isLore), words, 2)
}

/**
 * Something about what the words name, or about the place, that hasn't been told yet; else something that happens
 * there.
 */
export function detailOf(scene: Scene, random: Random, words = '') {
  const fresh = sightsOf(scene).filter((sight) => !isTold(scene, sight))
  const isAtThing =
    ['look', 'move', 'open', 'climb', 'light'].includes(readAction(words).kind) && !/\bfor\b/.test(words)
  const thing = isAtThing ? thingIn(words) : ''
  return (
    closest(fresh, words, 1) ??
    closest(
      secretsOf(scene.place).filter((secret) => !isTold(scene, secret)),
      words,
      1,
    ) ??
    loreAbout(scene, words) ??
    (thing ? passage(['detail of a thing'], random, { thing: () => thing }, scene.told) : undefined) ??
    strangerIn(scene) ??
    fresh[0] ??
    eventIn(scene, random)
  )
}

/** Somebody who hasn't been spoken of yet, as anybody would describe them. */
function strangerIn({ people, told }: Scene) {
  const stranger = people.find(({ name, info, status }) => info && !status && !told.includes(name))
  if (!stranger) return undefined
  const [look] = sentencesOf(stranger.info)
  // "Keeps the well." and "A guard with one eye."
  const isDeed = /^[A-Z][a-z]+[^s]s (the|an?|his|her|its|their|\w+self)\b/.test(look)
  return `There is ${stranger.name}, ${isDeed ? 'who ' : ''}${lower(look)}`
}

/** "the old mill" of "look at the old mill"; empty when nothing is named that one could walk round. */
function thingIn(words: string) {
  const [, thing = ''] =
    /^(?:(?:to|into|towards) )?(?:the|my|his|her|their|this|that|those|these) ([a-z][a-z' -]{2,30})$/.exec(
      readAction(words).object,
    ) ?? []
  return /\b(pockets?|face|hands?|eyes|air|ground|floor|water|sky|sea|view|stars?|weather|people|persons?|m[ae]n|wom[ae]n|boy|girl|child|children|crowd|guards?|clerks?|sailors?|soldiers?|diggers?|singers?|shepherds?|room|town|place|area|way|thing|who|what|sounds?|noises?|voices?|\w+ing)\b/.test(
    thing,
  )
    ? ''
    : thing
}

/** What people would say who are asked what is going on here. */
export const newsOf = (scene: Scene) =>
  [...thoughtsOf(scene.place.info).slice(1), ...secretsOf(scene.place)].find((text) => !isTold(scene, text))

/** A piece of what is hidden here; when all is known, what anybody can see. */
export function secretOf(scene: Scene, random: Random, words = '') {
  const [next] = secretsOf(scene.place).filter((secret) => !isTold(scene, secret))
  return loreAbout(scene, words) ?? next ?? detailOf(scene, random, words)
}

/** Whether a place has people about at any time, from what is said of it. */
export const isPeopled = (info: string) =>
  /\b(town|village|city|streets?|markets?|harbour|inn|houses?|huts?|cottages?|hall|farms?|abbey|lighthouse|port|castle|camp|building|ferry)\b/i.test(
    info,
  )

/** Also where nobody lives, but several are. */
export const isAmongPeople = ({ place, people }: Scene) =>
  isPeopled(place.info) || people.filter(({ info, status }) => info && status !== 'dead').length > 1

export function eventIn(scene: Scene, random: Random) {
  const [actor] = scene.players
  const { place } = scene
  // Streets and windows are for towns.
  const heading = areasOf(place).length > 0 ? 'event' : 'event among people'
  return passage(
    [isAmongPeople(scene) ? heading : 'wilderness event'],
    random,
    { who: () => actor?.name ?? 'somebody', him: () => actor?.him ?? 'them' },
    scene.told,
    scene.turn,
  )
}

/** Time moves on by so many parts of the day. */
export const tellHour = ({ timeOfDay }: Scene, steps: number, random: Random) =>
  tell('turns', { time: times[(times.indexOf(timeOfDay) + steps) % times.length] }, random)

export const everybody = ({ players }: Scene) => listOf(players.map(({ name }) => name)) || 'They'

/** Words that any question may hold. */
const idle = new Set(
  'about again answer call explain persuade promise reply shout speak talk tell whisper anybody before being could does from have here know like look looks much more myself need over says show some somebody something tell than that their them then there they think this time want were what when where which with would your under beside behind above below inside outside around through after along one two three four five six seven eight nine ten hundred thousand'.split(
    ' ',
  ),
)

const wordsOf = (text: string) =>
  (text.toLowerCase().match(/\p{L}{4,}/gu) ?? []).filter((word) => !idle.has(word))

/** "knocks" and "knocking" are about the same. */
const stemsOf = (text: string) =>
  new Set(wordsOf(text).map((word) => word.replace(/(?<=\p{L}{4})(ing|ed|es|s)$/u, '').slice(0, 6)))

export const countWords = (text: string) => new Set(wordsOf(text)).size

/** How much of what was asked a text speaks of. */
export function relation(text: string, words: string) {
  const spoken = stemsOf(text)
  return [...stemsOf(words)].filter((word) => spoken.has(word)).length
}

/** The text that has most to do with the words, if they have enough in common. */
function closest(texts: string[], words: string, atLeast: number): string | undefined {
  return texts
    .filter((text) => relation(text, words) >= atLeast)
    .sort((one, other) => relation(other, words) - relation(one, words))[0]
}
