/*
 * Turns a V20 world config into a V21 one without changing the old object. Lore and triggers are
 * embedded first, through a helper that collects the vectors in one shared table and hands back
 * ids; the records keep only the id. Once all requests are done, the new config is assembled by
 * spreading the old records and adding fixed defaults, with values for class tiers borrowed from
 * the built-in ones.
 */
import { generateEmbedding, askForEmbedding, getEmbeddingUUID } from '../memory/embeddings'
import { mapEntries } from '../records/entries'
import type { Embeddings } from '../records/story'
import type { ClassTier } from '../records/worldConfig'
import { convertedClassTiers } from './convertedClassTiers'
import { convertedItemSettings } from './convertedItemSettings'
import type { RunAITaskInContext } from './convertWorldConfig'
import type { OldRecord } from './fromV23'

/**
 * Names the fields the conversion reads; others pass through the spreads. The cast below checks
 * nothing at run time, so a config without worldLore, for instance, fails at its map call.
 */
interface WorldConfigV20 extends OldRecord {
  worldLore: (OldRecord & { text: string; gameTick: number })[]
  triggers: (OldRecord & { condition: OldRecord & { text: string } })[]
  classSettings: OldRecord & { classTiers: Record<string, OldRecord & { endingLevel: number }> }
  perks: (OldRecord & { cooldown?: number })[]
  skills: (OldRecord & { startingItems: Record<string, OldRecord> })[]
  otherSettings?: OldRecord & { startingInventory?: Record<string, OldRecord> }
}

const locationDifficultyTiers = ['beginner', 'intermediate', 'advanced', 'expert', 'mythic', 'legendary']

/** Adds vectors to lore and triggers, and the tables of tiers, slots and item types that V20 had none of. */
export async function convertConfigV20ToV21(
  oldConfig: OldRecord,
  runAITask: RunAITaskInContext,
  context?: unknown,
): Promise<OldRecord> {
  const config = oldConfig as WorldConfigV20
  // Filled by embed as a side effect, so it is complete only after both Promise.all calls below
  // have resolved.
  const embeddings: Embeddings = {}
  async function embed(text: string) {
    // A request that is refused fails the conversion. One that only gives no vector doesn't.
    const answer = await runAITask(askForEmbedding(text), context)
    // Each call gets its own id, so two records with the same text don't share an entry.
    const embeddingId = getEmbeddingUUID()
    embeddings[embeddingId] = await generateEmbedding(text, async () => answer)
    return embeddingId
  }

  // All lore requests start at once, and the results keep the order of the lore. Triggers wait
  // until these are done; one rejection ends the whole conversion.
  const worldLore = await Promise.all(
    config.worldLore.map(async (memory) => ({
      ...memory,
      embeddingId: await embed(memory.text),
      lastUsedTick: memory.gameTick,
    })),
  )
  const triggers = await Promise.all(
    config.triggers.map(async ({ condition, ...trigger }) => ({
      ...trigger,
      condition: { ...condition, embeddingId: await embed(condition.text) },
    })),
  )

  // The order of the spreads matters: old fields come first, so the values listed after them win.
  // An old maxMemories of 200, for example, becomes 500. A perk without a cooldown gets strength
  // 0.
  return {
    ...config,
    configVersion: 'V21',
    valornVersion: 21,
    worldLore,
    embeddings,
    triggers,
    classSettings: {
      ...config.classSettings,
      classTiers: mapEntries(config.classSettings.classTiers, convertClassTier),
    },
    perks: config.perks.map((perk) => ({ ...perk, strength: perk.cooldown || 0 })),
    skills: config.skills.map((skill) => ({ ...skill, startingItems: convertItems(skill.startingItems) })),
    otherSettings: {
      ...config.otherSettings,
      baseCombatXP: 100,
      itemSettings: convertedItemSettings,
      lootValueMultiplier: 1,
      lootValueVariability: 0.2,
      maxMemories: 500,
      minCombatXP: 1,
      npcHealthPerLevel: 10,
      npcMinHealth: 1,
      playerHealthPerLevel: 10,
      playerMinHealth: 20,
      startingInventory: convertItems(config.otherSettings?.startingInventory ?? {}),
      locationSettings: { locationDifficultyTiers },
    },
  }
}

/** Takes the guidance of the built-in tier that ends nearest to this one; of two equally near, the lower. */
function convertClassTier(tier: OldRecord & { endingLevel: number }) {
  const distance = (builtIn: { endingLevel: number }) => Math.abs(builtIn.endingLevel - tier.endingLevel)
  // With built-in tiers ending at 10 and 20, a tier ending at 15 is 5 away from both. The strict
  // comparison keeps the one that comes first, so picking the lower depends on the table being in
  // ascending order. An empty table would make reduce throw.
  const { perkDescription, bonusSkillPoints } = convertedClassTiers.reduce((nearest, builtIn) =>
    distance(builtIn) < distance(nearest) ? builtIn : nearest,
  )
  // Cooldown and strength grow with the tier: one that ends at level 10 gets 11 for both.
  const added: Partial<ClassTier> = {
    perkCooldown: tier.endingLevel + 1,
    perkStrength: tier.endingLevel + 1,
    perkDescription,
    bonusSkillPoints,
    npcHealthModifier: 1,
    npcHealthVariation: 0,
    npcDamageTakenModifier: 1,
    npcHealingTakenModifier: 1,
    npcExperienceModifier: 1,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1,
    playerHealingTakenModifier: 1,
  }
  return { ...tier, ...added }
}

function convertItems(items: Record<string, OldRecord>) {
  // Used for the starting items of skills and for the starting inventory. An item keeps its other
  // fields, but a level, type, category or value it already had is overwritten.
  return mapEntries(items, (item) => ({ ...item, level: 1, type: 'Unknown', category: 'Unknown', value: 1 }))
}
