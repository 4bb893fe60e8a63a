import type { Random } from '../../random'
import { readAction } from './action'
import type { Action } from './action'
import { creatureNamed, introduce } from './creatures'
import {
  called,
  capital,
  inWords,
  lower,
  plural,
  readCount,
  sentence,
  sentencesOf,
  toldOf,
  withArticle,
} from './english'
import { readStory, tell } from './happenings'
import { passage } from './passages'
import type { Slots } from './passages'
import { areaNamed, areasOf, detailOf, eventIn, isPeopled, relation, secretOf } from './scene'
import type { Actor, Bystander, Scene } from './scene'
import { replyOf } from './talk'

type Outcome = 'never' | 'fail' | 'poor' | 'good' | 'great'

/** Something that a player tries. */
export interface Attempt {
  actor: Actor
  action: Action
  outcome: Outcome
  reason: string
}

/** What each player tries, and how it goes, as the game has decided it. */
export function readAttempts(instruction: string, { players }: Scene): Attempt[] {
  const attempts = instruction.matchAll(
    /^(.+?) attempts: ([^]*?)(?:\n\[Note: (.*?)\]|\n*$|\n(?=.+? attempts: ))/gm,
  )
  return [...attempts].map(([, name, input, note = '']) => ({
    actor: players.find((player) => player.name === name) ?? { name, he: name, him: name, his: `${name}'s` },
    action: readAction(input),
    outcome: outcomeOf(note),
    reason: /impossible because (.*?)\.*$/.exec(note)?.[1] ?? '',
  }))
}

function outcomeOf(note: string): Outcome {
  if (note.includes('impossible')) return 'never'
  if (note.includes("isn't good enough")) return 'fail'
  if (note.includes('minimally')) return 'poor'
  return /very|amazingly/.test(note) ? 'great' : 'good'
}

export function tellAttempt(attempt: Attempt, scene: Scene, random: Random) {
  const { actor, action } = attempt
  if (scene.fallen.includes(actor.name)) {
    return passage(['fallen'], random, { who: () => actor.name }, scene.told)
  }
  const listener = findPerson(action, scene)
  const slots = slotsFor(attempt, listener, scene, random)
  return passage(headingsFor(attempt, listener, scene), random, slots, scene.told)
}

/** Where to look for a passage, the most fitting first. */
function headingsFor({ actor, action, outcome }: Attempt, listener: Bystander | undefined, scene: Scene) {
  const { kind } = action
  const isTrade = kind === 'give' || kind === 'sell'
  const isTalk = ['talk', 'recruit', 'part'].includes(kind)
  const isBeast = listener && creatureNamed(`${listener.name} ${listener.info}`)?.isMute
  if (outcome === 'never') return ['any never']
  if (kind === 'attack' && meansTheDead(action, scene)) return ['attack the dead']
  if (kind === 'attack' && !scene.people.some((person) => isFoe(person, action))) return ['attack alone']
  if (kind === 'loot' && !findBody(action, scene)) return ['loot fail']
  if (kind === 'rest' && isWatched(scene)) return ['rest disturbed']
  if (kind === 'talk' && otherPlayer(actor, action, scene)) return ['talk to a player']
  if (kind === 'buy' && !listener && !isPeopled(scene.place.info)) return ['buy alone']
  if (!listener && (isTalk || isTrade)) {
    return [isPeopled(scene.place.info) ? 'talk to strangers' : 'talk alone']
  }
  if (isTrade && !ownThing(action, scene.belongings[actor.name] ?? [])) return ['give nothing']
  if (isBeast && isTalk) return ['talk to a beast']
  if (isBeast && isTrade) return ['feed a beast']
  return [`${kind} ${outcome}`, `${kind} ${outcome === 'fail' ? 'fail' : 'good'}`, `any ${outcome}`]
}

/** Whom the words name or describe, else whoever spoke last. */
function findPerson({ text }: Action, { people, recent }: Scene): Bystander | undefined {
  const alive = people.filter(({ status }) => status !== 'dead')
  const lastHeard = ({ name }: Bystander) => recent.lastIndexOf(`says ${called(name)}`)
  return (
    alive.find((person) => isMeant(person, text)) ??
    alive.find(({ info }) => relation(sentencesOf(info)[0] ?? '', text) > 0) ??
    alive.sort((one, other) => lastHeard(other) - lastHeard(one))[0]
  )
}

function isMeant({ name }: { name: string }, text: string) {
  const spoken = new Set(text.toLowerCase().match(/[\p{L}'-]+/gu))
  return name
    .toLowerCase()
    .split(' ')
    .some((part) => part.length > 2 && part !== 'the' && spoken.has(part))
}

/** Another player whom the words name, who can answer for themselves. */
const otherPlayer = (actor: Actor, { text }: Action, { players, people }: Scene) =>
  people.some((person) => isMeant(person, text))
    ? undefined
    : players.find((player) => player.name !== actor.name && isMeant(player, text))

/** Whom one would hit without being told. */
const isFoe = (person: Bystander, { text }: Action) =>
  person.status !== 'dead' && (isMeant(person, text) || isEnemy(person))

const meansTheDead = ({ text }: Action, { people }: Scene) => {
  const meant = people.filter((person) => isMeant(person, text))
  return meant.length > 0 && meant.every(({ status }) => status === 'dead')
}

const findBody = ({ text }: Action, { people }: Scene) => {
  const dead = people.filter(({ status }) => status === 'dead')
  return dead.find((person) => isMeant(person, text)) ?? dead[0]
}

const isEnemy = ({ name, info, relationship }: Bystander) =>
  Boolean(!info && creatureNamed(name)?.isHostile) || /Hostile|Antagonist|Nemesis/.test(relationship)

/** Nobody sleeps beside an enemy. */
export const isWatched = ({ people }: Scene) => people.some((person) => !person.status && isEnemy(person))

function slotsFor(
  { actor, action, reason }: Attempt,
  listener: Bystander | undefined,
  scene: Scene,
  random: Random,
): Slots {
  const who = actor.name
  const npc = listener ? called(listener.name) : 'somebody'
  const owned = scene.belongings[who] ?? []
  const coin = owned.find((item) => /shilling|coin|penn|gold|silver|crown|token/i.test(item)) ?? 'coin'
  const thing = thingOf(action, owned, scene.recent)
  return {
    Act: () => toldOf(who, actor, action.text).replace(/[.!]+$/, ''),
    who: () => who,
    he: () => actor.he,
    He: () => capital(actor.he),
    him: () => actor.him,
    other: () => otherPlayer(actor, action, scene)?.name ?? npc,
    his: () => actor.his,
    npc: () => npc,
    nhe: () => npc,
    thing: () => action.object.replace(/^(the|an?|some|his|her|their|my)\s+/i, '') || 'such thing',
    reason: () => (reason.startsWith(who) ? reason : lower(reason)),
    Reason: () => capital(reason),
    detail: () => detailOf(scene, random, action.text),
    secret: () => secretOf(scene, random, action.text),
    event: () => eventIn(scene, random),
    reply: () => (listener ? replyOf(listener, action.text, scene, random) : ''),
    arrival: () => tellMove(action, scene, random),
    gains: () => tell('gains', { who, item: thing }, random),
    gives: () => tell('loses', { who, item: thing }, random),
    uses: () =>
      owned.some((item) => thing.includes(item))
        ? `${tell('loses', { who, item: thing }, random)} ${tell('feels', { who, item: thing.replace(/^an? /, '') }, random)}`
        : '',
    comes: () => introduce(scene.region.info, false, random),
    spends: () =>
      owned.some((item) => thing.includes(item)) ? tell('loses', { who, item: thing }, random) : '',
    meets: () => introduce(scene.region.info, true, random, scene.players.length + 1),
    pays: () => tell('loses', { who, item: `${random.whole(2, 4)} ${coin}s` }, random),
    coins: () => tell('gains', { who, item: `${random.whole(2, 6)} ${coin}s` }, random),
    loot: () => {
      const body = findBody(action, scene)
      return wasLooted(body, scene)
        ? 'Somebody has been here before, and has left nothing but the lint.'
        : tellLoot(who, body, coin, random)
    },
    ...Object.fromEntries(
      (['tires', 'bruises', 'ebbs'] as const).map((happening) => [
        happening,
        () => tell(happening, { who }, random),
      ]),
    ),
    warms: () => (listener ? tell('warms', { npc, who }, random) : ''),
    cools: () => (listener ? tell('cools', { npc, who }, random) : ''),
    escapes: () =>
      [tell('escapes', { who }, random), tellRefuge(action, scene, random)].filter(Boolean).join(' '),
    joins: () => tell('joins', { npc }, random),
    parts: () => tell('parts', { npc }, random),
    learns: () => tell('learns', { who, ability: abilityOf(action) }, random),
  }
}

/** What the player has of what the words name: "the biscuit" is the ship's biscuit, if there is no other. */
function ownThing({ text }: Action, owned: string[]) {
  const words = text.toLowerCase()
  const isSaid = (part: string) => words.includes(part.toLowerCase())
  return (
    owned.filter(isSaid).sort((one, other) => other.length - one.length)[0] ??
    owned.find((item) => isSaid(` ${item.split(' ').pop()}`))
  )
}

/** The thing that an action is about: one that the player has, or whatever the words name. */
function thingOf(action: Action, owned: string[], recent: string) {
  // "Buy a rope for two shillings" is not about the shillings.
  const own = action.kind !== 'buy' && ownThing(action, owned)
  const { count } = readCount(action.object)
  if (own) return count > 1 ? `${inWords(count)} ${plural(own)}` : withArticle(own)
  const named = action.object.replace(/^(the|an?|his|her|their|my|this|that)\s+/i, '')
  if (!named || /^(it|them|everything|something|anything|all|things?)$/i.test(named)) {
    return thingOnOffer(recent) ?? 'a small brass key'
  }
  return named.startsWith('some ') ? named : withArticle(named)
}

/** What the last turn has left lying about, or in an open hand. */
const thingOnOffer = (recent: string) =>
  [...recent.matchAll(/\b(?:lies|There is) (an? [a-z ]+?)(?: under the|\.)/g)].pop()?.[1]

const abilityOf = ({ object, text }: Action) =>
  (object || text.split(' ').slice(-2).join(' '))
    .replace(/^(with |in )?((the|a|an|my|his|her)\s+)?/i, '')
    .split(' ')
    .slice(0, 4)
    .map(capital)
    .join(' ')

/** In a town one arrives in another part of it. */
function tellMove({ text }: Action, scene: Scene, random: Random) {
  const target = areaNamed(text, scene)
  if (!target) return detailOf(scene, random, text)
  return `${tell('moves', { area: target.name }, random)} ${sentence(target.description)}`
}

/** Whoever runs away in a town comes out somewhere else in it. */
function tellRefuge({ text }: Action, scene: Scene, random: Random) {
  const here = readStory('moves', scene.told).pop()?.area ?? ''
  const others = areasOf(scene.place).filter(({ name }) => lower(name) !== lower(here))
  if (others.length === 0) return ''
  const { name, description } = areaNamed(text, scene) ?? random.pick(others)
  return `${tell('moves', { area: name }, random)} ${sentence(sentencesOf(description)[0])}`
}

const wasLooted = (body: Bystander | undefined, { told }: Scene) =>
  told.split(/[.\n]/).some((line) => /\bloot/i.test(line) && body && line.includes(body.name))

function tellLoot(who: string, body: Bystander | undefined, coin: string, random: Random) {
  const leaves = body ? creatureNamed(`${body.name} ${body.info}`)?.leaves : undefined
  return [
    ...(leaves ? [tell('gains', { who, item: withArticle(random.pick(leaves)) }, random)] : []),
    tell('gains', { who, item: `${random.whole(2, 9)} ${coin}s` }, random),
  ].join(' ')
}
