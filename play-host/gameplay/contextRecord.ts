/** A piece of what the AI was given to read. A count that is missing is 0. */
export interface ContextSection {
  type: string
  text?: string
  /** How many of its tokens fitted, and how many it has. */
  usedTokenCount?: number
  totalTokenCount?: number
  /** Of a story card: the words that bring it up. */
  key?: string
  title?: string
}

export type ActionId = string | number

/** An excerpt of the older story, kept to remind the AI of it. */
export interface ContextMemory {
  /** The actions that it tells of. The first one stands for the memory. */
  actionIds?: ActionId[]
  text?: string
  /** To the action that the context was made for. */
  relevance?: number
  included?: boolean
  /** How many memories before it are forgotten. */
  spaceBefore?: number
}

/** How the context of the latest action was filled, as the play page reports it. */
export interface ContextRecord {
  /** In the order in which the AI read them. */
  contextSections?: ContextSection[]
  versionInfo?: { maxContextTokens?: number; engineTitle?: string }
  /** The share of the context that went to what must always be in it, in percent. */
  percentageUsed?: number
  /** The actions that the AI read word for word. */
  historyActionIds?: ActionId[]
  /** The story fitted without the help of memories. */
  historyOnly?: boolean
  logId?: string
  /** Oldest first. */
  memories?: ContextMemory[]
  numMemoriesStored?: number
  memoryLimit?: number
  approximateAdventureTokens?: number
}

/** What the play page and the service tell in JSON, where null stands for what they don't know: here that is missing. */
export function withoutNulls<Value>(value: Value): Value
export function withoutNulls(value: unknown): unknown {
  if (Array.isArray(value)) return value.filter(isKnown).map(withoutNulls)
  if (!value || typeof value !== 'object') return value
  const known = Object.entries(value).filter(([, field]) => isKnown(field))
  return Object.fromEntries(known.map(([name, field]) => [name, withoutNulls(field)]))
}

const isKnown = (value: unknown) => value !== null
