/*
 * Runs the last stretch of a turn in two steps: eight generators read the story and propose
 * updates, then `applyStateUpdates` puts them into the state. The generators run side by side on a
 * copy of the game, and that same copy is changed and returned. If either step throws, the error
 * reaches the caller and the copy is lost, which leaves the caller's game as it was.
 */
import type { RunAITask } from '../../engine/ai/aiTask'
import { now } from '../../engine/host'
import { generatePastSummary, generateRecentSummary } from '../../engine/memory/storyMemory'
import type { GameState } from '../../engine/records/gameState'
import { cloneGameState } from '../../engine/saves/cloneGameState'
import type { Phase } from '../../engine/turn/phase'
import type { WorldState } from '../../engine/world/worldState'
import { applyStateUpdates, type StateUpdates } from './applyStateUpdates'
import { generateMiscUpdates } from './generateMiscUpdates'
import { generateItemUpdates } from './itemUpdates'
import { generateLocationUpdates } from './locationUpdates'
import { generateNewNPCs, generateNPCUpdates } from './npcUpdates'
import { generateResourceUpdates } from './resourceUpdates'

/** Brings the world up to date with the story just told. Works on a copy. */
export const runStatePhase: Phase = async (gameState, worldState, runAITask, sendEvent) => {
  const startTime = now()
  const copy = cloneGameState(gameState)
  const updates = await generateStateUpdates(copy, worldState, runAITask)
  // Gets the copy to change and also the state as it came in. It must wait for the generators,
  // which read from the same copy.
  await applyStateUpdates(copy, gameState, worldState, updates, runAITask, sendEvent)
  console.log(`Update generation took ${(now() - startTime) / 1000}s to run.`)
  return copy
}

/** Each generator builds its request before it waits, so all of them see the state as the story left it. */
export async function generateStateUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<StateUpdates> {
  // These names are matched to the calls by position alone, so both lists must keep the same
  // order. A generator that rejects makes the whole phase fail; one that may go wrong has to
  // return defaults itself, as `generateResourceUpdates` does.
  const [
    itemUpdateResults,
    miscUpdateResults,
    recentSummaryResults,
    pastSummaryResults,
    resourceUpdateResults,
    npcUpdateResults,
    newNPCResults,
    locationUpdateResults,
  ] = await Promise.all([
    generateItemUpdates(gameState, worldState, runAITask),
    generateMiscUpdates(gameState, worldState, runAITask),
    generateRecentSummary(gameState, runAITask),
    generatePastSummary(gameState, runAITask),
    generateResourceUpdates(gameState, worldState, runAITask),
    generateNPCUpdates(gameState, runAITask),
    generateNewNPCs(gameState, worldState, runAITask),
    generateLocationUpdates(gameState, worldState, runAITask),
  ])
  return {
    itemUpdateResults,
    miscUpdateResults,
    recentSummaryResults,
    pastSummaryResults,
    resourceUpdateResults,
    npcUpdateResults,
    newNPCResults,
    locationUpdateResults,
  }
}
