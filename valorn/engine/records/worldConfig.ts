import * as z from 'zod'
import { CharacterClass_Dynamic, Race_Dynamic } from './character'
import { flag, mapOf, number, record, text, texts } from './codec'
import { Inventory_Dynamic, Item_Dynamic } from './item'
import { NPC_Dynamic, NPCType_Dynamic } from './npc'
import { Perk_Dynamic } from './perk'
import { Location_Dynamic, Realm_Dynamic, Region_Dynamic } from './place'
import { Embeddings_Dynamic, Memory_Dynamic, StoryStart_Dynamic, Trigger_Dynamic } from './story'

export const StorySettings_Dynamic = record({
  worldBackground: text,
  startingStorytellerPlan: text,
  mapUrl: text.optional(),
})

export const AttributeSettings_Dynamic = record({
  attributeNames: texts,
  startingAttributeValue: number,
  startingAttributePoints: number,
  attributeDoubleCostAt: number,
  attributeStatModifiers: mapOf(record({ type: text, variable: text, amount: number })),
  maxStartingAttribute: number,
  lowAttributeThreshold: number,
  lowAttributeTraits: mapOf(text),
  /** Added to a skill check for each point above 10. */
  attributeBonusModifier: number,
})

export const ClassTier_Dynamic = record({
  name: text,
  startingLevel: number,
  endingLevel: number,
  nextTier: text,
  perkCooldown: number,
  perkDescription: text,
  perkStrength: number,
  npcHealthModifier: number,
  npcHealthVariation: number,
  npcDamageTakenModifier: number,
  npcHealingTakenModifier: number,
  npcExperienceModifier: number,
  playerHealthModifier: number,
  playerDamageTakenModifier: number,
  playerHealingTakenModifier: number,
  bonusSkillPoints: number,
})

export const SkillSettings_Dynamic = record({
  trainingCooldown: number,
  difficultyLevels: texts,
  difficultyDiceChecks: mapOf(number),
  skillXPRewards: mapOf(number),
  skillBonusModifier: number,
  xpFromNewSkill: number,
  maxSkillLevel: number,
  charXPPerSkillLevel: number,
  baseXPFromSkillUpgrade: number,
  additionalXPRequiredPerSkillLevel: number,
  startingXPToLevelUpSkill: number,
  baseChanceToLearnNewSkill: number,
  skillLearningBonusModifier: number,
  skillTypeDifficultyBonus: mapOf(number),
})

export const WorldSkill_Dynamic = record({
  name: text,
  attribute: text,
  type: text,
  description: text,
  startingItems: Inventory_Dynamic,
})

/** Distances in kilometres. */
export const LocationSettings_Dynamic = record({
  locationDifficultyTiers: texts,
  regionSize: number,
  simpleRadius: number,
  complexRadius: number,
  regionLocationCount: number,
  avgTravelDistance: number,
  minTravelDistance: number,
})

export const ItemSlot_Dynamic = record({
  name: text,
  category: text,
  /** How many items it holds. */
  quantity: number,
  order: number.optional(),
  type: text.optional(),
})

export const ItemSettings_Dynamic = record({
  itemValueVariation: number,
  itemTiers: mapOf(
    record({ name: text, description: text, startingLevel: number, endingLevel: number, nextTier: text }),
  ),
  itemTypes: mapOf(record({ name: text, category: text })),
  itemSlots: mapOf(ItemSlot_Dynamic),
})

export const OtherSettings_Dynamic = record({
  baseCombatXP: number,
  currencyName: text,
  extraRequiredXPPerCharacterLevel: number,
  itemSettings: ItemSettings_Dynamic,
  lootValueMultiplier: number,
  lootValueVariability: number,
  maxCharacterLevel: number,
  maxMemories: number,
  minCombatXP: number,
  npcHealthPerLevel: number,
  npcMinHealth: number,
  playerHealthPerLevel: number,
  playerMinHealth: number,
  combatTurnTicks: number,
  nonCombatTurnTicks: number,
  startingCharacterLevelUpRequirement: number,
  startingInventory: Inventory_Dynamic,
  tips: texts,
})

export const ResourceDefinition_Dynamic = record({
  name: text,
  baseValue: number,
  rechargeRate: number,
  replenishOnLongRest: flag,
  canCost: flag,
})

export const WorldConfigV24_Dynamic = record({
  configVersion: z.literal('V24'),
  valornVersion: z.literal(24),
  storySettings: StorySettings_Dynamic,
  generateStartInstructions: text,
  generateStoryInstructions: text,
  generateResourceUpdateInstructions: text,
  worldLore: z.array(Memory_Dynamic),
  embeddings: Embeddings_Dynamic,
  triggers: z.array(Trigger_Dynamic),
  races: mapOf(Race_Dynamic),
  attributeSettings: AttributeSettings_Dynamic,
  classSettings: record({ classTiers: mapOf(ClassTier_Dynamic) }),
  classes: mapOf(CharacterClass_Dynamic),
  storyStarts: z.array(StoryStart_Dynamic),
  skills: z.array(WorldSkill_Dynamic),
  perks: z.array(Perk_Dynamic),
  skillSettings: SkillSettings_Dynamic,
  npcTypes: mapOf(NPCType_Dynamic),
  locationSettings: LocationSettings_Dynamic,
  otherSettings: OtherSettings_Dynamic,
  resourceSettings: record({ resources: mapOf(ResourceDefinition_Dynamic) }),
  items: mapOf(Item_Dynamic),
  realms: mapOf(Realm_Dynamic),
  regions: mapOf(Region_Dynamic),
  locations: mapOf(Location_Dynamic),
  npcs: mapOf(NPC_Dynamic),
})

export const WorldConfig_Dynamic = WorldConfigV24_Dynamic

/** What a player chose for a new character. */
export const CharacterChoices_Dynamic = record({
  name: text,
  gender: text,
  characterClass: CharacterClass_Dynamic,
  race: Race_Dynamic,
  attributes: mapOf(number),
  additionalSkills: texts,
  storyStart: StoryStart_Dynamic,
  backgroundElements: text,
  saveSlot: number,
  portraitUrl: text,
  generatedBackstory: text.optional(),
  selectedDM: text.optional(),
})

/** What a world offers character creation. */
export const CharacterOptions_Dynamic = record({
  classes: mapOf(CharacterClass_Dynamic),
  races: mapOf(Race_Dynamic),
  attributeDetails: record({
    attributeNames: texts,
    startingAttributeValue: number,
    startingAttributePoints: number,
    attributeDoubleCostAt: number,
    maxStartingAttribute: number,
  }),
  allSkills: mapOf(WorldSkill_Dynamic),
  storyStarts: z.array(StoryStart_Dynamic),
})

export type ClassTier = z.infer<typeof ClassTier_Dynamic>
export type WorldSkill = z.infer<typeof WorldSkill_Dynamic>
export type ItemSlot = z.infer<typeof ItemSlot_Dynamic>
export type ResourceDefinition = z.infer<typeof ResourceDefinition_Dynamic>
export type WorldConfigV24 = z.infer<typeof WorldConfigV24_Dynamic>
export type WorldConfig = WorldConfigV24
export type CharacterChoices = z.infer<typeof CharacterChoices_Dynamic>
export type CharacterOptions = z.infer<typeof CharacterOptions_Dynamic>
