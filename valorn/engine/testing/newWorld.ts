import type { NPC } from '../records/npc'
import type { Location } from '../records/place'
import type { ClassTier, WorldConfig } from '../records/worldConfig'
import { loadWorldState } from '../world/worldState'

/** A small world that every rule has something to work with in. `edit` changes what a test is about. */
export function newWorld(edit: (config: WorldConfig) => void = () => {}) {
  const worldConfig = newWorldConfig()
  edit(worldConfig)
  return loadWorldState({
    id: 'world-1',
    shortId: 'thevale00001',
    title: 'The Vale',
    worldConfig,
    updatedAt: '2024-01-01T00:00:00.000Z',
  })
}

export function newWorldConfig(): WorldConfig {
  return {
    configVersion: 'V24',
    valornVersion: 24,
    storySettings: {
      worldBackground: 'A quiet valley between old hills, where the river folk distrust the hill folk.',
      startingStorytellerPlan: 'The mill has stopped turning.',
    },
    generateStartInstructions: 'Open with a sound.',
    generateStoryInstructions: 'Tell it plainly.',
    generateResourceUpdateInstructions: 'List what the story cost the players.',
    worldLore: [
      {
        type: 'lore',
        gameTick: 0,
        text: 'The river floods in spring.',
        embeddingId: 'lore0001',
        lastUsedTick: 0,
      },
    ],
    embeddings: { lore0001: [1, 0, 0], trigger1: [0, 1, 0] },
    triggers: [
      {
        name: 'The mill burns',
        recurring: false,
        condition: { type: 'storyCondition', text: 'The mill is on fire.', embeddingId: 'trigger1' },
        effects: [{ type: 'storytellerPlan', newPlan: 'The miller seeks revenge.' }],
      },
    ],
    races: {
      human: { name: 'human', description: 'Common and stubborn.', attributeBonuses: { strength: 1 } },
    },
    attributeSettings: {
      attributeNames: ['strength', 'dexterity'],
      startingAttributeValue: 8,
      startingAttributePoints: 10,
      attributeDoubleCostAt: 14,
      attributeStatModifiers: { strength: { type: 'resource', variable: 'health', amount: 2 } },
      maxStartingAttribute: 16,
      lowAttributeThreshold: 7,
      lowAttributeTraits: { strength: 'frail', dexterity: 'clumsy' },
      attributeBonusModifier: 1,
    },
    classSettings: {
      classTiers: {
        Novice: newTier('Novice', 1, 9, 'Apprentice'),
        Apprentice: newTier('Apprentice', 10, 19, ''),
      },
    },
    classes: {
      scout: { name: 'scout', tier: 'Novice', description: 'Sees first.', skillBonuses: { stealth: 5 } },
    },
    storyStarts: [
      {
        name: 'The ferry (Easy)',
        description: 'You arrive by water.',
        storyStart: 'The ferry lands at dusk.',
        locations: ['Millford'],
      },
    ],
    skills: [
      {
        name: 'stealth',
        attribute: 'dexterity',
        type: 'physical',
        description: 'Not being noticed.',
        startingItems: { cloak: { name: 'cloak', count: 1 } },
      },
      { name: 'swordplay', attribute: 'strength', type: 'combat', description: 'Blades.', startingItems: {} },
    ],
    perks: [
      {
        name: 'Vanish',
        description: 'For a moment nobody sees you.',
        type: 'active',
        source: 'skill',
        sourceSpecific: 'stealth',
        cost: 1,
        strength: 10,
        cooldown: 5,
        requirements: [{ type: 'skill', variable: 'stealth', amount: 5 }],
      },
    ],
    skillSettings: {
      trainingCooldown: 10,
      difficultyLevels: ['easy', 'medium', 'hard'],
      difficultyDiceChecks: {},
      skillXPRewards: { small: 10, medium: 25, large: 50, huge: 100 },
      skillBonusModifier: 2,
      xpFromNewSkill: 50,
      maxSkillLevel: 100,
      charXPPerSkillLevel: 5,
      baseXPFromSkillUpgrade: 20,
      additionalXPRequiredPerSkillLevel: 50,
      startingXPToLevelUpSkill: 100,
      baseChanceToLearnNewSkill: 0.1,
      skillLearningBonusModifier: 0.02,
      skillTypeDifficultyBonus: { none: 0, physical: 0, combat: 5 },
    },
    npcTypes: {
      goblin: {
        name: 'goblin',
        description: 'Small and quick.',
        vulnerabilities: ['fire'],
        resistances: ['poisoning'],
        immunities: ['psychic'],
        imageURL: '',
      },
    },
    locationSettings: {
      locationDifficultyTiers: ['beginner', 'expert'],
      regionSize: 200,
      simpleRadius: 2,
      complexRadius: 10,
      regionLocationCount: 20,
      avgTravelDistance: 50,
      minTravelDistance: 10,
    },
    otherSettings: {
      baseCombatXP: 100,
      currencyName: 'pennies',
      extraRequiredXPPerCharacterLevel: 50,
      itemSettings: {
        itemValueVariation: 0.1,
        itemTiers: {},
        itemTypes: {
          Sword: { name: 'Sword', category: 'Weapon' },
          Head: { name: 'Head', category: 'Armor' },
          Tools: { name: 'Tools', category: 'Miscellaneous' },
        },
        itemSlots: {
          Head: { name: 'Head', category: 'Armor', type: 'Head', quantity: 1, order: 1 },
          Weapon: { name: 'Weapon', category: 'Weapon', quantity: 2, order: 2 },
        },
      },
      lootValueMultiplier: 1,
      lootValueVariability: 0.2,
      maxCharacterLevel: 100,
      maxMemories: 500,
      minCombatXP: 1,
      npcHealthPerLevel: 10,
      npcMinHealth: 5,
      playerHealthPerLevel: 10,
      playerMinHealth: 20,
      combatTurnTicks: 100,
      nonCombatTurnTicks: 1000,
      startingCharacterLevelUpRequirement: 1000,
      startingInventory: { rope: { name: 'rope', count: 1 } },
      tips: ['Look around.', 'Rest often.'],
    },
    resourceSettings: {
      resources: {
        health: { name: 'health', baseValue: 20, rechargeRate: 1, replenishOnLongRest: true, canCost: false },
        stamina: {
          name: 'stamina',
          baseValue: 20,
          rechargeRate: 2,
          replenishOnLongRest: true,
          canCost: true,
        },
      },
    },
    items: {
      rope: newItem('rope', 'Tools', 'Miscellaneous'),
      cloak: newItem('cloak', 'Tools', 'Miscellaneous'),
      sword: {
        ...newItem('sword', 'Sword', 'Weapon'),
        bonuses: [{ type: 'stat', variable: 'damage', value: 2 }],
      },
    },
    realms: { Oldhills: { name: 'Oldhills', basicInfo: 'Hills older than their names.', known: true } },
    regions: {
      Vale: { name: 'Vale', basicInfo: 'Green and wet.', realm: 'Oldhills', x: 0, y: 0, known: true },
      Eastmoor: { name: 'Eastmoor', basicInfo: 'Peat and fog.', realm: 'Oldhills', x: 1, y: 0 },
    },
    locations: {
      Millford: newLocation({ name: 'Millford', complexityType: 'complex', radius: 10, known: true }),
      'Old Mill': newLocation({ name: 'Old Mill', x: 30, y: 40 }),
      Peatwick: newLocation({ name: 'Peatwick', region: 'Eastmoor', x: -90, y: 0 }),
    },
    npcs: { Odo: newNPC({ name: 'Odo', type: 'human', detailType: 'detailed', basicInfo: 'The ferryman.' }) },
  }
}

/** A goblin at the party's side, unless told otherwise. */
export function newNPC(facts: Partial<NPC> = {}): NPC {
  return {
    name: 'Goblin',
    type: 'goblin',
    level: 1,
    hpCurrent: 20,
    hpMax: 20,
    isLootable: false,
    detailType: 'basic',
    isNearby: true,
    lastSeenTick: 0,
    lastLocation: 'Millford',
    lastArea: '',
    armor: 0,
    damage: 0,
    ...facts,
  }
}

/** A small place in the middle of the Vale, unless told otherwise. */
export function newLocation(facts: Partial<Location> = {}): Location {
  return {
    name: 'Clearing',
    basicInfo: `People know ${facts.name ?? 'Clearing'}.`,
    complexityType: 'simple',
    detailType: 'basic',
    x: 0,
    y: 0,
    radius: 2,
    region: 'Vale',
    ...facts,
  }
}

export function newItem(name: string, type = 'Tools', category = 'Miscellaneous') {
  return { name, description: `A ${name}.`, level: 1, type, category, value: 1, bonuses: [] }
}

function newTier(name: string, startingLevel: number, endingLevel: number, nextTier: string): ClassTier {
  return {
    name,
    startingLevel,
    endingLevel,
    nextTier,
    perkCooldown: endingLevel + 1,
    perkStrength: endingLevel + 1,
    perkDescription: `Fit for a ${name}.`,
    npcHealthModifier: 1,
    npcHealthVariation: 0,
    npcDamageTakenModifier: 1,
    npcHealingTakenModifier: 1,
    npcExperienceModifier: 1,
    playerHealthModifier: 1,
    playerDamageTakenModifier: 1,
    playerHealingTakenModifier: 1,
    bonusSkillPoints: 20,
  }
}
