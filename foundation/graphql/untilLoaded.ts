import { pause } from '../platform/pause'
import { timeLimits } from './lostRequests'

/** What is being asked for, by the story's short id. */
const loads = new Map<string, Promise<unknown>>()

/** An answer is on its way that brings a story anew. */
export function noteLoad(shortId: string, answer: Promise<unknown>) {
  const load = Promise.race([answer, pause(timeLimits.typing)])
  // What they answered is in the cache, and would pile up here.
  const isOver = Promise.all([loads.get(shortId), load]).then(() => {})
  loads.set(shortId, isOver)
}

/** What is sent whole waits for the story's loading, so that it takes nothing back that comes with it. */
export async function untilLoaded(shortId: string) {
  let seen: unknown
  // Meanwhile it may be asked for once more.
  while (loads.get(shortId) !== seen) await (seen = loads.get(shortId))
}
