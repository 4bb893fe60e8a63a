import type { ActionId, ContextMemory } from '../../../play-host/gameplay/contextRecord'

/** What the service tells of a memory as it is now; it may tell more. */
export type RecentMemory = Pick<ContextMemory, 'actionIds' | 'text'>

/** The action that stands for a memory; nothing for one that tells of none. */
export const firstActionOf = ({ actionIds }: RecentMemory): ActionId | undefined =>
  actionIds?.length ? (actionIds[0] ?? '0') : undefined

/** Gives the memories of an action the texts that they have by now. */
export function fuseMemories(memories: ContextMemory[], recent?: RecentMemory[] | null) {
  if (!recent) return memories
  const latest = new Map(recent.map((memory) => [firstActionOf(memory), memory]))
  latest.delete(undefined)
  return memories.map((memory) => {
    const now = latest.get(firstActionOf(memory))
    return now ? { ...memory, text: now.text } : memory
  })
}

/** Leaves out the memories that an earlier answer had and the latest one lacks: they were deleted. */
export function withoutDeleted(
  memories: ContextMemory[],
  { earlier, latest }: Record<'earlier' | 'latest', RecentMemory[]>,
) {
  const isIn = (answer: RecentMemory[], memory: ContextMemory) =>
    answer.some((one) => firstActionOf(one) === firstActionOf(memory))
  return memories.filter((memory) => !isIn(earlier, memory) || isIn(latest, memory))
}
