import type { Random } from '../../random'
import { creatureNamed } from './creatures'
import { called, capital } from './english'
import { tell } from './happenings'
import { passage } from './passages'
import type { Actor, Scene } from './scene'

/** What a skill is fought with. */
const means: [skill: RegExp, words: string][] = [
  [/blade|sword|knife|melee|fight/, 'with the blade'],
  [/spear|polearm|pike/, 'with the point'],
  [/bow|archery|marksman/, 'with an arrow'],
  [/unarmed|wrestl/, 'with a fist'],
  [/bell/, 'with a single clear note'],
  [/tide|magic|sorcery|spell|speech/, 'with something that nobody sees'],
]

const blow = / (minor|moderate|significant|major) (?:damage|(healing)) to (.+?)(?=,| \(|\.|$)/

const targetOf = (line: string) => blow.exec(line)?.[3]

/** Who hit whom, from the lines in which the game has settled it: a paragraph for each side's blows. */
export function tellFight(lines: string[], scene: Scene, random: Random, justNamed?: Actor) {
  const told: string[] = []
  const paragraphs: string[] = []
  const isPlayers = (line = '') => scene.players.some(({ name }) => line.startsWith(name))
  lines.forEach((line, index) => {
    // How somebody bears it is told once, after the last blow.
    const isLast = !lines.slice(index + 1).some((later) => targetOf(later) === targetOf(line))
    const blow = tellBlow(line, isLast, told.join(' '), scene, random, index === 0 ? justNamed : undefined)
    told.push(blow)
    if (index > 0 && isPlayers(line) === isPlayers(lines[index - 1]))
      paragraphs[paragraphs.length - 1] += ` ${blow}`
    else paragraphs.push(blow)
  })
  return paragraphs.map((paragraph) => paragraph.trim()).filter(Boolean)
}

function tellBlow(
  line: string,
  isLast: boolean,
  before: string,
  scene: Scene,
  random: Random,
  justNamed?: Actor,
) {
  const names = [...scene.players, ...scene.people].map(({ name }) => name)
  const name = names.filter((candidate) => line.startsWith(candidate)).sort((a, b) => b.length - a.length)[0]
  if (!name) return ''
  const [fullName] = new RegExp(`^.{${name.length}}(?: \\d+(?= |,))?`).exec(line)!
  const source = justNamed?.name === name ? justNamed.he : called(fullName)
  const skill = line.slice(fullName.length, line.indexOf(','))
  const slots = (whom: string) => ({
    source: () => source,
    target: () => called(whom),
    with: () => means.find(([word]) => word.test(skill))?.[1] ?? '',
    dies: () => tell('dies', { npc: called(whom) }, random),
  })
  const say = (heading: string, whom: string) =>
    capital(passage([heading], random, slots(whom), `${before}\n${scene.recent}`))

  const [, missed] = /attempted to attack (.+?), but /.exec(line) ?? []
  if (missed) return say('missed', missed)
  const [, severity, isHealing, target] = blow.exec(line) ?? []
  if (!target) return say('unhurt', /but (.+?) was completely/.exec(line)?.[1] ?? 'the other')
  if (isHealing) return say(target === name ? 'healed alone' : 'healed', target)

  const [, left = ''] = /leaving them ([a-z ]+)\./.exec(line) ?? []
  // Some are dead who were only left near it.
  const fallen = scene.people.filter(({ name }) => name === target.replace(/ \d+$/, ''))
  const state = fallen.length > 0 && fallen.every(({ status }) => status === 'dead') ? 'dead' : left
  return [
    tellAttack(describe(name, scene), source, called(target), before, scene.recent, random) ??
      say(`hit ${severity}`, target),
    isLast && state && say(line.includes('party member') ? 'party death' : `state ${state}`, target),
  ]
    .filter(Boolean)
    .join(' ')
}

/** Beasts and robbers have ways of their own. When one after another does the same, it is told once. */
function tellAttack(
  attacker: string,
  source: string,
  target: string,
  before: string,
  recent: string,
  random: Random,
) {
  const ways = creatureNamed(attacker)?.attacks.map((way) => way.replace(/\{target\}/g, target))
  if (!ways) return undefined
  const free = ways.filter((way) => !before.includes(way))
  if (free.length === 0) return `So does ${source}.`
  const fresh = free.filter((way) => !recent.includes(way))
  return capital(`${source} ${random.pick(fresh.length > 0 ? fresh : free)}.`)
}

/** What an NPC is called and looks like; nothing for a player, who may be called anything. */
function describe(name: string, { people }: Scene) {
  const person = people.find((candidate) => candidate.name === name)
  return person ? `${name} ${person.info}` : ''
}
