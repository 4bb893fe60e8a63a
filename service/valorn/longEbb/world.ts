/*
 * Puts the configuration of one game world together from the data modules beside it and from texts
 * on disk. Lists such as races, items and beings pass through byName on their way into the result,
 * while skills, perks, story starts, tips, item types and item slots go in as the very objects
 * that were imported, so every result shares them. The work is done when longEbb is called: each
 * call reads its instruction files again and builds a new outer object. Lore and triggers are
 * reshaped on the way, and a trigger that says nothing about recurring does not recur.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { WorldConfigV24 } from '../../../valorn/engine'
import { beings } from './beings'
import { classes, tiers } from './classes'
import { items, itemSlots, itemTiers, itemTypes } from './items'
import { lore } from './lore'
import { perks } from './perks'
import { races } from './races'
import { byName, carrying } from './records'
import { kilnDowns } from './regions/kilnDowns'
import { tarrowShore } from './regions/tarrowShore'
import { theSill } from './regions/theSill'
import { whiteReach } from './regions/whiteReach'
import { skills } from './skills'
import { storyStarts } from './storyStarts'
import { tips } from './tips'
import { triggers } from './triggers'

/**
 * Each entry brings a region, its places and its people, and longEbb draws its regions, locations
 * and npcs all from this one list. A new region therefore has to be added only here, and one that
 * is imported but not listed stays out of the world altogether. The places and people of all
 * regions are flattened into one list each before byName sees them, so two regions should not use
 * the same name for a place or a person.
 */
const regions = [tarrowShore, theSill, kilnDowns, whiteReach]

/**
 * Looks in the instructions folder beside this module and not in the working directory, so the
 * process may be started from anywhere, but the folder has to go along wherever the module is
 * moved. For 'start' the path ends in instructions/start.md. The file is read synchronously and is
 * not kept: a change to it shows in the next call of longEbb, and a missing file throws there and
 * not on import. The trim takes off the line break at the end of the file.
 */
const instructions = (name: string) =>
  readFileSync(join(__dirname, 'instructions', `${name}.md`), 'utf8').trim()

/**
 * The trim removes the line break after the opening backtick, which is there only to let the text
 * start at the margin; the empty lines between the paragraphs stay. Some facts are told a second
 * time elsewhere: the eleven harbours also stand in the basicInfo of Farrow below, so a change to
 * one needs the other.
 */
const worldBackground = `
The Long Ebb is the story of a coast without a sea. Ninety-one years ago, in one night, the tide went out from the eleven harbours of Farrow and did not come back. It left four hundred ships, a sea floor nobody had ever walked on, and the drowned, who stood up and came ashore to ask for their wages.

People got used to it. They live from the wrecks, quarrel over claims and still wake at the hour of high water. Bellwardens ring the times of a tide that does not come. Salvage Houses grow rich. Returners want the sea back and are ready to pay for it with others. In some people the sea has left its pull behind: they are called callers, and can move things that nobody touches.

Life is about the year 1790 without gunpowder for the poor: ropes, lamps, oxen, crossbows, a few old cannon. Magic is rare, wet and costs something. The tone is dry, warm and a little uncanny. And far out, at the edge of the Ebb, stands a grey line that is a little closer every spring.`.trim()

/**
 * This is the plan a game begins with. Further ones can come from the triggers, whose `then` text
 * is handed over as newPlan, so nothing here needs to foresee how the story goes on.
 */
const startingStorytellerPlan = `
Let the players settle in. Give them a first task that shows one piece of the world and one person worth knowing. Somewhere at the edge of it put a single thing that belongs to the great story: a wet footprint, a word scratched on a door, somebody counting. Do not explain it yet.`.trim()

/** The world as it was written, still without the vectors by which its texts are found again. */
export const longEbb = (): WorldConfigV24 => ({
  configVersion: 'V24',
  valornVersion: 24,
  storySettings: { worldBackground, startingStorytellerPlan },
  generateStartInstructions: instructions('start'),
  generateStoryInstructions: instructions('story'),
  generateResourceUpdateInstructions: instructions('resources'),
  worldLore: lore.map((entry) => ({ ...entry, embeddingId: '', lastUsedTick: entry.gameTick })),
  embeddings: {},
  triggers: triggers.map(({ name, when, then, isRecurring = false }) => ({
    name,
    recurring: isRecurring,
    condition: { type: 'storyCondition', text: when, embeddingId: '' },
    effects: [{ type: 'storytellerPlan', newPlan: then }],
  })),

  races: byName(races),
  classes: byName(classes),
  classSettings: { classTiers: byName(tiers) },
  skills,
  perks,
  storyStarts,

  attributeSettings: {
    attributeNames: ['strength', 'agility', 'endurance', 'wits', 'will', 'charm'],
    startingAttributeValue: 8,
    startingAttributePoints: 16,
    attributeDoubleCostAt: 13,
    maxStartingAttribute: 16,
    attributeStatModifiers: {
      endurance: { type: 'resource', variable: 'health', amount: 2 },
      strength: { type: 'resource', variable: 'stamina', amount: 1 },
      will: { type: 'resource', variable: 'tide', amount: 1 },
    },
    lowAttributeThreshold: 7,
    lowAttributeTraits: {
      strength: 'Gets others to carry it',
      agility: 'Knocks over the one glass',
      endurance: 'Needs to sit down',
      wits: 'Believes signs',
      will: 'Easily talked into things',
      charm: 'Says it as it is',
    },
    attributeBonusModifier: 2,
  },

  skillSettings: {
    trainingCooldown: 10,
    difficultyLevels: ['simple', 'easy', 'medium', 'somewhat hard', 'hard', 'very hard', 'extremely hard'],
    difficultyDiceChecks: {},
    skillXPRewards: { small: 12, medium: 30, large: 60, huge: 120 },
    skillBonusModifier: 1,
    xpFromNewSkill: 60,
    maxSkillLevel: 100,
    charXPPerSkillLevel: 2,
    baseXPFromSkillUpgrade: 20,
    additionalXPRequiredPerSkillLevel: 6,
    startingXPToLevelUpSkill: 40,
    baseChanceToLearnNewSkill: 0.25,
    skillLearningBonusModifier: 0.03,
    skillTypeDifficultyBonus: { none: 0, combat: 0, physical: 0, craft: 0, lore: 0, social: 0, calling: 5 },
  },

  npcTypes: byName(beings),

  locationSettings: {
    locationDifficultyTiers: ['gentle', 'wary', 'perilous', 'deadly'],
    regionSize: 120,
    simpleRadius: 2,
    complexRadius: 5,
    regionLocationCount: 9,
    avgTravelDistance: 70,
    minTravelDistance: 8,
  },

  resourceSettings: {
    resources: {
      health: { name: 'health', baseValue: 24, rechargeRate: 1, replenishOnLongRest: true, canCost: false },
      stamina: { name: 'stamina', baseValue: 20, rechargeRate: 3, replenishOnLongRest: true, canCost: true },
      tide: { name: 'tide', baseValue: 12, rechargeRate: 2, replenishOnLongRest: true, canCost: true },
    },
  },

  otherSettings: {
    baseCombatXP: 100,
    minCombatXP: 10,
    currencyName: 'tin shillings',
    startingCharacterLevelUpRequirement: 300,
    extraRequiredXPPerCharacterLevel: 60,
    maxCharacterLevel: 100,
    playerHealthPerLevel: 6,
    playerMinHealth: 24,
    npcHealthPerLevel: 8,
    npcMinHealth: 8,
    lootValueMultiplier: 1,
    lootValueVariability: 0.2,
    maxMemories: 500,
    combatTurnTicks: 100,
    nonCombatTurnTicks: 1000,
    itemSettings: { itemValueVariation: 0.1, itemTiers: byName(itemTiers), itemTypes, itemSlots },
    startingInventory: {
      ...carrying({
        'tarred coat': 1,
        'tin shilling': 12,
        "ship's biscuit": 3,
        'flask of water': 2,
        tinderbox: 1,
      }),
    },
    tips,
  },

  items: byName(items),
  realms: {
    Farrow: {
      name: 'Farrow',
      basicInfo: 'The Farrow coast and the sea floor before it: eleven harbours, green hills and the Ebb.',
      known: true,
    },
  },
  regions: byName(regions.map(({ region }) => region)),
  locations: byName(regions.flatMap(({ places }) => places)),
  npcs: byName(regions.flatMap(({ people }) => people)),
})
