import type { Random } from '../../random'
import { sentencesOf } from './english'
import { readStory } from './happenings'
import { fill, holdsPassage, passagesUnder } from './passages'
import { isAmongPeople, relation } from './scene'
import type { Scene } from './scene'

// Small stories that go on beside the player's own, a step at a time, whether or not anybody takes them up.

/** Each of these goes on from a story start: its first step is a piece of the opening scene. */
const beginnings = 'beginning'
const townThreads = 'thread'
const wildThreads = 'thread in the wild'

const threadsUnder = (heading: string) => passagesUnder(heading).map((line) => line.split(' | '))

/** What a step is known by: what somebody has from it, as summaries keep that, or else its longest stretch of words. */
function markOf(step: string) {
  const [gain] = /now has .+\.$/.exec(step) ?? []
  const [longest] = sentencesOf(step)
    .flatMap((sentence) => sentence.split(/\{\w+\}/))
    .sort((one, other) => other.length - one.length)
  return gain ?? longest.trim()
}

const lastTold = (steps: string[], text: string) => steps.findLastIndex((step) => text.includes(markOf(step)))

/** Whether a sentence has to be remembered, so that its story can go on. */
export const isOfThread = (sentence: string) =>
  [beginnings, townThreads, wildThreads].some((heading) =>
    threadsUnder(heading).some((steps) => lastTold(steps, sentence) >= 0),
  )

/** What has been told since the players came here: whoever stayed behind doesn't go on. */
function toldHere({ told }: Scene) {
  const parts = told.split('\n')
  const isArrival = (part: string) =>
    readStory('moves', part).length + readStory('escapes', part).length > 0 ||
    holdsPassage(['arrival', 'arrival in the wild'], part)
  return parts.slice(Math.max(0, parts.findLastIndex(isArrival))).join('\n')
}

const threadsFor = (scene: Scene) => threadsUnder(isAmongPeople(scene) ? townThreads : wildThreads)

/** The story that has begun here and isn't over. */
function openThread(scene: Scene) {
  const here = toldHere(scene)
  return [...threadsUnder(beginnings), ...threadsFor(scene)]
    .map((steps) => ({ steps, last: lastTold(steps, here) }))
    .find(({ steps, last }) => last >= 0 && last < steps.length - 1)
}

/** Whether the words are about what has begun here. */
export function isAboutThread(words: string, scene: Scene) {
  const open = openThread(scene)
  return open !== undefined && relation(open.steps.slice(open.last, open.last + 2).join(' '), words) > 0
}

/** The next step of what has begun; else something else begins. */
export function nextStep(scene: Scene, random: Random) {
  const open = openThread(scene)
  const who = () => scene.players[0]?.name ?? 'somebody'
  if (open) return fill(open.steps[open.last + 1], random, { who })
  const threads = threadsFor(scene)
  // Each takes a few turns, so that none comes back soon.
  const first = Math.floor(scene.turn / 4) % threads.length
  const inTurn = [...threads.slice(first), ...threads.slice(0, first)]
  const [step] = inTurn.find((steps) => lastTold(steps, scene.told) < 0) ?? inTurn[0]
  return fill(step, random, { who })
}
