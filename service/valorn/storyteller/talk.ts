import type { Random } from '../../random'
import { isCommand } from './action'
import { called, capital, inSentence, sentencesOf } from './english'
import { findDead } from './ledger'
import { findMeant } from './naming'
import { passage } from './passages'
import { areaNamed, countWords, newsOf, relation } from './scene'
import type { Bystander, Scene } from './scene'

const said = (text: string, name: string) => {
  const line = text.trim().replace(/"/g, "'")
  return /[!?]$/.test(line)
    ? `"${line}" says ${inSentence(called(name))}.`
    : `"${line.replace(/\.$/, '')}," says ${inSentence(called(name))}.`
}

/** A stored text, the way people would say it: a place comes with the way to it. */
function spoken(text: string) {
  const place =
    /^(.+?) \(Region: .*?\)(?: \(Realm: .*?\))?(?: \(Direction: (.+?), Distance: (\d+)km\))?: (.*)$/.exec(
      text,
    )
  const person = /^(.{3,40}?) - (.*)$/.exec(text)
  if (place) {
    const [, name, direction, distance, info] = place
    const way =
      direction && Number(distance) > 0 ? `${distance} kilometres ${direction}.` : 'You are standing in it.'
    return `${name}? ${way} ${sentencesOf(info)[0] ?? ''}`
  }
  if (person) return `${person[1]}? ${sentencesOf(person[2])[0] ?? ''}`
  return sentencesOf(text).slice(0, 2).join(' ')
}

/** Lines that somebody is known for stand in quotes among what is noted of their manner. */
const ownLines = ({ personality }: Bystander) =>
  personality.flatMap((note) => [...note.matchAll(/"([^"]+)"/g)].map(([, line]) => line))

/** What one says without an answer, by what was said. */
const evasions: [words: RegExp, heading: string][] = [
  [/\b(reward|bounty|pay me|owe|promised)\b/i, 'answer unpromised'],
  [/\b(your|his|her|their) name\b|\bwho (are you|(s?he|they) (is|are))\b/i, 'answer name'],
  [/\b(pay|paid|price|cost|cheap|shillings?|coins?|money|how (much|many))\b/i, 'answer money'],
  [/\b(threaten|insult|mock|taunt|tease|warn|intimidate|order|command)\b/i, 'answer threat'],
  [/\b(work|jobs?|tasks?|quests?|errands?)\b/i, 'answer work'],
  [/^(ask|beg)\b.* for (?!help|advice|directions|news)/i, 'answer asked for'],
  [/\boffer to\b/i, 'answer offer'],
  [/\bthank/i, 'answer thanks'],
  [/\b(good ?bye|farewell)\b/i, 'answer farewell'],
  [/\b(call out|wave to|greet|hello|shake|introduce|good (morning|day|evening))\b/i, 'answer greeting'],
  [/\bwho\b/i, 'answer who'],
  [/\bwhere\b|\bwhich way\b/i, 'answer where'],
  [/\bwhen\b|\bwhat time\b|\bhow long\b/i, 'answer when'],
  [/\bwhy\b/i, 'answer why'],
  [/\b(can|could|will|would|may) (you|i|we|he|she|they)\b/i, 'answer will'],
]

/** What one says to news of a death, which may be no more than talk, and to an order. */
function headingFor(words: string, { people, told }: Scene) {
  if (/\b(is|are|was) (dead|killed)\b|\b(i|we)('ve| have)? (just )?killed\b/i.test(words)) {
    const dead = findDead(people, told).map((name) => ({ name }))
    return findMeant(words, dead).length > 0 ? 'answer death' : 'answer rumour'
  }
  const [, order = ''] = /^"[^",!]+[,!] (\w+)/.exec(words) ?? []
  return isCommand(order) || /^(help|stop|come|stay|let|be|do)$/i.test(order)
    ? 'answer request'
    : evasions.find(([kind]) => kind.test(words))?.[1]
}

/** What is known here about a question, the best first, as people would put it. */
export function factsAbout(question: string, { knowledge, players }: Scene) {
  return (
    knowledge
      // What the players did themselves is no news to them.
      .filter((text) => text && !players.some(({ name }) => text.includes(name)))
      .map((text) => ({ text, score: scoreOf(text, question) }))
      .filter(({ score }) => score > 0)
      .sort((one, other) => other.score - one.score)
      .map(({ text }) => spoken(text))
  )
}

/** One word in common is enough for a short question. Places and people have to be named in it. */
function scoreOf(text: string, question: string) {
  const [, name] = /^(.{3,40}?)(?: - | \(Region: )/.exec(text) ?? []
  const score = relation(text, question)
  if (score > 1) return score
  // A word in passing doesn't make it an answer.
  if (!name && relation(text.slice(0, 40), question) === 0) return 0
  return relation(name ?? text, question) > countWords(question) / 2 ? score : 0
}

function withoutName(words: string, { name }: Bystander) {
  const parts = name.toLowerCase().split(' ')
  return words
    .split(' ')
    .filter((word) => !parts.includes(word.toLowerCase()))
    .join(' ')
}

const evade = ({ name }: Bystander, heading: string, { told }: Scene, random: Random) =>
  passage([heading], random, { npc: () => capital(called(name)) }, told)

/** What everybody knows of somebody's affairs, if that is what the words are about. */
function businessOf({ info }: Bystander, words: string) {
  const [, ...affairs] = sentencesOf(info)
  const from = affairs.findIndex((part) => relation(part, words) > 0)
  return from < 0 ? '' : affairs.slice(from).join(' ')
}

const asksForNews =
  /\bwhat('s| is| has| have| are)?\b.*\b(going on|happen|wrong|matter|news|here)|\bfor news\b/i

/** What somebody answers, from all that is known here; each thing is said once. */
export function replyOf(person: Bystander, words: string, scene: Scene, random: Random) {
  const isNew = (line: string) => !scene.told.includes(line.slice(0, 30).replace(/"/g, "'"))
  // Whoever asks the right question gets to the bottom of it.
  const asked = withoutName(words, person)
  const enough = Math.min(2, countWords(asked))
  const secret = sentencesOf(person.secret).find(
    (part) => enough > 0 && relation(part, asked) >= enough && isNew(part),
  )
  if (secret) return `It takes a while until it is all out. ${secret}`
  const [own] = ownLines(person).filter(isNew)
  const business = businessOf(person, asked)
  if (business && isNew(business)) return [own && said(own, person.name), business].filter(Boolean).join(' ')

  const heading = headingFor(words, scene)
  if (heading && /death|rumour|request|unpromised|asked for|greeting|thanks|farewell/.test(heading)) {
    return said(evade(person, heading, scene, random), person.name)
  }
  const area = areaNamed(words, scene)
  const [known] = [
    ...(asksForNews.test(words) ? [newsOf(scene) ?? ''].filter(Boolean) : []),
    ...factsAbout(asked, scene),
    ...(area ? [`${area.name}? ${sentencesOf(area.description)[0]}`] : []),
  ].filter((fact) => isNew(fact) && !fact.startsWith(person.name))
  const answer = said(known ?? evade(person, heading ?? 'answer', scene, random), person.name)
  return own && random.chance(0.4) ? `"${own}" A pause. ${answer}` : answer
}
