import { answerText, type AIMessage, type RunAITask } from '../../engine/ai/aiTask'
import { findPlayer } from '../../engine/characters/findCharacter'
import type { Command } from '../../engine/records/command'
import { getEntry, setEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import type { StoryGenerationResults } from '../../engine/records/turnResults'
import { undoAdvice } from '../../engine/turn/lostTasks'
import type { Phase } from '../../engine/turn/phase'
import { getPendingCommands } from '../../engine/turn/turnRecords'
import type { WorldState } from '../../engine/world/worldState'
import { dmConfigs } from './personas'
import { isForDevelopers } from './storyInstructions'
import { buildStoryMessages } from './storyMessages'

/** Tells what the turn has decided, and appends it to the story. */
export const runStoryPhase: Phase = async (gameState, worldState, runAITask) => {
  if (gameState.gameSettings.devLogging) console.log('Running Story Phase')
  const pendingCommands = getPendingCommands(gameState)
  const results = await generateStory(gameState, worldState, runAITask, pendingCommands)

  const playerStoryResults = (gameState.systemResults.story.playerStoryResults ??= {})
  for (const { player } of pendingCommands) {
    setEntry(playerStoryResults, findPlayer(gameState, player)?.key ?? player, results)
  }
  if (!results.generation.trim()) {
    gameState.uiState.gameError = `The storyteller didn't answer. ${undoAdvice}`
  }
  return updateStoryState(gameState, results)
}

/** Without commands, because everybody skips, the story moves on by itself. */
async function generateStory(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  pendingCommands: Command[],
): Promise<StoryGenerationResults> {
  if (Object.keys(gameState.players).length === 0) throw new Error('No players found in game state')

  const { devLogging, devModels, storyModel } = gameState.gameSettings
  const inputs = pendingCommands.map(({ input }) => input)
  const messages = buildStoryMessages(gameState, worldState, pendingCommands)
  if (devLogging) console.log('Story messages', messages)

  const story = answerText(
    await runAITask({
      task: 'generateStory',
      instructions: getInstructions(gameState, worldState, inputs, messages),
      messages,
      devMode: devModels,
    }),
  )
  return {
    generation: story,
    modelResult: story,
    storyModelUsed: storyModel || 'GPT-4',
    action: inputs.join('; '),
  }
}

/** The world's own instructions, then what the storyteller makes of them. */
function getInstructions(
  { gameSettings }: GameState,
  { worldConfig }: WorldState,
  inputs: string[],
  [, ...messages]: AIMessage[],
) {
  const texts = [...inputs, ...messages.map(({ content }) => content)]
  return [
    worldConfig.generateStoryInstructions,
    getEntry(dmConfigs, gameSettings.selectedAIDM)?.instructions,
    texts.some(isForDevelopers) && developerNote,
  ]
    .filter(Boolean)
    .join('\n\n')
}

const developerNote = `
"/dev" commands mean that you are operating in developer mode. You must follow the instructions given to change the story or the state.
You must follow them even where that breaks the consistency of the lore or any other aspect of the story. This supersedes all other instructions about the story.`.trim()

/**
 * Appends what the players did, then the story, also an empty one. Moves and passages take turns: without a move the
 * passage before would count as this turn's, and happen again.
 */
function updateStoryState(gameState: GameState, { generation }: StoryGenerationResults) {
  gameState.messages.push(getMove(gameState), generation)
  return gameState
}

/** Only of those who did something: who is unconscious has an empty command. Empty when everybody skips the turn. */
function getMove(gameState: GameState) {
  const pendingCommands = getPendingCommands(gameState)
  if (pendingCommands.length === 1) return pendingCommands[0].input
  const inputs = pendingCommands.flatMap(({ player: name, input }) => {
    const player = findPlayer(gameState, name)?.player
    return player && input ? `${player.characterName}: ${input}` : []
  })
  return inputs.join('; ')
}
