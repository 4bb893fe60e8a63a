import { isCommand } from './action'
import { capital, isCommonVerb, isNoun, isStatement } from './english'

// Whom and what a player's words name.

interface Named {
  name: string
  /** What everybody sees of them, in the words of the world. */
  info?: string
}

const filler = new Set(
  'the and some somebody that this with from one has have are his her him was who for until by their them they there into over under about other others'.split(
    ' ',
  ),
)

export const wordsIn = (text: string) =>
  (text.toLowerCase().match(/\p{L}{3,}/gu) ?? []).filter((word) => !filler.has(word))

/** "A brine crab with a shell like a barn door" is a brine crab, and no door. */
const kindOf = (info = '') => info.split(/[.,:]| (?:with|who|of|from|in|on|that|to|like) /)[0]

/** Whom a text means: by name, or by what they are. */
export function findMeant<Person extends Named>(text: string, people: Person[]) {
  const spoken = new Set(wordsIn(text).flatMap((word) => [word, word.replace(/s$/, '')]))
  const score = ({ name, info }: Person) =>
    // "bandit 2" is not just any bandit.
    (text.toLowerCase().includes(name.toLowerCase()) ? 100 : 0) +
    wordsIn(name).filter((word) => spoken.has(word)).length * 10 +
    wordsIn(kindOf(info)).filter((word) => word.length > 3 && spoken.has(word)).length
  return people
    .map((person) => ({ person, score: score(person) }))
    .filter((meant) => meant.score > 0)
    .sort((one, other) => other.score - one.score)
    .map(({ person }) => person)
}

/** "Wick" and "captain Oake", but not "Nan and the crab". */
function isNameOf(text: string, { name }: Named) {
  if (/^\s*(with|and|beside|behind|for|like|near|under|over|at|to)\b/i.test(text)) return false
  const parts = wordsIn(name)
  const words = wordsIn(text).filter((word) => !/^(hey|please|captain|mister|miss|dear|friend)$/.test(word))
  return words.length > 0 && words.every((word) => parts.includes(word))
}

/** Whom speech calls by name, before a comma or at its end: "Wick, come here!" */
const findCalled = <Person extends Named>(speech: string, people: Person[]) =>
  speech
    .split(/[,.!?]/)
    .map((part) => people.find((person) => isNameOf(part, person)))
    .find(Boolean)

/** Somebody whom nobody here knows by that name: "Wick, come here!", but not "Kneel, and pray". */
const isUnknownName = (words: string) =>
  /^[A-Z][a-z']+( [A-Z][a-z']+)*$/.test(words) &&
  !isCommand(words.split(' ')[0]) &&
  !isCommonVerb(words.split(' ')[0]) &&
  !/ly$|^(then|now|next|first|finally|okay|well|yes|no|so|hey|hello|please|sorry|thanks)$/i.test(words)

/** The name that speech begins with. */
export function nameCalled(speech: string) {
  const [, first = ''] = /^["“]?([^,.!?"“]{2,40})[,!] (?!then|and)\S/.exec(speech) ?? []
  return isUnknownName(first) ? first : undefined
}

/** What is called out to somebody or stated is speech, also without quotes: "Wick, throw a stone at the crab!" */
export function quoteSpeech(input: string, people: Named[]) {
  const text = input.trim()
  const [, first = ''] = /^([^,.!?"“]{2,40})[,!] \S/.exec(text) ?? []
  const [, last = ''] = /, ([^,.!?"“]{2,40})[.!?]*$/.exec(text) ?? []
  const isCall =
    people.some((one) => isNameOf(first, one) || isNameOf(last, one)) || nameCalled(text) !== undefined
  return !/["“]/.test(text) && (isCall || isStatement(text) || isNoun(text))
    ? `"${capital(text)}${/[.!?]$/.test(text) ? '' : '.'}"`
    : input
}

const speechIn = (text: string) =>
  [...text.matchAll(/["“]([^"”]*)["”]?/g)].map(([, speech]) => speech).join(' ')

const withoutSpeech = (text: string) => text.replace(/["“][^"”]*["”]?/g, ' ')

/** Who is spoken to. Whoever is only spoken about isn't. */
export function findListener<Person extends Named>(text: string, people: Person[]): Person | undefined {
  const [address] = withoutSpeech(text).split(
    /\b(?:that|about|if|whether|where|what|who|why|how|when|which|to (?=attack|kill|fight|help|hit|give|follow|leave))\b/i,
  )
  return findMeant(address, people)[0] ?? findCalled(speechIn(text), people)
}

/** What somebody was told to do by name: "throw a stone at the crab". */
export function orderTo(person: Named, text: string) {
  const speech = speechIn(text)
  return findCalled(speech, [person])
    ? speech
        .split(/[,.!?]/)
        .filter((part) => part.trim() && !isNameOf(part, person))
        .join(',')
        .trim()
    : ''
}

const escaped = (text: string) => text.replace(/[.?*+^$()[\]|\\]/g, '\\$&')

/** Whom a blow is meant for. Those at one's side aren't: "with Wick, attack the crab". */
export function findTargets<Person extends Named>(text: string, verb: string, people: Person[]) {
  const names = people.flatMap(({ name }) => [name, ...wordsIn(name)]).map(escaped)
  const companions = new RegExp(
    `\\b(?:with|beside|alongside|behind|near|for|help|helping|protect|protecting|save) (?:the )?(?:${names.join('|')})\\b`,
    'gi',
  )
  const from = verb ? Math.max(0, text.toLowerCase().indexOf(verb)) : 0
  return findMeant(names.length > 0 ? text.slice(from).replace(companions, ' ') : text, people)
}

/** Where one goes, without what is left behind: "leave the Dry Gull and go to the Claims Hall". */
export function wayIn(text: string, places: string[]) {
  const names = places.map((name) => escaped(name.replace(/^the /i, '')))
  return text.replace(
    new RegExp(
      `\\b(?:leave|leaving|exit|from|out of|away from|past) (?:the )?(?:${[...names, '\\w+'].join('|')})`,
      'gi',
    ),
    ' ',
  )
}

/** The place that the words name first. */
export function placeIn(text: string, places: string[]) {
  const words = text.toLowerCase()
  const placeOf = (name: string) => words.indexOf(name.toLowerCase().replace(/^the /, ''))
  return places.filter((name) => placeOf(name) >= 0).sort((one, other) => placeOf(one) - placeOf(other))[0]
}
