import type { Random } from '../../random'
import { called, sentencesOf } from './english'
import { relation } from './scene'
import type { Bystander, Scene } from './scene'

const said = (text: string, name: string) => {
  const line = text.trim().replace(/"/g, "'")
  return /[!?]$/.test(line)
    ? `"${line}" says ${called(name)}.`
    : `"${line.replace(/\.$/, '')}," says ${called(name)}.`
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

const small = [
  "I couldn't say. I could, but I'd want a drink first.",
  'People have asked that before. They were taller.',
  'Depends who wants to know, and whether they have shut the door.',
  "Not here. Well. Here, but quietly. No, let's leave it.",
  'My mother knew. She never told us, either.',
]

/** What is known here about a question, the best first, as people would put it. */
export function factsAbout(question: string, { knowledge, players }: Scene) {
  return (
    knowledge
      // What the players did themselves is no news to them.
      .filter((text) => text && !players.some(({ name }) => text.includes(name)))
      // Gossip about others comes after what answers the question.
      .map((text) => ({ text, score: relation(text, question) - (/^.{3,40}? - /.test(text) ? 0.5 : 0) }))
      .filter(({ score }) => score > 0)
      .sort((one, other) => other.score - one.score)
      .map(({ text }) => spoken(text))
  )
}

/** What somebody answers, from all that is known here; each thing is said once. */
export function replyOf(person: Bystander, words: string, scene: Scene, random: Random) {
  const isNew = (line: string) => !scene.told.includes(line.slice(0, 30).replace(/"/g, "'"))
  // Whoever asks the right question gets to the bottom of it.
  const secret = sentencesOf(person.secret).find((part) => relation(part, words) > 1 && isNew(part))
  if (secret) return `It takes a while until it is all out. ${secret}`
  const [known] = factsAbout(words.replace(new RegExp(person.name, 'gi'), ''), scene).filter(
    (fact) => isNew(fact) && !fact.startsWith(person.name),
  )
  const [own] = ownLines(person).filter(isNew)
  if (!known) return said(own ?? random.pick([...small.filter(isNew), small[0]]), person.name)
  return own && random.chance(0.5)
    ? `"${own}" A pause. ${said(known, person.name)}`
    : said(known, person.name)
}
