/*
 * Asks the AI for the first scene of a new game and returns its text for getInitialGameState to
 * store as the first message. Race, class, background and chosen start form a query that finds
 * related memories. Those memories, the world's own start instructions and the starting place go
 * out as user messages, while the character sheet and the storyteller's scene settings fill the
 * instructions. The player and the party's location must be in the game state beforehand, since
 * both are read from it.
 */
import { getDMConfig } from '../../generation/story/personas'
import { answerText, user, type RunAITask } from '../ai/aiTask'
import { getRelevantMemories } from '../memory/retrieval'
import type { CharacterState } from '../records/character'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { CharacterChoices } from '../records/worldConfig'
import { findLocationByName } from '../travel/map'
import type { WorldState } from '../world/worldState'
import { describeClass, describeRace } from './descriptions'
import { getPlayer } from './findCharacter'

/** The opening scene of a new game; empty when the AI gives none. */
export async function generateInitialStart(
  gameState: GameState,
  worldState: WorldState,
  characterChoices: CharacterChoices,
  runAITask: RunAITask,
): Promise<string> {
  const player = getPlayer(gameState, characterChoices.name)
  const memories = await getRelevantMemories({
    gameState,
    worldState,
    runAITask,
    queryOrEmbedding: getMemoryQuery(worldState, player, characterChoices),
    n: 5,
  })
  // Two of these may be undefined: a world without start instructions, or a party at no known
  // place. The filter below drops just undefined, so an empty string would still be sent.
  const messages = [
    worldState.worldConfig.generateStartInstructions,
    describeStartingLocation(gameState),
    `${contextHeader}\n${memories.map(({ text }) => text).join('\n\n')}`,
    'Generate no more than 4-6 paragraphs.',
  ]
  const answer = await runAITask({
    task: 'generateInitialStart',
    instructions: getInstructions(gameState, worldState, player, characterChoices),
    messages: messages.filter((message) => message !== undefined).map(user),
    devMode: gameState.gameSettings.devModels,
  })
  return answerText(answer)
}

function getMemoryQuery(
  { worldConfig }: WorldState,
  player: CharacterState,
  { backgroundElements, storyStart }: CharacterChoices,
) {
  // A missing background leaves an empty line between class and story start, as join writes
  // undefined as nothing.
  return [
    `Race: ${describeRace(worldConfig, player.race)}`,
    `Class: ${describeClass(worldConfig, player.class)}`,
    backgroundElements && `Background: ${backgroundElements}`,
    `Story Start: ${storyStart.storyStart}`,
  ].join('\n')
}

function describeStartingLocation({ locations, partyState }: GameState) {
  const location = findLocationByName(locations, partyState.currentLocation)
  // Undefined, not an empty text, so that the message is left out. This happens in the wilderness,
  // or when currentLocation is ''.
  if (!location) return undefined
  return `Starting Location: ${location.name}\n${location.basicInfo}\nHidden Info: (${location.hiddenInfo ?? ''})`
}

const contextHeader = `
Character Context:
These existing places, characters, concepts and conditions inform the initial state of the simulation:`.trim()

function getInstructions(
  gameState: GameState,
  { worldConfig }: WorldState,
  player: CharacterState,
  { selectedDM, storyStart }: CharacterChoices,
) {
  const { sceneType, tensionLevel, narrativeFocus } = getDMConfig(selectedDM).sceneConfig
  return `
You write a character's entry point into a living simulation. Embed the character in social, economic and personal dynamics that already exist and that go on without the character. Write in the third person and in the present tense.

SCENE FRAMEWORK
- Scene Type: ${sceneType}
- Tension Level: ${tensionLevel}
- Narrative Focus: ${narrativeFocus}

CHARACTER CONTEXT
The setting is ${JSON.stringify(worldConfig.storySettings.worldBackground)}
The character has these items (ignore them unless they are relevant): ${describeInventory(gameState, player)}
The character's name is ${player.characterName}
The character's race is ${player.race.name}
${describeRace(worldConfig, player.race)}
The character's class is ${player.class.name}
${describeClass(worldConfig, player.class)}
The character's gender is ${player.gender}
${player.customBackground ? `The character's background is ${player.customBackground}` : ''}
The starting situation is "${storyStart.storyStart}"
`.trim()
}

function describeInventory({ items }: GameState, { inventory }: CharacterState) {
  // The inventory holds keys and counts; the name comes from the game's items. A rope with count 2
  // reads "rope (2)". A key without an item gives [], which flatMap removes, so no stray comma
  // remains.
  return Object.entries(inventory)
    .flatMap(([key, { count }]) => {
      const item = getEntry(items, key)
      return item ? `${item.name} (${count})` : []
    })
    .join(', ')
}
