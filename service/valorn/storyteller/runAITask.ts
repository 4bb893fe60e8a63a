/*
 * Answers a client's task with code alone. Images and embeddings are settled first, from the
 * caption or the first message. Any other task is looked up by name in one table, and the function
 * found there gets the parsed request and a source of random numbers seeded from that same
 * request. Whatever it returns, text or record, leaves as a string in which the dots of names are
 * restored.
 */
import { config } from '../../config'
import { refused } from '../../graphql/answers'
import { seededRandom } from '../../random'
import type { Random } from '../../random'
import { embedText } from '../embedText'
import {
  describeAbility,
  findConsequences,
  makeNPC,
  offerClasses,
  pitchStarts,
  summariseLife,
  tellBackground,
} from './biographer'
import {
  judgeDowned,
  readItems,
  readMisc,
  readNewNPCs,
  readNPCs,
  readPlace,
  readResources,
  summarise,
} from './chronicle'
import { drawPerson, drawRegion, drawTown, planEncounters } from './mapmaker'
import { tellOpening } from './opening'
import { assessAction, judgeTriggers, readNPCIntents, readPlayerIntents } from './referee'
import { readRequest, withDots } from './request'
import type { Request, TaskParams } from './request'
import { tellStory } from './story'
import { isOfThread } from './threads'
import { rewriteState, writeWorldContent } from './workshop'

/** Texts go out as they are, records as bare JSON. */
type Answer = (request: Request, random: Random) => string | object

/**
 * `after` has trimmed the text, so a closing "Summary:" stands at its very end, where the pattern
 * looks for it.
 */
const storyOf = (request: Request) => request.after('Story:').replace(/\nSummary:$/, '')

/** Without what was typed: it stands on a line of its own before what came of it. */
const turnOf = (request: Request) => storyOf(request).replace(/^[^\n]+\n(?!\n)/, '')

/**
 * The keys are the task names that clients send: rename one and its requests are refused.
 */
const answers: Record<string, Answer> = {
  generatePlayerIntents: readPlayerIntents,
  generateNPCIntents: readNPCIntents,
  generateActionInfo: assessAction,
  checkTriggers: judgeTriggers,

  generateStory: tellStory,
  generateInitialStart: tellOpening,
  generateDownedResult: judgeDowned,

  generateItemUpdates: readItems,
  generateResourceUpdates: readResources,
  generateNPCUpdates: readNPCs,
  generateNewNPCs: readNewNPCs,
  generateLocationUpdates: readPlace,
  generateMiscUpdates: readMisc,
  generateRecentSummary: (request) => summarise(turnOf(request), 1 / 6, isOfThread),
  generatePastSummary: (request) => summarise(storyOf(request), 0.3),

  generateEncounters: planEncounters,
  generateRegionDetails: drawRegion,
  generateLocationDetails: drawTown,
  generateNPCDetails: drawPerson,

  generateCharacterBackground: tellBackground,
  generateClassOptions: offerClasses,
  generateLearnedAbility: describeAbility,
  generateConsequences: findConsequences,
  generateSingleSummary: summariseLife,
  transformPlayerToNPC: makeNPC,
  generateStoryStarts: pitchStarts,

  generateWorldContent: writeWorldContent,
  runSuperDev: rewriteState,

  // The game no longer asks for these, but older clients might.
  checkAchievement: () => ({ achieved: false }),
  generateItemDetails: () => 'Plain, solid, and in need of a good home.',
  generateLoot: () => ({ loot: [] }),
  generateStoryPlan: () => 'Let somebody come back who was thought to be gone.',
  recordQuillmereData: () => 'Recorded.',
  generateArrivalResult: () => ({ arrived: true }),
}

/**
 * The first match wins, so "witch hunter" gives 'witch', not 'wolf'. Parts of words count as well.
 * Keep the g flag off: `test` would then remember its position from one call to the next.
 */
const likenesses: [words: RegExp, kind: string][] = [
  [/deepborn|diver/i, 'astronaut'],
  [/wader|feather/i, 'owl'],
  [/hullkin|gullfinger|thief|rogue/i, 'fox'],
  [/caller|witch|mage|wizard/i, 'witch'],
  [/warden|knight|guard|kilnborn/i, 'knight'],
  [/mourner|surgeon|healer/i, 'plague'],
  [/stalker|hunter|ranger/i, 'wolf'],
]

/** A portrait for the words: the same one for the same words. */
function portray(caption: string) {
  const kind = likenesses.find(([words]) => words.test(caption))?.[1] ?? 'hood'
  return `${config.avatarImageUrl}${kind}-${seededRandom(caption).whole(0, 1e9)}/public`
}

/** Stands in for the AI: the same request always gets the same answer. */
export function runAITask(params: TaskParams) {
  const { task = '', type, messages = [], imageParams } = params
  if (type === 'image') return { success: true, result: portray(imageParams?.caption ?? '') }
  // Only the first message is embedded, and the outcome goes under `embeddings`, not `result`.
  if (type === 'embedding' || task === 'embedText') {
    return { success: true, embeddings: embedText(String(messages[0]?.content ?? '')) }
  }
  // A plain lookup would also find what objects inherit, such as "toString", and call it.
  if (!Object.hasOwn(answers, task)) return refused(`There is no task "${task}"`)
  // The instructions reach the answer but not the seed, so changing them alone leaves the random
  // numbers as they were.
  const answer = answers[task](readRequest(params), seededRandom(JSON.stringify([task, messages])))
  // Replacing after the record has become JSON reaches names at any depth, and a dot needs no
  // escaping there.
  return { success: true, result: withDots(typeof answer === 'string' ? answer : JSON.stringify(answer)) }
}
