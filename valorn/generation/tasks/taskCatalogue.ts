/** How the service answers a task. The client only names the model in its log; the service decides. */
export interface AITaskConfig {
  /**
   * Repeats the key under which the entry is stored; catalogue fills both from the same name.
   */
  task: string
  model: string
  /**
   * Optional, like the fields below, because embedText carries only a task and a model.
   */
  outputJson?: boolean
  temperature?: number
  stop?: string[]
  maxTokens?: number
}

/**
 * The keys are plain strings, so the compiler doesn't catch a misspelled task name; looking one up
 * gives undefined.
 */
type AITaskCatalogue = Record<string, AITaskConfig>

/** Whether it answers JSON, its temperature, the texts it stops at and its longest answer in tokens. */
type Settings = Record<string, [outputJson: boolean, temperature: number, stop: string[], maxTokens: number]>

/**
 * The values go by position: generateLoot answers JSON at temperature 0.7, stops at its closing
 * tag and may use 300 tokens. The compiler can't tell a temperature from a token limit if the two
 * are swapped, as both are numbers. A task added here reaches the fine-tuned set too, and the
 * test's count of 35 must grow with it.
 */
const mainSettings: Settings = {
  checkAchievement: [true, 0, ['END'], 150],
  checkTriggers: [true, 0, ['END'], 150],
  generateActionInfo: [true, 0, ['/<action-info>'], 300],
  generateClassOptions: [true, 0.9, ['</generate-class-options>'], 1000],
  generateLearnedAbility: [true, 1, ['</generate-perk>'], 600],
  generateInitialStart: [false, 0.85, ['END'], 700],
  generatePlayerIntents: [true, 0.8, ['</intents>'], 500],
  generateNPCIntents: [true, 0.8, ['</intents>'], 800],
  generateLocationDetails: [false, 0.9, ['</location-details>'], 800],
  generateRegionDetails: [false, 0.9, ['</region-details>'], 3000],
  generateLocationUpdates: [false, 0, ['</location-updates>'], 600],
  runSuperDev: [false, 0, ['</javascript>'], 5000],
  generateItemDetails: [false, 0.8, [], 100],
  generateWorldContent: [true, 0.9, ['</world-content>'], 2000],
  generateNPCDetails: [false, 1, ['</npc-details>'], 1000],
  generateItemUpdates: [true, 0, ['<item-updates>'], 800],
  generateLoot: [true, 0.7, ['</generate-loot>'], 300],
  generateMiscUpdates: [true, 0, ['</misc-updates>'], 400],
  generateNPCUpdates: [true, 0, ['</npc-updates>'], 1600],
  generateNewNPCs: [true, 0, ['</new-npcs>'], 1000],
  generatePastSummary: [false, 0.3, [], 160],
  generateRecentSummary: [false, 0.3, [], 160],
  generateResourceUpdates: [true, 0, ['</resource-changes>'], 200],
  generateStory: [false, 1, ['</story>', 'END'], 600],
  generateStoryPlan: [false, 0.95, ['\n\n', 'END JSON'], 200],
  generateDownedResult: [false, 0.95, ['</downed-result>'], 500],
  recordQuillmereData: [false, 0, ['END'], 1000],
  generateCharacterBackground: [false, 0.9, ['END'], 800],
  generateConsequences: [true, 0.8, ['</generate-consequences>'], 1000],
  generateEncounters: [true, 0.9, ['</encounters>'], 800],
  generateSingleSummary: [false, 0.3, ['</generate-single-summary>'], 600],
  transformPlayerToNPC: [true, 0.7, ['</transform-player>'], 800],
  generateStoryStarts: [true, 0.9, ['</story-starts>'], 1200],
  generateArrivalResult: [true, 0.7, ['</arrival-result>'], 300],
}

/**
 * A row here replaces the main row as a whole, so it must state all four values even if just one
 * differs. For example, generateStory drops from 600 to 300 tokens and gets other stop texts. The
 * tasks without a row, runSuperDev, generateWorldContent and recordQuillmereData, keep the main
 * settings and the main model. A task listed only here would make the names of the two sets
 * differ.
 */
const fineTunedSettings: Settings = {
  checkAchievement: [true, 0, ['END'], 150],
  checkTriggers: [true, 0, ['END'], 150],
  generateActionInfo: [true, 0, ['\n\n', 'END JSON'], 300],
  generateClassOptions: [true, 0.9, ['\n\n', 'END JSON'], 1000],
  generateLearnedAbility: [true, 1, ['</generate-perk>'], 300],
  generateInitialStart: [false, 0.85, ['END'], 700],
  generatePlayerIntents: [true, 0.8, ['</intents>'], 500],
  generateNPCIntents: [true, 0.8, ['</intents>'], 800],
  generateItemDetails: [true, 0.8, [], 200],
  generateLocationDetails: [false, 0.9, ['</location-details>'], 800],
  generateRegionDetails: [false, 0.9, ['</region-details>'], 3000],
  generateLocationUpdates: [false, 0, [], 200],
  generateNPCDetails: [true, 0.8, ['</npc-details>'], 1000],
  generateItemUpdates: [true, 0, ['END JSON'], 300],
  generateLoot: [true, 0.7, ['END JSON'], 300],
  generateMiscUpdates: [true, 0, ['\n\n', 'END JSON'], 400],
  generateNPCUpdates: [true, 0, ['END JSON'], 400],
  generateNewNPCs: [true, 0, ['END JSON'], 400],
  generatePastSummary: [false, 0.3, [], 160],
  generateRecentSummary: [false, 0.3, [], 160],
  generateResourceUpdates: [true, 0, ['\n\n', 'END JSON'], 200],
  generateStory: [false, 1, ['Action:', 'END', '<story>'], 300],
  generateStoryPlan: [false, 0.95, ['\n\n', 'END JSON'], 200],
  generateDownedResult: [false, 0.95, ['</downed-result>'], 500],
  generateCharacterBackground: [false, 0.85, ['END'], 800],
  generateConsequences: [true, 0.8, ['END JSON'], 800],
  generateEncounters: [true, 0.9, ['</encounters>'], 800],
  generateSingleSummary: [false, 0.3, [], 600],
  transformPlayerToNPC: [true, 0.7, ['END JSON'], 800],
  generateStoryStarts: [true, 0.9, ['END JSON'], 1200],
  generateArrivalResult: [true, 0.7, ['</arrival-result>'], 300],
}

/**
 * Makes a new entry object for each row on each call, so the entries of the two sets can be
 * changed separately. The stop lists are not copied; an entry holds the very array from its
 * settings.
 */
function catalogue(settings: Settings, model: string): AITaskCatalogue {
  // The tuple is spread out into named fields: the row for generateLoot becomes an entry with task
  // "generateLoot", the given model, outputJson true, temperature 0.7 and so on.
  return Object.fromEntries(
    Object.entries(settings).map(([task, [outputJson, temperature, stop, maxTokens]]) => [
      task,
      { task, model, outputJson, temperature, stop, maxTokens },
    ]),
  )
}

/**
 * The 34 rows and embedText make 35 tasks. The embedding stands apart because it has its own model
 * and none of the text settings.
 */
const mainSet: AITaskCatalogue = {
  ...catalogue(mainSettings, 'anthropic-claude-3-5-sonnet'),
  embedText: { task: 'embedText', model: 'lepton-text-embedding-bge-base-en-v1.5' },
}

/**
 * The later spread wins, so the order matters: 31 entries are replaced, and four stay as the same
 * objects that mainSet holds. Changing a field of one of those four would change the main set as
 * well.
 */
const fineTunedSet: AITaskCatalogue = {
  ...mainSet,
  ...catalogue(fineTunedSettings, 'openpipe-llama-3-8b-merged-model-v2'),
}
// Runs once, when the module loads. It is confined to this set because generateStory has its own
// row in fineTunedSettings and so its own object. Without that row, the assignment would overwrite
// the model in mainSet.
fineTunedSet.generateStory.model = 'openpipe-mixtral-8x7b-instruct-generate-story-v2b'

/** The tasks by name: the main set, or with `false` the set of fine-tuned models. */
export function getTaskConfig(flag = true) {
  // Hands out the shared set itself, not a copy, so a caller that writes to an entry changes it
  // for all later callers.
  return flag ? mainSet : fineTunedSet
}
