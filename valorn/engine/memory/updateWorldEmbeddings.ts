/*
 * Brings the vectors of an edited world up to date without embedding again what hasn't changed.
 * Records are compared with those of the old world, and one whose text is the same and whose
 * vector is usable passes through as it is. One with a changed text gets the id of a vector in a
 * shared table, which the embed function fills as it goes. The result is a new config; the two
 * given ones are left as they were.
 */
import type { RunAITask } from '../ai/aiTask'
import { getNPCMemoryText } from '../npcs/roster'
import { getEntry, indexByName } from '../records/entries'
import type { Embeddings, Memory } from '../records/story'
import type { WorldConfig } from '../records/worldConfig'
import { getLocationMemoryText } from '../travel/map'
import { generateEmbedding, getEmbeddingUUID } from './embeddings'
import { hasMeaning } from './similarity'

interface Edit {
  oldConfig: WorldConfig
  editConfig: WorldConfig
  /** Gives the id of the text's vector, a new one or an equal one that the world already has. */
  embed: (text: string, label?: string) => Promise<string>
}

/** An edited world with vectors for the lore, triggers, places and NPCs whose texts are new. */
export async function updateWorldEmbeddings({
  oldConfig,
  editConfig,
  runAITask,
}: {
  oldConfig: WorldConfig
  editConfig: WorldConfig
  runAITask: RunAITask
}): Promise<WorldConfig> {
  // A copy, because embed adds to it while hasVector still reads the edited world's own table.
  const embeddings = { ...editConfig.embeddings }
  const edit: Edit = {
    oldConfig,
    editConfig,
    embed: async (text, label = text) => {
      console.log(`Creating embedding for ${label}`)
      return addOrReuseEmbedding(embeddings, await generateEmbedding(text, runAITask))
    },
  }
  // One after another, so that a text finds the vector of an equal one before it.
  const triggers = await refreshTriggers(edit)
  const worldLore = await refreshLore(edit)
  const locations = await refreshEntities(edit, oldConfig.locations, editConfig.locations, (location) =>
    getLocationMemoryText(location),
  )
  const npcs = await refreshEntities(edit, oldConfig.npcs, editConfig.npcs, getNPCMemoryText, 'NPC: ')
  return { ...editConfig, triggers, worldLore, locations, npcs, embeddings: fillGaps(embeddings) }
}

async function refreshTriggers({ oldConfig, editConfig, embed }: Edit) {
  const oldTriggers = indexByName(oldConfig.triggers ?? [])
  return mapInTurn(editConfig.triggers ?? [], async (trigger) => {
    const { condition } = trigger
    const old = getEntry(oldTriggers, trigger.name)
    const isKnown = !old || old.condition.text === condition.text
    if (isKnown && hasVector(editConfig, condition)) return trigger
    return { ...trigger, condition: { ...condition, embeddingId: await embed(condition.text) } }
  })
}

async function refreshLore({ oldConfig, editConfig, embed }: Edit) {
  const oldTexts = new Set(oldConfig.worldLore?.map(({ text }) => text))
  return mapInTurn(mergeLore(editConfig.worldLore ?? []), async (entry) => {
    if (oldTexts.has(entry.text) && hasVector(editConfig, entry)) return entry
    // Lore without a last use counts as used when it was written, or at tick 0 if that isn't known
    // either.
    const lastUsedTick = entry.lastUsedTick ?? entry.gameTick ?? 0
    return { ...entry, embeddingId: await embed(entry.text), lastUsedTick }
  })
}

/** One entry for each type and text: the latest. */
function mergeLore(lore: Memory[]) {
  const merged = new Map<string, Memory>()
  for (const entry of lore) {
    const key = `${entry.type}:${entry.text}`
    const kept = merged.get(key)
    // On equal ticks the earlier entry in the list stays. A kept entry with no tick, or with 0,
    // gives way to the next one.
    if (!kept?.gameTick || entry.gameTick > kept.gameTick) merged.set(key, entry)
  }
  return [...merged.values()]
}

/** Places or NPCs: those with a new key or a new text get a vector. */
async function refreshEntities<Entity extends { embeddingId?: string }>(
  { editConfig, embed }: Edit,
  oldEntities: Record<string, Entity>,
  entities: Record<string, Entity>,
  getText: (entity: Entity) => string,
  label = '',
) {
  const refreshed = { ...entities }
  for (const [key, entity] of Object.entries(refreshed)) {
    const text = getText(entity)
    const old = getEntry(oldEntities, key)
    // Comparing the composed texts catches a change to any part that goes into them. An edit
    // elsewhere, such as a place's x, costs no request.
    if (old && getText(old) === text && hasVector(editConfig, entity)) continue
    refreshed[key] = { ...entity, embeddingId: await embed(text, label + text) }
  }
  return refreshed
}

function hasVector({ embeddings }: WorldConfig, { embeddingId }: { embeddingId?: string }) {
  return hasMeaning(getEntry(embeddings, embeddingId))
}

function addOrReuseEmbedding(embeddings: Embeddings, vector: number[]) {
  // Zeros equal each other whatever text failed, so they aren't shared: each failure gets an id of
  // its own.
  const equal = hasMeaning(vector) && Object.keys(embeddings).find((id) => isEqual(embeddings[id], vector))
  if (equal) return equal
  const id = getEmbeddingUUID()
  embeddings[id] = vector
  return id
}

function isEqual(a: number[], b: number[]) {
  // The table can still hold entries that aren't lists here, as fillGaps removes them at the very
  // end.
  return Array.isArray(a) && a.length === b.length && a.every((value, index) => value === b[index])
}

/** Old worlds have vectors with gaps, and texts where a vector failed. */
function fillGaps(embeddings: Embeddings): Embeddings {
  // A bad number becomes 0 rather than being left out, so the vector keeps its length and can
  // still be compared: [1, null] turns into [1, 0]. An entry that isn't a list is dropped with its
  // id.
  return Object.fromEntries(
    Object.entries(embeddings)
      .filter(([, vector]) => Array.isArray(vector))
      .map(([id, vector]) => [id, Array.from(vector, (value) => (Number.isFinite(value) ? value : 0))]),
  )
}

async function mapInTurn<Entry>(entries: Entry[], refresh: (entry: Entry) => Promise<Entry>) {
  const refreshed: Entry[] = []
  for (const entry of entries) refreshed.push(await refresh(entry))
  return refreshed
}
