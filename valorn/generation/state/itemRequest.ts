/*
 * Builds the prompt that asks the AI for item changes, and returns it as a task for the caller to
 * run. The messages go from the state of the party as JSON, through the item types on offer and
 * the earlier summaries, to the part of the story still to be read. The last message opens the tag
 * from which the answer is later parsed.
 */
import { user, type AITaskParams } from '../../engine/ai/aiTask'
import { getNearbyNPCs } from '../../engine/npcs/roster'
import { getEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import type { WorldState } from '../../engine/world/worldState'
import { itemInstructions } from './itemInstructions'
import { getSkillNames } from './skillNames'
import { getCurrentStory } from './storySoFar'

/** Asks the AI which items changed hands in the story. */
export function buildItemRequest(gameState: GameState, worldState: WorldState): AITaskParams {
  // The keys of this record are what the AI may name as a type, and the same record is used later
  // to look that type up.
  const { itemTypes } = worldState.worldConfig.otherSettings.itemSettings
  return {
    task: 'generateItemUpdates',
    type: 'text',
    instructions: itemInstructions,
    messages: [
      user(
        `Here is the current state of the game in JSON:\n${JSON.stringify(getRelevantState(gameState, worldState))}`,
      ),
      user(`Available Item Types:\n${JSON.stringify(Object.keys(itemTypes), null, 2)}`),
      user(`Past Story Summary:\n${getStoryWithItemUpdates(gameState)}`),
      user(`Current Story:\n${getCurrentStory(gameState)}`),
      user('<item-updates>'),
    ],
    devMode: gameState.gameSettings.devModels,
  }
}

/**
 * An item that is carried but has no definition still shows up, with an empty list of bonuses.
 */
function getRelevantState(gameState: GameState, worldState: WorldState) {
  const { players, items } = gameState
  const { attributeSettings, otherSettings } = worldState.worldConfig
  return {
    players: Object.keys(players),
    playerInventories: Object.entries(players).map(([playerName, { inventory }]) => ({
      playerName,
      inventory: Object.values(inventory).map(({ name, count }) => ({
        itemName: name,
        count,
        bonuses: getEntry(items, name)?.bonuses ?? [],
      })),
    })),
    nearbyNPCs: Object.values(getNearbyNPCs(gameState)).map(({ name }) => name),
    skills: getSkillNames(worldState, Object.values(players)),
    attributes: attributeSettings.attributeNames,
    slots: otherSettings.itemSettings.itemSlots,
    categories: otherSettings.itemSettings.itemTypes,
  }
}

/** Each summary with what changed hands in its turn, so that nothing is counted twice. */
function getStoryWithItemUpdates({ summaries, pastUpdates }: GameState) {
  // Four summaries are enough context here, and the slice keeps their order, oldest first.
  return summaries
    .slice(-4)
    .map(({ summary, gameTick }) => {
      // Updates are paired with a summary by tick: one of tick 7 gets the changes recorded at tick
      // 7, or an empty list.
      const itemUpdates = pastUpdates.itemUpdates.filter((update) => update.gameTick === gameTick)
      return `${summary}\nItem Updates: ${JSON.stringify(itemUpdates)}\n`
    })
    .join('\n')
}
