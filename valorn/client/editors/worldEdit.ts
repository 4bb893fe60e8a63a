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

/** A section that is gone counts, too. */
export const changedTabs = (config: object, stored: object) =>
  tabsOf({ ...stored, ...config }).filter(
    (tab) => !equal((config as Sections)[tab], (stored as Sections)[tab]),
  )

const isRecord = (value: unknown): value is Sections =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** The line of the first comment. The editor allows them and marks nothing, but JSON has none. */
function commentLine(text: string) {
  const comment = [...text.matchAll(/"(?:\\.|[^"\\\n])*"?|\/[/*]/g)].find(([found]) => found.startsWith('/'))
  return comment && text.slice(0, comment.index).split('\n').length
}

/** The sections that a whole text holds. Fails for one that is no JSON. */
export function readWhole(text: string): Sections {
  const parsed = parseSection(text)
  if (isRecord(parsed)) return parsed
  const line = commentLine(text)
  throw new Error(
    line
      ? `There is a comment in line ${line} of the rich editor. A world can't keep comments: take it out first.`
      : "The text in the rich editor can't be read as a world. Correct it first.",
  )
}

/**
 * What the text says of the sections that were changed there since it was read `before`. Of the others, and of those
 * edited elsewhere since the text came to say that, it says what holds by now.
 */
export function laterEdits(
  text: Sections,
  before: Sections,
  working: object,
  /** By section, the whole text at the time when the section was edited elsewhere. */
  textAtEdit: Partial<Record<string, string>>,
): Sections {
  const current = working as Sections
  const isOlder = (section: string) =>
    equal(text[section], before[section]) || says(textAtEdit[section], section, text[section])
  return Object.fromEntries(
    tabsOf({ ...current, ...text }).flatMap((section) => {
      const source = isOlder(section) ? current : text
      return section in source ? [[section, source[section]]] : []
    }),
  )
}

const withoutSpace = (text: string) => text.replace(/\s/g, '')

/** Whether a text, which may be broken elsewhere, gives the section this value. */
const says = (text: string | undefined, section: string, value: unknown) =>
  text !== undefined &&
  withoutSpace(text).includes(withoutSpace(`${JSON.stringify(section)}:${JSON.stringify(value)}`))

const described = ['worldLore', 'triggers', 'npcs', 'regions', 'locations'] as const

/**
 * The configuration of edited sections. What they describe in new words loses its vector, and gets another one when
 * the world is saved. Fails for sections that can't be applied.
 */
export function applyWhole(sections: Sections, working: WorldConfig, stored: WorldConfig): WorldConfig {
  const edited = { ...sections, embeddings: working.embeddings } as WorldConfig
  checkEntries(edited)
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

function checkEntries({ worldLore, triggers }: WorldConfig) {
  if (Array.isArray(worldLore) && !worldLore.every(isRecord))
    throw new Error('An entry of "worldLore" can\'t be read. Correct it or take it out first.')
  const unfinished = Array.isArray(triggers) ? triggers.find((trigger) => !trigger?.condition) : undefined
  if (unfinished !== undefined) throw new Error(`The trigger "${unfinished?.name ?? ''}" has no condition`)
}

/** Gives whatever can have a vector a place for its id, as the format wants it. Fails for an entry without content. */
export function withEmbeddingIds(config: WorldConfig): WorldConfig {
  checkEntries(config)
  const withId = <Entry extends Embedded>(entry: Entry) => ({
    ...entry,
    embeddingId: entry.embeddingId ?? '',
  })
  const copy = { ...config }
  if (Array.isArray(copy.worldLore)) copy.worldLore = copy.worldLore.map(withId)
  if (Array.isArray(copy.triggers)) {
    copy.triggers = copy.triggers.map((trigger) => ({ ...trigger, condition: withId(trigger.condition) }))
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
  const own = tabsOf({ ...before, ...working }).filter((tab) => edited[tab] !== base[tab])
  const merged: Sections = { ...stored }
  for (const tab of own) {
    if (tab in edited) merged[tab] = edited[tab]
    else delete merged[tab]
  }
  return merged as unknown as WorldConfig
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
