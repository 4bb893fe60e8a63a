import type { Random } from '../../random'
import type { Action } from './action'
import { errandWith } from './bargains'
import { inSentence, inWords, plural, readCount, withArticle } from './english'
import { tell } from './happenings'
import { fateOf, isSameThing } from './ledger'
import type { Actor, Scene } from './scene'

// Which thing an action is about, and whether it is still there.

/** What the player has of what the words name: "the biscuit" is the ship's biscuit, if there is no other. */
export function ownThing({ text, object }: Action, owned: string[]) {
  const words = text.toLowerCase()
  const [named] = owned
    .filter((item) => words.includes(item.toLowerCase()))
    .sort((one, other) => other.length - one.length)
  return named ?? owned.find((item) => isSameThing(object, item))
}

/** The thing that an action is about: one that the player has, or whatever the words name. */
export function thingOf(action: Action, owned: string[], { recent, told, spot }: Scene) {
  const fate = fateOf(action.object, told)
  if (action.kind === 'take' && fate?.happening === 'drops' && fate.place === inSentence(spot)) {
    return fate.item!
  }
  // "Buy a rope for two shillings" is not about the shillings.
  const own = action.kind !== 'buy' && ownThing(action, owned)
  const { count } = readCount(action.object)
  const isDefinite =
    /^(the|my|his|her|their|this|that)\b/i.test(action.object) ||
    (own && action.text.toLowerCase().includes(`the ${own.toLowerCase()}`))
  if (own && count > 1) return `${inWords(count)} ${plural(own)}`
  if (own) return isDefinite ? `the ${own}` : withArticle(own)
  const named = action.object.replace(/^(the|an?|another|his|her|their|my|this|that)\s+/i, '')
  if (!named || /^(it|them|everything|something|anything|all|things?)$/i.test(named)) {
    return thingOnOffer(recent) ?? 'a small brass key'
  }
  if (isDefinite && !['take', 'buy'].includes(action.kind)) return `the ${named}`
  return named.startsWith('some ') ? named : withArticle(named)
}

/** What the last turn has left lying about, or in an open hand. */
const thingOnOffer = (recent: string) =>
  [...recent.matchAll(/\b(?:lies|There is) (an? [a-z ]+?)(?: under the|\.)/g)].pop()?.[1]

/** What there is to say of a thing that is no longer where the words look for it. */
export function lossOf(actor: Actor, action: Action, scene: Scene) {
  const isDefinite = /^(the|my|his|her|their|our|that|this)\b/i.test(action.object)
  if (!isDefinite || !['take', 'use', 'look', 'wait', 'throw', 'open', 'haul', 'any'].includes(action.kind)) {
    return undefined
  }
  const fate = fateOf(action.object, scene.told)
  const isLying = fate?.happening === 'drops' && fate.place === inSentence(scene.spot)
  if (isLying) return action.kind === 'look' ? 'thing lying' : undefined
  if (ownThing(action, scene.belongings[actor.name] ?? [])) {
    return action.kind === 'take' ? 'thing at hand' : undefined
  }
  if (fate?.happening === 'drops') return 'thing elsewhere'
  if (fate?.happening === 'hands') return 'thing given'
  if (fate?.happening === 'gains' && fate.who !== actor.name) return 'thing given'
  return fate ? 'thing gone' : undefined
}

const isHere = (place: string, scene: Scene) => [scene.spot, scene.place.name].map(inSentence).includes(place)

/** Whether a thing belongs to people somewhere else. */
export function isMisdirected(thing: string, scene: Scene) {
  const errand = errandWith(thing, scene)
  return errand !== undefined && !isHere(errand.place, scene)
}

/** A thing that was to be taken here has arrived. */
export function deliver(thing: string, scene: Scene, random: Random) {
  const errand = errandWith(thing, scene)
  return errand && isHere(errand.place, scene)
    ? tell('delivers', { item: errand.parcel, place: errand.place }, random)
    : ''
}
