import type { AITaskParams, AITaskResult } from '../ai/aiTask'
import { hasEntry, mapEntries, setEntry } from '../records/entries'
import type { Item } from '../records/item'
import type { ResourceDefinition, WorldConfig } from '../records/worldConfig'
import { convertConfigV20ToV21 } from './convertConfigV20ToV21'
import { convertPlace, getBanditType, type OldRecord } from './fromV23'
import { resourceUpdateInstructions } from './resourceUpdateInstructions'

// Each step names what differs between two versions; everything else goes over as it is. A part that a step
// reads and that is missing fails the conversion.

/** `context` is the caller's own; it comes back with each request. */
export type RunAITaskInContext = (params: AITaskParams, context?: unknown) => Promise<AITaskResult>

/** What starting items said about themselves before worlds had a list of items. */
interface OldItem extends OldRecord {
  amount?: number
  description?: string
  level?: number
  type?: string
  category?: string
  value?: number
}

interface WorldConfigV21 extends OldRecord {
  skills: (OldRecord & { startingItems: Record<string, OldItem> })[]
  otherSettings: OldRecord & { startingInventory: Record<string, OldItem> }
}

interface WorldConfigV22 extends OldRecord {
  storySettings: OldRecord
  backstoryArcs: (OldRecord & { description: string; firstQuest?: string })[]
}

interface WorldConfigV23 extends OldRecord {
  otherSettings: OldRecord & { locationSettings?: OldRecord }
  storyStarts: OldRecord[]
  locations: Record<string, OldRecord>
  npcs?: Record<string, OldRecord>
}

/** Brings a world of version "V20" to "V23" to the current one; a current one comes back as it is. */
export async function convertToCurrentWorldConfig(
  config: unknown,
  runAITask: RunAITaskInContext,
  context?: unknown,
): Promise<WorldConfig> {
  try {
    let world = config as OldRecord
    if (world.configVersion === 'V20') world = await convertConfigV20ToV21(world, runAITask, context)
    if (world.configVersion === 'V21') world = convertConfigV21ToV22(world as WorldConfigV21)
    if (world.configVersion === 'V22') world = convertConfigV22ToV23(world as WorldConfigV22)
    if (world.configVersion === 'V23') world = convertConfigV23ToV24(world as WorldConfigV23)
    if (world.configVersion === 'V24') return world as unknown as WorldConfig
    throw new Error(`There is no conversion from version ${world.configVersion}`)
  } catch (error) {
    throw new Error('World Config Conversion Failed', { cause: error })
  }
}

/** Describes the items once, in a list of their own. */
export function convertConfigV21ToV22(config: WorldConfigV21): OldRecord {
  const { skills, otherSettings } = config
  const inventories = [...skills.map(({ startingItems }) => startingItems), otherSettings.startingInventory]
  const items: Record<string, Item> = {}
  for (const [name, item] of inventories.flatMap((inventory) => Object.entries(inventory))) {
    if (!hasEntry(items, name)) setEntry(items, name, describeItem(name, item))
  }

  return {
    ...config,
    configVersion: 'V22',
    valornVersion: 22,
    items,
    locations: {},
    npcs: {},
    skills: skills.map((skill) => ({ ...skill, startingItems: countItems(skill.startingItems) })),
    otherSettings: { ...otherSettings, startingInventory: countItems(otherSettings.startingInventory) },
  }
}

function describeItem(name: string, { description, level, type, category, value }: OldItem): Item {
  return {
    name,
    description: description || '',
    level: level || 1,
    type: type || 'misc',
    category: category || 'misc',
    value: value || 0,
    bonuses: [],
  }
}

function countItems(inventory: Record<string, OldItem>) {
  return mapEntries(inventory, ({ amount }, name) => ({ name, count: amount ?? 1 }))
}

/** Turns backstories into situations that a story can begin with. */
export function convertConfigV22ToV23({ backstoryArcs, ...config }: WorldConfigV22): OldRecord {
  const { mapUrl, ...storySettings } = config.storySettings
  return {
    ...config,
    configVersion: 'V23',
    valornVersion: 23,
    storySettings,
    storyStarts: backstoryArcs.map((arc) => ({
      ...arc,
      storyStart: `${arc.description}\n\n${arc.firstQuest ?? ''}`,
    })),
  }
}

/** Adds the map, the resources and the kinds of NPC. */
export function convertConfigV23ToV24(config: WorldConfigV23): OldRecord {
  return {
    ...config,
    configVersion: 'V24',
    valornVersion: 24,
    locationSettings: {
      ...config.otherSettings.locationSettings,
      regionSize: 200,
      simpleRadius: 2,
      complexRadius: 10,
      regionLocationCount: 20,
      avgTravelDistance: 50,
      minTravelDistance: 10,
    },
    generateResourceUpdateInstructions: resourceUpdateInstructions,
    resourceSettings: {
      resources: {
        health: newResource('health'),
        mana: newResource('mana'),
        stamina: newResource('stamina'),
      },
    },
    otherSettings: { ...config.otherSettings, combatTurnTicks: 100, nonCombatTurnTicks: 1000 },
    storyStarts: config.storyStarts.map((storyStart) => ({ ...storyStart, locations: [] })),
    locations: mapEntries(config.locations, convertPlace),
    regions: {},
    realms: {},
    npcs: mapEntries(config.npcs ?? {}, (npc) => ({ ...npc, type: 'bandit', status: '' })),
    npcTypes: getBanditType(),
  }
}

function newResource(name: string): ResourceDefinition {
  return { name, baseValue: 20, rechargeRate: 1, canCost: name === 'stamina', replenishOnLongRest: true }
}
