/*
 * Describes the stored form of a character and its parts as zod schemas, and derives the
 * TypeScript types from them. The smaller records are built into CharacterState_Dynamic, so a
 * change to one of them changes the format of whole characters too.
 */
import * as z from 'zod'
import { mapOf, number, record, text, texts } from './codec'
import { ActionState_Dynamic } from './intent'
import { Inventory_Dynamic } from './item'
import { Perk_Dynamic } from './perk'

export const CharacterResource_Dynamic = record({ max: number, name: text, value: number })

export const Skill_Dynamic = record({
  /** "none" when the world names no attribute for it. */
  attribute: text,
  level: number,
  name: text,
  xp: number,
  xpToNextLevel: number,
})

/**
 * The gain is one of four words, not a number, so whoever applies it has to turn it into points.
 */
export const SkillXPGain_Dynamic = record({
  characterName: text,
  skill: text,
  amount: z.enum(['small', 'medium', 'large', 'huge']),
  attribute: text,
})

export const Race_Dynamic = record({ attributeBonuses: mapOf(number), description: text, name: text })

/**
 * Serves both for the class a character has and for the ones offered in `classAdvancementOptions`.
 */
export const CharacterClass_Dynamic = record({
  description: text,
  name: text,
  skillBonuses: mapOf(number),
  /** Key of a class tier of the world. */
  tier: text,
})

/**
 * Fields marked optional may be absent, so code that reads them needs an answer for undefined,
 * such as a factor of 1 for a missing multiplier.
 */
export const CharacterState_Dynamic = record({
  attributes: mapOf(number),
  availableCustomPerks: z.array(Perk_Dynamic),
  class: CharacterClass_Dynamic,
  characterLevel: number,
  /** The name to show. The key in `players` is the name as typed and may differ in letter case. */
  characterName: text,
  characterResources: mapOf(CharacterResource_Dynamic),
  characterXP: number,
  characterXPGain: number,
  characterXPToNextLevel: number,
  freePerks: number,
  gender: text,
  inventory: Inventory_Dynamic,
  lastTrainingTick: number,
  nextClassAdvancement: number,
  race: Race_Dynamic,
  skillXPGains: z.array(SkillXPGain_Dynamic),
  skills: mapOf(Skill_Dynamic),
  traits: texts,
  unlockedPerks: z.array(Perk_Dynamic),
  statusEffects: texts,
  classAdvancementOptions: z.array(CharacterClass_Dynamic).optional(),
  newPerk: Perk_Dynamic.optional(),
  personality: text.optional(),
  profilePicture: text.optional(),
  portraitUrl: text.optional(),
  customBackground: text.optional(),
  pendingSkillToLearn: record({ skill: text, attribute: text }).optional(),
  actionState: ActionState_Dynamic.optional(),
  ngPlusXPMultiplier: number.optional(),
})

/**
 * These types follow the schemas above; a field added there appears here by itself.
 */
export type CharacterResource = z.infer<typeof CharacterResource_Dynamic>
export type Skill = z.infer<typeof Skill_Dynamic>
export type SkillXPGain = z.infer<typeof SkillXPGain_Dynamic>
export type Race = z.infer<typeof Race_Dynamic>
export type CharacterClass = z.infer<typeof CharacterClass_Dynamic>
export type CharacterState = z.infer<typeof CharacterState_Dynamic>
