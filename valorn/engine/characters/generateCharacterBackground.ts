/*
 * Assembles a prompt from the world, the character's choices and whatever else is at hand, and has
 * the AI write a background from it. Memories are retrieved first, because their number helps
 * decide whether the prompt also needs a random story arc. Each section is built as a string that
 * stays empty when it doesn't apply, and the empty ones are removed just before sending.
 */
import { getRandomAuthorSeed } from '../../generation/npcs/authorSeeds'
import { getDMConfig } from '../../generation/story/personas'
import { answerText, user, type RunAITask } from '../ai/aiTask'
import { getRelevantMemories } from '../memory/retrieval'
import type { GameState } from '../records/gameState'
import type { LegacyState, Memory } from '../records/story'
import type { CharacterChoices } from '../records/worldConfig'
import type { WorldState } from '../world/worldState'
import { getRandomBackgroundArc } from './backgroundArcs'
import { getBackgroundInstructions } from './backgroundInstructions'
import { describeClass, describeRace } from './descriptions'
import { capitalizeWords, findEntry } from './names'

/** With this many memories of the world to draw on, a background needs no further structure. */
const memoryCount = 5

/** An origin and a description for a character being created; empty when the AI gives none. */
export async function generateCharacterBackground(
  worldState: WorldState,
  gameState: GameState | undefined,
  characterChoices: CharacterChoices,
  runAITask: RunAITask,
  isLocalCharacter = false,
): Promise<string> {
  const { worldConfig } = worldState
  const { race, characterClass, backgroundElements, storyStart, selectedDM } = characterChoices
  const raceDescription = describeRace(worldConfig, race)
  const classDescription = describeClass(worldConfig, characterClass)
  // The player's idea and both descriptions form one search text, so the memories suit this
  // character. Empty parts are left out of it.
  const memories = await getRelevantMemories({
    gameState,
    worldState,
    runAITask,
    queryOrEmbedding: [backgroundElements, raceDescription, classDescription].filter(Boolean).join(' '),
    n: memoryCount,
    randomizeAfterTopN: 2,
  })

  // A legacy without a summary counts as none: it adds no section and doesn't hold back the arc.
  const legacy = gameState?.legacyState?.legacySummary ? gameState.legacyState : undefined
  // A character that joins a game as a local one isn't tied to the first quest of the story.
  const firstQuest = isLocalCharacter ? '' : storyStart?.firstQuest
  // The arc is for characters with little to go on. Four memories with no idea and no legacy call
  // for it; a fifth memory, an idea or a legacy each rules it out. The first quest has no say in
  // this.
  const isOpen = !isLocalCharacter && !legacy && !backgroundElements && memories.length < memoryCount
  // The order here is the order in which the AI reads the sections.
  const messages = [
    `WORLD FOUNDATION:\nThis character exists within the following world:\n${worldConfig.storySettings.worldBackground}`,
    memories.length > 0 ? describeInspiration(memories) : '',
    describeFoundation(raceDescription, classDescription, characterChoices),
    legacy ? describeLegacy(legacy) : '',
    backgroundElements ? `${creativeDirection}\n\n${backgroundElements}` : '',
    firstQuest ? `REQUIRED BACKGROUND ELEMENTS (always include): ${firstQuest}` : '',
    isOpen ? describeArc() : '',
  ]
  const answer = await runAITask({
    task: 'generateCharacterBackground',
    instructions: getBackgroundInstructions(getRandomAuthorSeed(), getDMConfig(selectedDM)),
    messages: messages.filter(Boolean).map(user),
    devMode: true,
  })
  return answerText(answer)
}

function describeFoundation(race: string, characterClass: string, characterChoices: CharacterChoices) {
  return `CHARACTER FOUNDATION:
Core traits and characteristics:
Race: ${race}

Class: ${characterClass}

Other Details:
${JSON.stringify(getDetails(characterChoices))}`
}

/**
 * The chosen name is capitalised for the prompt alone; the choices themselves stay as they are.
 * Blank elective skills are dropped, so unfilled picks don't reach the AI.
 */
function getDetails(characterChoices: CharacterChoices) {
  const { name, race, characterClass, gender, additionalSkills } = characterChoices
  return {
    name: capitalizeWords(name),
    race: race.name,
    class: characterClass.name,
    gender,
    notableAttributes: getNotableAttributes(characterChoices),
    skills: {
      core: Object.keys(characterClass.skillBonuses ?? {}),
      elective: (additionalSkills ?? []).filter(Boolean),
    },
  }
}

/** Talents and weaknesses, with what the race adds. */
function getNotableAttributes({ attributes, race }: CharacterChoices) {
  // A missing value counts as 0 before the bonus is added. A strength of 13 with a racial bonus of
  // 1 makes 14 and so becomes a talent.
  const values = Object.entries(attributes ?? {}).map(
    ([name, value]) => [name, (value || 0) + (findEntry(race.attributeBonuses, name) ?? 0)] as const,
  )
  // Both limits are inclusive, and values between 7 and 14 go unmentioned.
  const high = values.filter(([, value]) => value >= 14).map(([name]) => name)
  const low = values.filter(([, value]) => value <= 7).map(([name]) => name)
  // Spreading false adds nothing, so an empty list leaves no key behind in the JSON.
  return { ...(high.length > 0 && { high }), ...(low.length > 0 && { low }) }
}

function describeInspiration(memories: Memory[]) {
  return `POSSIBLE INSPIRATION:
These details of the world may be relevant. Use those that fit. Assume that the reader knows nothing of the world yet, and give context, for example in appositional clauses. You may ignore them where they are excessive or irrelevant.

${memories.map(({ text }) => text).join('\n')}`
}

function describeLegacy({ legacySummary, consequences }: LegacyState) {
  return `LEGACY CONTEXT:
The following events have already happened in this world. Refer to them, or to their consequences, where it makes sense.

World Events:
${legacySummary}

Major Consequences:
${consequences.map((consequence) => `- ${consequence}`).join('\n')}`
}

const creativeDirection = `
CREATIVE DIRECTION:
The player gave this background concept. Always use its elements. You may adapt them to keep the background short, and compatible with the world and character foundations.`.trim()

/**
 * Draws a new arc on each call, so two characters made from the same choices can get different
 * structures.
 */
function describeArc() {
  const { primaryFocus, secondaryElements, contextualPrompts } = getRandomBackgroundArc()
  return [
    'BACKGROUND STRUCTURE:',
    `* Primary Focus: ${primaryFocus}`,
    `* Secondary Elements: ${secondaryElements.join(', ')}`,
    ...contextualPrompts.map((prompt) => `* ${prompt}`),
  ].join('\n')
}
