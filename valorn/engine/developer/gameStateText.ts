/** The types of the game state as the AI is told them. Older than the records in places; they are the format. */
export function getGameStateText() {
  // The constant is declared below this function, which works because the body runs only when
  // called, after the module has loaded. A call made while the module is still loading would throw
  // a ReferenceError. Each call gives the same string, whatever the current game holds.
  return gameStateText
}

/**
 * All of this is one string: its import loads nothing, and a mistake inside is no compile error. A
 * backtick or a dollar sign with an opening brace would need escaping. Keep each record above
 * those that use it, as a const is unusable before its declaration, and start declarations and
 * section headings at the line's beginning, where the test looks for them. Fields in t.type are
 * required and those in t.partial may be missing, so a record with both is an intersection: an
 * ItemInstance needs name and count, but can lack equippedSlot.
 */
const gameStateText = `import * as t from 'io-ts'

/* Basic Types */

// Defines a resource such as health, and how much of it is left
const CharacterResource_Dynamic = t.type({
  max: t.number,
  name: t.string,
  value: t.number,
})

// Defines what an item adds while it is equipped
const ItemBonus_Dynamic = t.type({
  type: t.union([t.literal('resource'), t.literal('stat'), t.literal('attribute'), t.literal('skill')]),
  variable: t.string,
  value: t.number,
})

// Defines a kind of item
const Item_Dynamic = t.type({
  description: t.string,
  level: t.number,
  name: t.string,
  type: t.string,
  category: t.string,
  value: t.number,
  bonuses: t.array(ItemBonus_Dynamic),
})

// Represents an item that somebody carries
const ItemInstance_Dynamic = t.intersection([
  t.type({
    name: t.string,
    count: t.number,
  }),
  t.partial({
    equippedSlot: t.string,
  }),
])

// Represents everything a character carries, by item name
const Inventory_Dynamic = t.record(t.string, ItemInstance_Dynamic)

// Represents a character's skill
const Skill_Dynamic = t.type({
  attribute: t.string,
  level: t.number,
  name: t.string,
  xp: t.number,
  xpToNextLevel: t.number,
})

/* Perk Types */

// Defines what a character needs before it can unlock a perk
const PerkRequirement_Dynamic = t.type({
  amount: t.number,
  type: t.string,
  variable: t.string,
})

// Defines a lasting gain of a passive perk
const PerkBenefit_Dynamic = t.type({
  amount: t.number,
  type: t.string,
  variable: t.string,
})

// Defines a perk
const Perk_Dynamic = t.intersection([
  t.type({
    cost: t.number,
    description: t.string,
    name: t.string,
    requirements: t.array(PerkRequirement_Dynamic),
    source: t.string,
    strength: t.number,
    type: t.string,
  }),
  t.partial({
    active: t.boolean,
    benefits: t.array(PerkBenefit_Dynamic),
    cooldown: t.number,
    lastUsedTick: t.number,
    series: t.string,
    sourceSpecific: t.string,
  }),
])

/* Character and Race Types */

// Defines a race
const Race_Dynamic = t.type({
  attributeBonuses: t.record(t.string, t.number),
  description: t.string,
  name: t.string,
})

// Defines a character class
const CharacterClass_Dynamic = t.type({
  description: t.string,
  name: t.string,
  skillBonuses: t.record(t.string, t.number),
  tier: t.string,
})

// Represents experience gained in a skill
const SkillXPGain_Dynamic = t.type({
  skill: t.string,
  amount: t.union([t.literal('small'), t.literal('medium'), t.literal('large'), t.literal('huge')]),
  attribute: t.string,
})

// Represents a player character
const CharacterState_Dynamic = t.intersection([
  t.type({
    attributes: t.record(t.string, t.number),
    availableCustomPerks: t.array(Perk_Dynamic),
    class: CharacterClass_Dynamic,
    characterLevel: t.number,
    characterName: t.string,
    characterResources: t.record(t.string, CharacterResource_Dynamic),
    characterXP: t.number,
    characterXPGain: t.number,
    characterXPToNextLevel: t.number,
    freePerks: t.number,
    gender: t.string,
    inventory: Inventory_Dynamic,
    lastTrainingTick: t.number,
    nextClassAdvancement: t.number,
    race: Race_Dynamic,
    skillXPGains: t.array(SkillXPGain_Dynamic),
    skills: t.record(t.string, Skill_Dynamic),
    traits: t.array(t.string),
    unlockedPerks: t.array(Perk_Dynamic),
    statusEffects: t.array(t.string),
  }),
  t.partial({
    classAdvancementOptions: t.array(CharacterClass_Dynamic),
    newPerk: Perk_Dynamic,
    personality: t.string,
    profilePicture: t.string,
    customBackground: t.string,
    pendingSkillToLearn: t.string,
  }),
])

/* NPC Types */

// Defines a kind of NPC and the damage it fears or shrugs off
const NPCType_Dynamic = t.type({
  name: t.string,
  vulnerabilities: t.array(t.string),
  resistances: t.array(t.string),
  immunities: t.array(t.string),
  imageURL: t.string,
  description: t.string,
})

// Represents the condition of an NPC; the empty text means well
const NPC_Status_Dynamic = t.union([
  t.literal('near death'),
  t.literal('dead'),
  t.literal(''),
  t.undefined,
])

// Represents a non-player character
const NPC_Dynamic = t.intersection([
  t.type({
    type: t.string,
    hpCurrent: t.number,
    hpMax: t.number,
    isLootable: t.boolean,
    level: t.number,
    name: t.string,
    detailType: t.union([t.literal('basic'), t.literal('detailed')]),
    isNearby: t.boolean,
    lastSeenTick: t.number,
    lastLocation: t.string,
    lastArea: t.string,
    armor: t.number,
    damage: t.number,
  }),
  t.partial({
    relationship: t.number,
    status: NPC_Status_Dynamic,
    embeddingId: t.string,
    basicInfo: t.string,
    known: t.boolean,
    personality: t.array(t.string),
    hiddenInfo: t.string,
    willRevealHiddenInfo: t.string,
    abilities: t.array(t.string),
    items: t.array(t.string),
  }),
])

// Represents what an NPC does in a turn
const NPCAction_Dynamic = t.type({
  action: t.string,
  characterName: t.string,
  type: t.string,
  targets: t.array(t.string),
  damageAction: t.boolean,
  damageType: t.union([t.string, t.undefined]),
})

// Represents what the story did to an NPC
const NPCUpdate_Dynamic = t.intersection([
  t.type({
    characterName: t.string,
    changeType: t.string,
    changeValue: t.string,
    gameTick: t.number,
    duplicateDamage: t.boolean,
  }),
  t.partial({
    source: t.string,
  }),
])

// Represents an NPC that has just appeared
const NewNPC_Dynamic = t.type({
  characterName: t.string,
  type: t.string,
  level: t.number,
})

/* Location and Area Types */

// Represents a region of the map
const Region_Dynamic = t.intersection([
  t.type({
    name: t.string,
    height: t.number,
    width: t.number,
    coordinates: t.array(t.number),
  }),
  t.partial({
    fixed: t.boolean,
    known: t.boolean,
    basicInfo: t.string,
    embeddingId: t.string,
    maxLocationDistance: t.number,
    locationsFilled: t.boolean,
  }),
])

// Represents a way from one location to another
const Path_Dynamic = t.intersection([
  t.type({
    start: t.string,
    end: t.string,
    direction: t.number,
    distance: t.number,
  }),
  t.partial({
    basicInfo: t.string,
  }),
])

// Represents a place the party can travel to
const Location_Dynamic = t.intersection([
  t.type({
    name: t.string,
    complexityType: t.union([t.literal('simple'), t.literal('complex'), t.literal('wilderness')]),
    detailType: t.union([t.literal('basic'), t.literal('detailed')]),
  }),
  t.partial({
    fixed: t.boolean,
    known: t.boolean,
    visited: t.boolean,
    size: t.string,
    distance: t.number,
    basicInfo: t.string,
    hiddenInfo: t.string,
    lastVisitedTick: t.number,
    difficultyTier: t.string,
    embeddingId: t.string,
    region: t.string,
    areas: t.record(t.string, t.string),
    paths: t.record(t.string, Path_Dynamic),
    pathsFilled: t.boolean,
    visitedAreas: t.array(t.string),
    coordinates: t.array(t.number),
    radius: t.number,
  }),
])

// Represents the storyteller's plan
const PlanState_Dynamic = t.type({
  lastPlanTick: t.number,
  previousPlan: t.string,
  planType: t.string,
  storytellerPlan: t.string,
})

/* Memory and Summary Types */

// Represents something the game remembers
const Memory_Dynamic = t.type({
  type: t.string,
  gameTick: t.number,
  text: t.string,
  embeddingId: t.string,
  lastUsedTick: t.number,
})

// Represents the memory bank of the game
const MemoryBank_Dynamic = t.type({
  memories: t.array(Memory_Dynamic),
})

// Represents the summary of a stretch of messages
const Summary_Dynamic = t.type({
  endMessageInd: t.number,
  gameTick: t.number,
  startMessageInd: t.number,
  summary: t.string,
  tier: t.number,
})

/* Game Mechanics Types */

// Defines the phases of a turn
const LifecyclePhase_Dynamic = t.union([
  t.literal('CreateCharacter'),
  t.literal('Intent'),
  t.literal('Planning'),
  t.literal('Story'),
  t.literal('State'),
  t.literal('End'),
])

// Represents a command of a player
const Command_Dynamic = t.intersection([
  t.type({
    type: t.union([
      t.literal('Continue'),
      t.literal('Action'),
      t.literal('IntroduceLocalPlayer'),
      t.literal('EditInventory'),
      t.literal('SwitchCharacter'),
      t.literal('UpdateSettings'),
      t.literal('LootNPC'),
      t.literal('retire'),
      t.literal('resetWorld'),
      t.literal('EquipItem'),
      t.literal('UnlockPerk'),
      t.literal('GetNextClasses'),
      t.literal('UpgradeClass'),
      t.literal('ConfirmLearnSkill'),
      t.literal('FinishTravel'),
      t.literal('Encounter'),
      t.literal('Event'),
    ]),
    input: t.string,
  }),
  t.partial({
    isRemote: t.boolean,
    update: t.UnknownRecord,
  }),
])

// Defines when a trigger fires
const Condition_Dynamic = t.type({
  embeddingId: t.string,
  text: t.string,
  type: t.literal('storyCondition'),
})

// Defines what a trigger does
const Effect_Dynamic = t.type({
  newPlan: t.string,
  type: t.literal('storytellerPlan'),
})

// Defines a trigger of the world
const Trigger_Dynamic = t.type({
  condition: Condition_Dynamic,
  effects: t.array(Effect_Dynamic),
  name: t.string,
  recurring: t.boolean,
})

// Represents a skill check of an earlier turn
const PastSkillCheck_Dynamic = t.type({
  gameTick: t.number,
  relevantSkill: t.string,
  successLevel: t.string,
  difficulty: t.string,
  action: t.string,
})

// Represents a change of somebody's inventory
const ItemUpdate_Dynamic = t.intersection([
  t.type({
    change: t.number,
    characterName: t.string,
    gameTick: t.number,
    itemName: t.string,
  }),
  t.partial({
    type: t.string,
    description: t.string,
  }),
])

// Represents a change of a character's resource
const ResourceChange_Dynamic = t.type({
  change: t.number,
  character: t.string,
  resource: t.string,
  source: t.string,
  type: t.string,
})

/* Game Settings and Feature Flags */

// Represents the settings of this game
const GameSettings_Dynamic = t.type({
  difficulty: t.string,
  devLogging: t.boolean,
  devModels: t.boolean,
  music: t.boolean,
  volume: t.number,
  storyModel: t.string,
  storyPlanFrequency: t.string,
  selectedAIDM: t.string,
})

// Represents what a retired character leaves behind
const RetirementResults_Dynamic = t.type({
  consequences: t.array(t.string),
  summary: t.string,
})

/* Party and Multiplayer Types */

// Represents the party, where it is and what it is doing
const PartyState_Dynamic = t.intersection([
  t.type({
    actionRandomnessCards: t.array(t.number),
    canTravel: t.boolean,
    currentLocation: t.string,
    currentPlayer: t.string,
    timeOfDay: t.string,
    day: t.number,
    currentLocationArea: t.string,
    partyMembers: t.array(t.string),
    partyShortId: t.string,
    currentMode: t.string,
    musicMood: t.string,
    currentCoordinates: t.array(t.number),
  }),
  t.partial({
    retirementResults: RetirementResults_Dynamic,
  }),
])

/* Embedding Types */

// Represents the vectors of texts, by embedding id
const Embeddings_Dynamic = t.record(t.string, t.array(t.number))

// Represents a player's skill check
const ActionInfoResults_Dynamic = t.type({
  actionRandomnessCards: t.array(t.number),
  allModifiers: t.array(t.type({ modifier: t.number, name: t.string })),
  bonus: t.number,
  bonuses: t.record(t.string, t.number),
  check: t.number,
  modelResult: t.type({
    contextModifiers: t.array(t.type({ modifier: t.number, name: t.string })),
    difficulty: t.string,
    difficultyScore: t.number,
    impactIfSuccessful: t.number,
    necessaryItems: t.array(t.string),
    questAction: t.boolean,
    reason: t.string,
    relevantItemsInInventory: t.array(t.string),
    relevantSkill: t.string,
  }),
  success: t.boolean,
  successLevel: t.string,
  successMessage: t.string,
  successScore: t.number,
})

// Represents suggested next actions
const ActionOptionResults_Dynamic = t.type({
  modelResult: t.type({ actionOptions: t.array(t.string) }),
})

// Represents a perk made for one character
const CustomPerkResults_Dynamic = t.type({
  modelResult: Perk_Dynamic,
  newPerk: Perk_Dynamic,
})

// Represents what a player means to do
const Intent_Dynamic = t.union([
  t.type({
    type: t.literal('skillCheck'),
    action: t.string,
    skill: t.string,
    context: t.string,
    targets: t.array(t.string),
  }),
  t.type({
    type: t.literal('attack'),
    action: t.string,
    skill: t.string,
    context: t.string,
    targets: t.array(t.string),
    damageType: t.string,
  }),
  t.type({ type: t.literal('equipItem'), item: t.string, slot: t.string }),
  t.type({ type: t.literal('inspectItem'), item: t.string }),
  t.type({ type: t.literal('evadeEnemy'), skill: t.string }),
  t.type({ type: t.literal('leaveLocation') }),
  t.type({
    type: t.literal('defend'),
    skill: t.string,
    targets: t.array(t.string),
    vulnerability: t.array(t.string),
  }),
  t.type({ type: t.literal('buff'), skill: t.string, targets: t.array(t.string) }),
  t.type({ type: t.literal('lootBody'), enemy: t.string }),
  t.type({ type: t.literal('inquireNPC'), npc: t.string }),
  t.type({ type: t.literal('readDocument'), document: t.string }),
  t.intersection([
    t.type({ type: t.literal('travel') }),
    t.partial({ location: t.string, direction: t.number }),
  ]),
  t.intersection([t.type({ type: t.literal('move') }), t.partial({ area: t.string })]),
])

// Represents the intents of a turn
const IntentResults_Dynamic = t.type({
  modelResult: t.type({ intents: t.array(Intent_Dynamic) }),
})

// Represents the inventory changes of a turn
const ItemUpdateResults_Dynamic = t.type({
  modelResult: t.type({ itemUpdates: t.array(ItemUpdate_Dynamic) }),
})

// Represents what was written about an NPC
const NPCDetail_Dynamic = t.type({
  npcNeedingDetail: t.string,
  name: t.string,
  basicInfo: t.string,
  personality: t.array(t.string),
  hiddenInfo: t.string,
  willRevealHiddenInfo: t.string,
  abilities: t.array(t.string),
  items: t.array(t.string),
})

// Represents the NPCs that were given details
const NPCDetailsResults_Dynamic = t.array(NPCDetail_Dynamic)

// Represents the location that was given details
const LocationDetailsResult_Dynamic = t.type({
  newLocation: t.union([Location_Dynamic, t.undefined]),
  embedding: t.union([t.array(t.number), t.undefined]),
  locationToGenerate: t.union([Location_Dynamic, t.undefined]),
})

// Represents new locations and the ways to them
const LocationPathResults_Dynamic = t.type({
  sourceLocation: t.union([t.string, t.undefined]),
  newLocations: t.array(Location_Dynamic),
  locationEmbeddings: t.array(t.array(t.number)),
  newRegions: t.array(Region_Dynamic),
  regionEmbeddings: t.array(t.array(t.number)),
  pathUpdates: t.record(t.string, t.array(Path_Dynamic)),
})

// Represents a new region and what lies in and around it
const RegionLocationResults_Dynamic = t.type({
  newRegion: t.union([Region_Dynamic, t.undefined]),
  embedding: t.union([t.array(t.number), t.undefined]),
  regionLocations: t.array(Location_Dynamic),
  locationEmbeddings: t.array(t.array(t.number)),
  adjacentRegions: t.array(Region_Dynamic),
  adjacentRegionEmbeddings: t.array(t.array(t.number)),
})

// Represents places the party may pass on a journey
const IntermediateLocationsResults_Dynamic = t.type({
  possibleLocations: t.array(
    t.type({
      circumstance: t.string,
      name: t.string,
      basicInfo: t.string,
      distance: t.number,
    }),
  ),
})

// Represents a major event of the story
const MajorEvent_Dynamic = t.type({
  type: t.string,
  description: t.string,
})

// Represents everything else that changed in a turn
const MiscUpdateResults_Dynamic = t.type({
  modelResult: t.intersection([
    t.type({
      canTravel: t.boolean,
      currentMode: t.string,
      musicMood: t.string,
      skillXPGains: t.array(SkillXPGain_Dynamic),
      timeOfDay: t.string,
      threatLevel: t.string,
      majorEvent: MajorEvent_Dynamic,
    }),
    t.partial({
      currentScene: t.string,
      learnedAbility: t.type({ name: t.string, description: t.string }),
    }),
  ]),
})

// Represents what the NPCs do in a turn
const NPCActionResults_Dynamic = t.type({
  modelResult: t.type({ npcActions: t.array(NPCAction_Dynamic) }),
})

// Represents what happened to the NPCs in a turn
const NPCUpdateResults_Dynamic = t.type({
  modelResult: t.type({
    npcUpdates: t.array(NPCUpdate_Dynamic),
    partyChanges: t.array(t.type({ changeType: t.string, characterName: t.string })),
    followNPCs: t.array(t.string),
  }),
})

// Represents the NPCs that appeared in a turn
const NewNPCResults_Dynamic = t.type({
  modelResult: t.type({
    newNPCs: t.array(NewNPC_Dynamic),
    newNPCTypes: t.array(NPCType_Dynamic),
  }),
})

// Represents older summaries folded into one
const PastSummaryResults_Dynamic = t.type({
  memories: t.array(Memory_Dynamic),
  modelResult: t.string,
  newEmbeddings: Embeddings_Dynamic,
  summary: Summary_Dynamic,
})

// Represents a new storyteller plan
const PlanningUpdateResults_Dynamic = t.type({
  modelResult: t.string,
  planType: t.string,
  storytellerPlan: t.string,
})

// Represents the summary of the newest messages
const RecentSummaryResults_Dynamic = t.type({
  modelResult: t.string,
  newEmbeddings: Embeddings_Dynamic,
  newMemory: Memory_Dynamic,
  summary: Summary_Dynamic,
})

// Represents the memories that matter in a turn
const RelevantMemoryResults_Dynamic = t.type({
  memories: t.array(Memory_Dynamic),
})

// Represents a status effect that comes or goes
const StatusChange_Dynamic = t.type({
  character: t.string,
  status: t.string,
  action: t.union([t.literal('add'), t.literal('remove')]),
  source: t.string,
})

// Represents the changes of the characters' resources
const ResourceUpdateResults_Dynamic = t.type({
  modelResult: t.type({
    resourceChanges: t.array(ResourceChange_Dynamic),
    statusChanges: t.array(StatusChange_Dynamic),
  }),
})

// Represents where the party is after a turn
const LocationUpdateResults_Dynamic = t.type({
  modelResult: t.type({
    currentLocation: t.string,
    currentLocationArea: t.string,
    followNPCs: t.array(t.string),
    newLocations: t.array(Location_Dynamic),
    newRegions: t.array(Region_Dynamic),
    newPaths: t.array(Path_Dynamic),
    locationEmbeddings: t.array(t.array(t.number)),
    regionEmbeddings: t.array(t.array(t.number)),
  }),
})

// Represents the story written for a player
const StoryGenerationResults_Dynamic = t.type({
  action: t.string,
  generation: t.string,
  modelResult: t.string,
  storyModelUsed: t.string,
})

// Represents the triggers that fired, and those that might
const TriggerResults_Dynamic = t.type({
  modelResult: t.string,
  topPotentialTriggers: t.array(Trigger_Dynamic),
  triggeredTriggers: t.array(Trigger_Dynamic),
})

// Represents the damage and healing of a turn
const DamageResults_Dynamic = t.array(
  t.intersection([
    t.type({
      successLevel: t.string,
      source: t.string,
      target: t.string,
      amount: t.number,
      method: t.string,
    }),
    t.partial({
      endState: t.string,
      mitigated: t.string,
      buffed: t.string,
    }),
  ]),
)

// Represents one request to the AI and its answer
const AITaskRecord_Dynamic = t.intersection([
  t.type({
    params: t.type({
      task: t.string,
      instructions: t.string,
      messages: t.array(t.type({ role: t.string, content: t.string })),
    }),
    result: t.string,
    startTime: t.number,
  }),
  t.partial({
    endTime: t.number,
    error: t.string,
  }),
])

// Represents what the phases of the current turn found out
const SystemResults_Dynamic = t.type({
  tasks: t.record(t.string, AITaskRecord_Dynamic),
  intent: t.partial({
    intentResults: IntentResults_Dynamic,
    actionEmbedding: t.array(t.number),
    relevantLocations: t.array(Location_Dynamic),
  }),
  planning: t.partial({
    actionInfoResults: ActionInfoResults_Dynamic,
    npcActionResults: NPCActionResults_Dynamic,
    relevantMemoryResults: RelevantMemoryResults_Dynamic,
    triggerResults: TriggerResults_Dynamic,
    npcDetailsResults: NPCDetailsResults_Dynamic,
    locationDetailsResults: LocationDetailsResult_Dynamic,
    locationPathResults: LocationPathResults_Dynamic,
    regionLocationResults: RegionLocationResults_Dynamic,
    intermediateLocationsResults: IntermediateLocationsResults_Dynamic,
    damageResults: DamageResults_Dynamic,
  }),
})

// Defines a situation a character can start in
const StoryStart_Dynamic = t.intersection([
  t.type({
    name: t.string,
    description: t.string,
    storyStart: t.string,
  }),
  t.partial({
    firstQuest: t.string,
  }),
])

// Represents what earlier characters left behind
const LegacyState_Dynamic = t.type({
  legacySummary: t.string,
  consequences: t.array(t.string),
  storyStarts: t.array(StoryStart_Dynamic),
  legacyNumber: t.number,
})

// Represents what happened in earlier turns
const PastUpdates_Dynamic = t.type({
  itemUpdates: t.array(ItemUpdate_Dynamic),
  skillChecks: t.array(PastSkillCheck_Dynamic),
  npcActions: t.array(NPCAction_Dynamic),
  threatLevels: t.array(t.string),
  majorEvents: t.array(MajorEvent_Dynamic),
  learnedAbilities: t.array(t.type({ name: t.string, description: t.string })),
  scenes: t.array(t.string),
  travelIntents: t.array(t.string),
})

// Represents the identity of a saved game
const GameConfig_Dynamic = t.type({
  valornVersion: t.literal(24),
  saveSlot: t.number,
  worldId: t.string,
  worldShortId: t.string,
  inviteShortId: t.string,
})

// Represents the engine's own counters
const EngineState_Dynamic = t.type({
  ticks: t.number,
  seed: t.string,
  phase: LifecyclePhase_Dynamic,
  triggerCount: t.record(t.string, t.number),
  abort: t.union([t.boolean, t.string]),
})

// Represents what the player is shown beside the story
const UIState_Dynamic = t.intersection([
  t.type({
    gameMessage: t.string,
    remainingTips: t.array(t.string),
  }),
  t.partial({
    gameError: t.string,
    modalRoute: t.string,
    confirmationMessage: t.string,
  }),
])

/* Complete Game State Type */

// Represents a whole game
const GameStateV24_Dynamic = t.intersection([
  t.type({
    // Game file configuration
    gameConfig: GameConfig_Dynamic,

    // Engine state
    engineState: EngineState_Dynamic,

    // UI state
    uiState: UIState_Dynamic,

    // Game entities
    items: t.record(t.string, Item_Dynamic),
    locations: t.record(t.string, Location_Dynamic),
    regions: t.record(t.string, Region_Dynamic),
    npcs: t.record(t.string, NPC_Dynamic),
    players: t.record(t.string, CharacterState_Dynamic),
    npcTypes: t.record(t.string, NPCType_Dynamic),

    // Party and campaign state
    planState: PlanState_Dynamic,
    partyState: PartyState_Dynamic,

    // Memory and history
    memoryBank: MemoryBank_Dynamic,
    messages: t.array(t.string),
    summaries: t.array(Summary_Dynamic),
    embeddings: Embeddings_Dynamic,

    // Legacy state
    legacyState: t.union([LegacyState_Dynamic, t.undefined]),

    // Settings
    gameSettings: GameSettings_Dynamic,

    // Past and process data
    pastUpdates: PastUpdates_Dynamic,
    systemResults: SystemResults_Dynamic,
  }),
  t.partial({
    actionOptions: t.array(t.string),
    command: Command_Dynamic,
  }),
])

/* Exports for Dynamic Type Checking */

export {
  CharacterClass_Dynamic,
  Embeddings_Dynamic,
  GameStateV24_Dynamic,
  Item_Dynamic,
  Memory_Dynamic,
  NPCType_Dynamic,
  Perk_Dynamic,
  Race_Dynamic,
  Trigger_Dynamic,
  StoryStart_Dynamic,
  Inventory_Dynamic,
  Region_Dynamic,
  Path_Dynamic,
  Location_Dynamic,
  NPC_Dynamic,
  DamageResults_Dynamic,
  StatusChange_Dynamic,
}

/* Exports for Types */

export type CharacterResource = t.TypeOf<typeof CharacterResource_Dynamic>
export type Item = t.TypeOf<typeof Item_Dynamic>
export type ItemInstance = t.TypeOf<typeof ItemInstance_Dynamic>
export type Inventory = t.TypeOf<typeof Inventory_Dynamic>
export type Skill = t.TypeOf<typeof Skill_Dynamic>
export type Perk = t.TypeOf<typeof Perk_Dynamic>
export type Race = t.TypeOf<typeof Race_Dynamic>
export type CharacterClass = t.TypeOf<typeof CharacterClass_Dynamic>
export type SkillXPGain = t.TypeOf<typeof SkillXPGain_Dynamic>
export type CharacterState = t.TypeOf<typeof CharacterState_Dynamic>
export type NPC_Status = t.TypeOf<typeof NPC_Status_Dynamic>
export type NPC = t.TypeOf<typeof NPC_Dynamic>
export type NPCAction = t.TypeOf<typeof NPCAction_Dynamic>
export type NPCUpdate = t.TypeOf<typeof NPCUpdate_Dynamic>
export type NewNPC = t.TypeOf<typeof NewNPC_Dynamic>
export type Region = t.TypeOf<typeof Region_Dynamic>
export type Path = t.TypeOf<typeof Path_Dynamic>
export type Location = t.TypeOf<typeof Location_Dynamic>
export type Memory = t.TypeOf<typeof Memory_Dynamic>
export type MemoryBank = t.TypeOf<typeof MemoryBank_Dynamic>
export type Summary = t.TypeOf<typeof Summary_Dynamic>
export type LifecyclePhase = t.TypeOf<typeof LifecyclePhase_Dynamic>
export type Command = t.TypeOf<typeof Command_Dynamic>
export type Effect = t.TypeOf<typeof Effect_Dynamic>
export type Trigger = t.TypeOf<typeof Trigger_Dynamic>
export type ItemUpdate = t.TypeOf<typeof ItemUpdate_Dynamic>
export type ResourceChange = t.TypeOf<typeof ResourceChange_Dynamic>
export type GameSettings = t.TypeOf<typeof GameSettings_Dynamic>
export type ActionInfoResults = t.TypeOf<typeof ActionInfoResults_Dynamic>
export type ActionOptionResults = t.TypeOf<typeof ActionOptionResults_Dynamic>
export type CustomPerkResults = t.TypeOf<typeof CustomPerkResults_Dynamic>
export type Intent = t.TypeOf<typeof Intent_Dynamic>
export type IntentResults = t.TypeOf<typeof IntentResults_Dynamic>
export type ItemUpdateResults = t.TypeOf<typeof ItemUpdateResults_Dynamic>
export type NPCDetail = t.TypeOf<typeof NPCDetail_Dynamic>
export type NPCDetailsResults = t.TypeOf<typeof NPCDetailsResults_Dynamic>
export type LocationDetailsResult = t.TypeOf<typeof LocationDetailsResult_Dynamic>
export type LocationPathResults = t.TypeOf<typeof LocationPathResults_Dynamic>
export type RegionLocationResults = t.TypeOf<typeof RegionLocationResults_Dynamic>
export type MiscUpdateResults = t.TypeOf<typeof MiscUpdateResults_Dynamic>
export type NPCActionResults = t.TypeOf<typeof NPCActionResults_Dynamic>
export type NPCUpdateResults = t.TypeOf<typeof NPCUpdateResults_Dynamic>
export type NewNPCResults = t.TypeOf<typeof NewNPCResults_Dynamic>
export type PastSummaryResults = t.TypeOf<typeof PastSummaryResults_Dynamic>
export type PlanningUpdateResults = t.TypeOf<typeof PlanningUpdateResults_Dynamic>
export type RecentSummaryResults = t.TypeOf<typeof RecentSummaryResults_Dynamic>
export type RelevantMemoryResults = t.TypeOf<typeof RelevantMemoryResults_Dynamic>
export type StatusChange = t.TypeOf<typeof StatusChange_Dynamic>
export type ResourceUpdateResults = t.TypeOf<typeof ResourceUpdateResults_Dynamic>
export type LocationUpdateResults = t.TypeOf<typeof LocationUpdateResults_Dynamic>
export type StoryGenerationResults = t.TypeOf<typeof StoryGenerationResults_Dynamic>
export type TriggerResults = t.TypeOf<typeof TriggerResults_Dynamic>
export type DamageResults = t.TypeOf<typeof DamageResults_Dynamic>
export type SystemResults = t.TypeOf<typeof SystemResults_Dynamic>
export type LegacyState = t.TypeOf<typeof LegacyState_Dynamic>
export type PastUpdates = t.TypeOf<typeof PastUpdates_Dynamic>
export type GameStateV24 = t.TypeOf<typeof GameStateV24_Dynamic>
`
