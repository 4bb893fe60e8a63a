import { creatureNamed } from './creatures'
import type { Action } from './action'
import { called, inSentence } from './english'
import { findDead } from './ledger'
import { findListener, findMeant, findTargets, nameCalled } from './naming'
import { isPeopled } from './scene'
import type { Actor, Bystander, Scene } from './scene'

// Who of those present an action is about.

/** Words for people whom one may address without knowing their names. */
const trades =
  /^\S+ (?:(?:to|with|at) )?(?:the|an?) ([a-z]*(?:er|or|man|woman|clerk|guard|captain|boy|girl|child|cook|smith|priest|monk|nun|host|lady|lord|thief))\b/

/** Whom the words address, else somebody whom they call by a trade, else whoever spoke last. */
export function findPerson(actor: Actor, action: Action, scene: Scene): Bystander | undefined {
  const { people, recent, players } = scene
  const alive = people.filter(({ status }) => status !== 'dead')
  const others = players.filter(({ name }) => name !== actor.name)
  const meant = findListener(action.text, [...alive, ...others])
  if (meant) return alive.find((person) => person === meant)
  const [, trade] = trades.exec(action.text) ?? []
  if (
    trade &&
    ['talk', 'rob'].includes(action.kind) &&
    isPeopled(scene.place.info) &&
    !creatureNamed(trade)?.isHostile
  ) {
    return { name: trade, status: '', personality: [], info: '', secret: '', relationship: '' }
  }
  const lastHeard = ({ name }: Bystander) => recent.lastIndexOf(`says ${inSentence(called(name))}`)
  return alive.sort((one, other) => lastHeard(other) - lastHeard(one))[0]
}

const isMeant = (person: { name: string; info?: string }, { text }: Action) =>
  findMeant(text, [person]).length > 0

/** Another player whom the words address, who can answer for themselves. */
export function otherPlayer(actor: Actor, { text }: Action, { players, people }: Scene) {
  const others = players.filter(({ name }) => name !== actor.name)
  const meant = findListener(text, [...people, ...others])
  return others.find((player) => player === meant)
}

/** Whom one would hit without being told. */
export const isFoe = (person: Bystander, action: Action) =>
  person.status !== 'dead' && (findTargets(action.text, action.verb, [person]).length > 0 || isEnemy(person))

/** Whom the words address by a name that nobody here has. */
export function absentee({ text }: Action, { people, players }: Scene) {
  const [, name = nameCalled(text)] =
    /^[a-z]+ (?:(?:to|with|at) )?([A-Z][\w']+(?: [A-Z][\w']+)*)/.exec(text) ?? []
  return name && !findListener(text, [...people, ...players]) ? name : undefined
}

/** Whether the words are about somebody who has died, and about nobody else. */
export function meansTheDead(action: Action, { people, told }: Scene) {
  const dead = findDead(people, told)
  const isSomebodyUp = people.some((person) => person.status !== 'dead' && isEnemy(person))
  if (action.kind === 'attack' && /^(it|him|her)$/.test(action.object))
    return dead.length > 0 && !isSomebodyUp
  const everybody = [
    ...people,
    ...dead.filter((name) => !people.some((one) => one.name === name)).map((name) => ({ name })),
  ]
  const meant =
    action.kind === 'attack' || action.kind === 'look'
      ? findTargets(action.text, action.verb, everybody)[0]
      : findListener(action.text, everybody)
  return meant !== undefined && dead.includes(meant.name)
}

export const findBody = (action: Action, { people }: Scene) => {
  const dead = people.filter(({ status }) => status === 'dead')
  return dead.find((person) => isMeant(person, action)) ?? dead[0]
}

const isEnemy = ({ name, info, relationship }: Bystander) =>
  Boolean(!info && creatureNamed(name)?.isHostile) || /Hostile|Antagonist|Nemesis/.test(relationship)

/** Nobody sleeps beside an enemy. */
export const isWatched = ({ people }: Scene) => people.some((person) => !person.status && isEnemy(person))
