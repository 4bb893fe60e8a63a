import { equal } from '@wry/equality'

import type { ValornWorldConfig, WorldConfig } from '../../engine'

// Nothing here changes what it is given.

type Sections = Record<string, unknown>
type Embedded = { embeddingId?: string }
type Entries = Record<string, Embedded>

/** One tab for each section but the vectors, which nobody can read. */
export const tabsOf = (config: object) =>
  Object.keys(config)
    .filter((key) => key !== 'embeddings')
    .sort()

/** A text as it is, anything else as JSON. */
export const sectionText = (value: unknown) =>
  typeof value === 'string' ? value : (JSON.stringify(value, null, 2) ?? '')

/** The whole configuration as a person edits it. */
export function wholeText(config: object) {
  const { embeddings: _vectors, full: _name, ...sections } = config as Sections
  return JSON.stringify(sections, null, 2)
}

export function parseSection(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** The tabs whose values are no longer those of the stored world. Marks stay in the order in which they came. */
export function markTab(marked: string[], tab: string, value: unknown, stored: object) {
  if (equal(value, (stored as Sections)[tab])) return marked.filter((other) => other !== tab)
  return marked.includes(tab) ? marked : [...marked, tab]
}

export const changedTabs = (config: object, stored: object) =>
  tabsOf(config).filter((tab) => !equal((config as Sections)[tab], (stored as Sections)[tab]))

const described = ['worldLore', 'triggers', 'npcs', 'regions', 'locations'] as const

/**
 * The configuration of an edited whole text. What it describes in new words loses its vector, and gets another one
 * when the world is saved. Gives nothing for a text that can't be applied.
 */
export function applyWholeText(
  text: string,
  working: WorldConfig,
  stored: WorldConfig,
): WorldConfig | undefined {
  const parsed = parseSection(text)
  if (typeof parsed !== 'object' || parsed === null || Array.isArray(parsed)) return undefined
  const edited = { ...parsed, embeddings: working.embeddings } as WorldConfig
  if (Array.isArray(edited.triggers) && edited.triggers.some((trigger) => !trigger?.condition))
    return undefined
  if (described.every((section) => equal(edited[section], stored[section]))) return edited

  const embeddings = { ...working.embeddings }
  const forget = <Entry extends Embedded>(entry: Entry): Entry => {
    if (entry.embeddingId) delete embeddings[entry.embeddingId]
    return { ...entry, embeddingId: '' }
  }
  const entriesOf = (entries: Entries, known: Entries = {}) =>
    Object.fromEntries(
      Object.entries(entries).flatMap(([key, entry]) => {
        if (!entry) return []
        const isKnown = Object.hasOwn(known, key) && equal(entry, known[key])
        return [[key, isKnown ? { ...entry, embeddingId: entry.embeddingId ?? '' } : forget(entry)]]
      }),
    )

  if (Array.isArray(edited.worldLore)) {
    edited.worldLore = edited.worldLore.map((entry) => {
      const known = stored.worldLore?.find(({ type, text }) => type === entry.type && text === entry.text)
      return known && equal(known, entry) ? entry : forget(entry)
    })
  }
  if (Array.isArray(edited.triggers)) {
    edited.triggers = edited.triggers.map((trigger) => {
      const { name, condition } = trigger
      const known = stored.triggers?.find((one) => one.name === name && one.condition.text === condition.text)
      return known && equal(known, trigger) ? trigger : { ...trigger, condition: forget(condition) }
    })
  }
  for (const section of ['npcs', 'regions', 'locations'] as const) {
    const entries: unknown = edited[section]
    if (!entries || typeof entries !== 'object') continue
    Object.assign(edited, { [section]: entriesOf(entries as Entries, stored[section]) })
  }
  return { ...edited, embeddings }
}

/** Gives whatever can have a vector a place for its id, as the format wants it. Fails for a trigger without condition. */
export function withEmbeddingIds(config: WorldConfig): WorldConfig {
  const withId = <Entry extends Embedded>(entry: Entry) => ({
    ...entry,
    embeddingId: entry.embeddingId ?? '',
  })
  const copy = { ...config }
  if (Array.isArray(copy.worldLore)) copy.worldLore = copy.worldLore.map(withId)
  if (Array.isArray(copy.triggers)) {
    copy.triggers = copy.triggers.map((trigger) => {
      if (!trigger?.condition) throw new Error(`The trigger "${trigger?.name ?? ''}" has no condition`)
      return { ...trigger, condition: withId(trigger.condition) }
    })
  }
  for (const section of ['npcs', 'regions', 'locations'] as const) {
    const entries = copy[section] as Entries | undefined
    if (!entries || typeof entries !== 'object') continue
    const filled = Object.entries(entries).flatMap(([key, entry]) => (entry ? [[key, withId(entry)]] : []))
    Object.assign(copy, { [section]: Object.fromEntries(filled) })
  }
  return copy
}

/** Takes over what the service has, except for the sections that were edited since `before`. */
export function takeStored(stored: WorldConfig, working: WorldConfig, before: WorldConfig): WorldConfig {
  const [edited, base] = [working, before] as unknown as Sections[]
  const own = tabsOf(working).filter((tab) => edited[tab] !== base[tab])
  return { ...stored, ...Object.fromEntries(own.map((tab) => [tab, edited[tab]])) }
}

export const recordOf = (
  world: ValornWorldConfig,
  stored: {
    worldId: string
    worldShortId: string
    worldTitle: string
    worldConfig: WorldConfig
    updatedAt?: string
  },
): ValornWorldConfig =>
  ({
    ...world,
    __typename: 'ValornWorldConfig',
    id: stored.worldId,
    shortId: stored.worldShortId,
    title: stored.worldTitle,
    worldConfig: stored.worldConfig,
    valornVersion: stored.worldConfig.valornVersion,
    updatedAt: stored.updatedAt ?? world.updatedAt,
  }) as ValornWorldConfig
