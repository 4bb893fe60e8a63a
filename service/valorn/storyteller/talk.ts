import type { Random } from '../../random'
import { sentencesOf } from './english'
import { relation } from './scene'
import type { Bystander, Scene } from './scene'

const said = (text: string, name: string) => {
  const line = text.trim().replace(/"/g, "'")
  return /[!?]$/.test(line) ? `"${line}" says ${name}.` : `"${line.replace(/\.$/, '')}," says ${name}.`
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

/** What somebody answers, from all that is known here; each thing is said once. */
export function replyOf(person: Bystander, words: string, scene: Scene, random: Random) {
  const topic = words.replace(new RegExp(person.name, 'gi'), '')
  const isNew = (line: string) => !scene.told.includes(line.slice(0, 30).replace(/"/g, "'"))
  const known = scene.knowledge
    // What the players did themselves is no news to them.
    .filter(
      (text) =>
        text && !scene.players.some(({ name }) => text.includes(name)) && !text.startsWith(person.name),
    )
    // Gossip about others comes after what answers the question.
    .map((text) => ({
      line: spoken(text),
      score: relation(text, topic) - (/^.{3,40}? - /.test(text) ? 0.5 : 0),
    }))
    .filter(({ line, score }) => score > 0 && isNew(line))
    .sort((one, other) => other.score - one.score)
  const own = ownLines(person).filter(isNew)
  if (known.length > 0) {
    const answer = said(known[0].line, person.name)
    return own.length > 0 && random.chance(0.5) ? `"${own[0]}" A pause. ${answer}` : answer
  }
  return said(own.length > 0 ? own[0] : random.pick(small.filter(isNew).concat(small[0])), person.name)
}
