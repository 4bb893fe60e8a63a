import { readCount, singular } from './english'
import { historyOf, readStory } from './happenings'

// What has become of things and people, as far as the story has told it.

const partsOf = (thing: string) =>
  readCount(thing)
    .name.toLowerCase()
    .split(' ')
    .map((word) => singular(word))

/** Whether somebody who asks for "the biscuit" means the ship's biscuit. */
export function isSameThing(asked: string, thing: string) {
  const parts = partsOf(thing)
  const words = partsOf(asked)
  return words.some((word) => word.length > 2) && words.every((word) => parts.includes(word))
}

/** The last that was heard of a thing: who got it, gave it away, left it lying or used it up. */
export const fateOf = (thing: string, told: string) =>
  historyOf(told, ['gains', 'loses', 'drops', 'hands', 'finishes'])
    .filter(({ item = '' }) => isSameThing(thing, item))
    .pop()

interface Mortal {
  name: string
  status?: string
}

/** The names of all who have died, unless somebody of that name is up and about. */
export function findDead(people: Mortal[], told: string) {
  // "the second grey wolf" of an earlier pack is no grey wolf that stands here.
  const isAlive = (name: string) => people.some((one) => one.status !== 'dead' && name.endsWith(one.name))
  const buried = readStory('dies', told).map(({ npc = '' }) => npc)
  const lying = people.filter(({ status }) => status === 'dead').map(({ name }) => name)
  return [...new Set([...lying, ...buried])].filter((name) => !isAlive(name))
}
