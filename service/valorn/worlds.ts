import { createHash, randomBytes } from 'node:crypto'
import type { WorldConfigV24 } from '../../valorn/engine'
import { ago, now } from '../clock'
import { config } from '../config'
import type { Person } from '../foundation/people'
import { Table } from '../table'
import { embedText } from './embedText'
import { longEbb } from './longEbb/world'

export interface World {
  id: string
  shortId: string
  userId: string
  title: string
  /** Of whatever version its author's client wrote. */
  worldConfig: object
  createdAt: string
  updatedAt: string
  /** Gone from its author's list; games in it go on. */
  isDeleted?: boolean
}

const idOf = (text: string) => createHash('sha256').update(text).digest('hex').slice(0, 8)

/** Gives each text that players may find again its vector, under the same id at every start. */
export function withVectors(world: WorldConfigV24): WorldConfigV24 {
  const embeddings: WorldConfigV24['embeddings'] = {}
  const embed = (text: string) => {
    const id = idOf(text)
    embeddings[id] = embedText(text)
    return id
  }
  const findable = <Entry extends object>(
    entries: Record<string, Entry>,
    describe: (entry: Entry) => string,
  ) =>
    Object.fromEntries(
      Object.entries(entries).map(([key, entry]) => [key, { ...entry, embeddingId: embed(describe(entry)) }]),
    )
  return {
    ...world,
    worldLore: world.worldLore.map((entry) => ({ ...entry, embeddingId: embed(entry.text) })),
    triggers: world.triggers.map(({ condition, ...trigger }) => ({
      ...trigger,
      condition: { ...condition, embeddingId: embed(condition.text) },
    })),
    locations: findable(
      world.locations,
      ({ name, region, basicInfo }) => `${name} (Region: ${region}): ${basicInfo}`,
    ),
    npcs: findable(world.npcs, ({ name, basicInfo }) => `${name} - ${basicInfo}`),
    embeddings,
  }
}

let builtIn: WorldConfigV24 | undefined

const builtInConfig = () => (builtIn ??= withVectors(longEbb()))

export const worlds = new Table<World>('worlds', () => [
  {
    id: 'world-long-ebb',
    shortId: config.defaultWorldId,
    // She looks after it, so she can edit it.
    userId: 'ines',
    title: 'The Long Ebb',
    worldConfig: builtInConfig(),
    createdAt: ago({ days: 400 }),
    updatedAt: ago({ days: 12 }),
  },
])

export const worldAt = (shortId?: string | null) => worlds.find((world) => world.shortId === shortId)

/** A new world begins as the built-in one, so that it can be played before its first edit. */
export function createWorld({ id: userId }: Person, { title, worldConfig }: Partial<World> = {}) {
  const shortId = randomBytes(6).toString('hex')
  return worlds.add({
    id: `world-${shortId}`,
    shortId,
    userId,
    title: title || 'New World',
    worldConfig: worldConfig ?? builtInConfig(),
    createdAt: now(),
    updatedAt: now(),
  })
}
