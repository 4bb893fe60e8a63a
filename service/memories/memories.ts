import type { Adventure } from '../content/records'
import { storyOf } from '../play-host/storylines'
import type { Action } from '../play-host/storylines'
import { Table } from '../table'

export interface Memory {
  /** What it was made from. */
  actionIds: string[]
  text: string
}

interface Remembered {
  /** Of the adventure. */
  id: string
  /** Oldest first. */
  memories: Memory[]
  /** The last action that was turned into a memory. */
  upTo: string
}

const remembered = new Table<Remembered>('memories', () => [])

export const MEMORY_LIMIT = 50

const ACTIONS_PER_MEMORY = 6

/** The storyteller reads these word for word anyway. */
const STILL_RECENT = 12

const isTold = ({ type }: Action) => type === 'story' || type === 'continue'

const firstSentence = (text: string) => /^.*?[.!?]["”’]?(?=\s|$)/s.exec(text.trim())?.[0] ?? text.trim()

const excerpt = (actions: Action[]) =>
  actions
    .filter(isTold)
    .map(({ text }) => firstSentence(text))
    .join(' ')

/** What is remembered of an adventure. It grows with the story, and forgets its beginning once it is full. */
export function memoriesOf(adventure: Adventure) {
  const { id } = adventure
  const known = remembered.get(id) ?? remembered.add({ id, memories: [], upTo: '' })
  const old = storyOf(adventure).slice(0, -STILL_RECENT)
  const next = old.filter((action) => Number(action.id) > Number(known.upTo))
  while (next.length >= ACTIONS_PER_MEMORY) {
    const actions = next.splice(0, ACTIONS_PER_MEMORY)
    known.memories.push({ actionIds: actions.map((action) => action.id), text: excerpt(actions) })
    known.upTo = actions.at(-1)!.id
  }
  known.memories = known.memories.slice(-MEMORY_LIMIT)
  return known.memories
}

const tellsOf = (actionId: string) => (memory: Memory) => memory.actionIds.includes(actionId)

export function editMemory(adventure: Adventure, actionId: string, text: string) {
  const memories = memoriesOf(adventure).filter(tellsOf(actionId))
  for (const memory of memories) memory.text = text
  return memories.length > 0
}

/** Answers whether it is forgotten: whoever missed the answer may ask again. */
export function forgetMemory(adventure: Adventure, actionId: string) {
  const left = memoriesOf(adventure).filter((memory) => !tellsOf(actionId)(memory))
  const known = remembered.get(adventure.id)!
  known.memories = left
  return storyOf(adventure).some(({ id }) => id === actionId && Number(id) <= Number(known.upTo))
}
