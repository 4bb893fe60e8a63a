/*
 * Turns the AI's account of the story into item updates and applies them to the game. This happens
 * in two steps: generateItemUpdates asks, reads and corrects the answer, and updateItemState later
 * moves the items, records the changes and adds to the players' message. The first step already
 * writes to the game state, as it stores definitions of new items there. The updates passed
 * between the steps are cut down to what the givers hold.
 */
import { answerText, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readName,
  readNumber,
  readRecord,
  readRecords,
  readText,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { findPlayer, getPartyAverageLevel } from '../../engine/characters/findCharacter'
import { findKey } from '../../engine/characters/names'
import { addItemNameToInventory, getItemChangeMessage } from '../../engine/items/items'
import { getEntry, setEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import type { ItemUpdate } from '../../engine/records/history'
import type { ItemBonus } from '../../engine/records/item'
import type { ItemUpdateResults } from '../../engine/records/stateUpdates'
import type { WorldState } from '../../engine/world/worldState'
import { buildItemRequest } from './itemRequest'
import { getSkillNames } from './skillNames'

/** Which items changed hands in the story. Stores the definitions of new ones. Never fails. */
export async function generateItemUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<ItemUpdateResults> {
  // Building the request is inside the try as well, so a failure there also ends in an empty list
  // instead of stopping the turn.
  try {
    const answer = await runAITask(buildItemRequest(gameState, worldState))
    if (gameState.gameSettings.devLogging) console.log('Item Updates Response', answer)
    return { modelResult: { itemUpdates: readItemUpdates(gameState, worldState, answerText(answer)) } }
  } catch (error) {
    console.error(error)
    console.log('Returning default updates')
    return { modelResult: { itemUpdates: [] } }
  }
}

/** Fails when there is no list of updates. */
function readItemUpdates(gameState: GameState, worldState: WorldState, text: string) {
  const { itemUpdates } = readRecord(parseJsonResponse(text, 'item-updates'))
  if (!Array.isArray(itemUpdates)) throw new Error('The answer has no list of item updates')

  const partyLevel = getPartyAverageLevel(gameState)
  // An unusable answer becomes an empty array, which flatMap removes, so one bad entry doesn't
  // cost the others.
  const updates = readRecords(itemUpdates).flatMap(
    (answer) => readItemUpdate(gameState, worldState, answer) ?? [],
  )
  // The whole list has to be read before this loop starts, because a loss looks for its receipt
  // anywhere in it, before or after itself.
  for (const update of updates) {
    defineNewItem(gameState, worldState, update, partyLevel)
    checkForInvalidRemovals(update, gameState, updates)
  }
  return updates
}

/** Nothing when the answer doesn't say what changed, or by how much. */
function readItemUpdate(
  gameState: GameState,
  worldState: WorldState,
  answer: AnswerRecord,
): ItemUpdate | undefined {
  const itemName = readName(answer.itemName)
  const change = readNumber(answer.change)
  // A change of 0 is let through; just a missing name or an unreadable amount drops the entry.
  if (!itemName || change === undefined) return undefined
  const type = readText(answer.type)
  const slot = readText(answer.slot)
  const description = readText(answer.description)
  // The name is swapped for the key under which the item is already stored, so 'Sword' and 'sword'
  // stay one item in definitions, inventories and history. A known type decides the category over
  // whatever the answer says. Empty texts are left out rather than stored, since an empty slot
  // would get past the ?? in defineNewItem and become the item's type.
  return {
    characterName: readName(answer.characterName),
    itemName: findKey(gameState.items, itemName) ?? itemName,
    change,
    bonuses: readBonuses(gameState, worldState, answer.bonuses),
    category: getItemType(worldState, type)?.category ?? (readText(answer.category) || 'Unknown'),
    gameTick: gameState.engineState.ticks,
    ...(type && { type }),
    ...(slot && { slot }),
    ...(description && { description }),
  }
}

function readBonuses(gameState: GameState, worldState: WorldState, answer: unknown): ItemBonus[] {
  // Players read the names as the world writes them.
  const variables = [
    'armor',
    'damage',
    ...worldState.worldConfig.attributeSettings.attributeNames,
    ...getSkillNames(worldState, Object.values(gameState.players)),
  ]
  return readRecords(answer).flatMap((bonus) => {
    // A bonus must have one of these types, but its variable may be unknown: then the AI's own
    // wording is kept. A value of 0 is valid, which is why the check below compares with
    // undefined.
    const type = readChoice(bonus.type, ['resource', 'stat', 'attribute', 'skill'] as const)
    const variable = readChoice(bonus.variable, variables) ?? readText(bonus.variable)
    const value = readNumber(bonus.value)
    return type && variable && value !== undefined ? [{ type, variable, value }] : []
  })
}

/**
 * The AI may write the type in another case: 'head' finds the world's 'Head'.
 */
function getItemType({ worldConfig }: WorldState, type: string | undefined) {
  const { itemTypes } = worldConfig.otherSettings.itemSettings
  return getEntry(itemTypes, findKey(itemTypes, type))
}

/** An item that was described before stays as it is. */
function defineNewItem(
  { items }: GameState,
  worldState: WorldState,
  { itemName, change, description, category = 'Unknown', type, slot, bonuses }: ItemUpdate,
  level: number,
) {
  // An entry with an empty description doesn't count as described and is replaced as a whole.
  if (change <= 0 || !description || getEntry(items, itemName)?.description) return
  setEntry(items, itemName, {
    name: itemName,
    description,
    category,
    type: getItemType(worldState, type)?.name ?? slot ?? 'Unknown',
    level,
    value: 0,
    bonuses,
  })
}

/** Nobody can give more than they have, nor can whoever receives it get more. */
function checkForInvalidRemovals(update: ItemUpdate, gameState: GameState, updates: ItemUpdate[]) {
  const { characterName, itemName, change } = update
  if (change >= 0) return
  // Somebody who is no player, or who lacks the item, counts as holding 0.
  const held = getEntry(findPlayer(gameState, characterName)?.player.inventory, itemName)?.count ?? 0
  // The change is negative here, so its sign is turned for the comparison: holding 3 covers -2,
  // but not -5.
  if (held >= -change) return

  // The other side of a gift is the first update with the same item and the opposite amount. If
  // Mira holds 3 and gives 5, the +5 of the receiver is set to 3 and her own change to -3.
  const receipt = updates.find((other) => other.itemName === itemName && other.change === -change)
  if (held > 0 && receipt) receipt.change = held
  // The literal 0 avoids negating a zero count, which would give -0, a value that toEqual tells
  // apart from 0.
  update.change = held > 0 ? -held : 0
}

/** Moves the items, and tells the players. */
export function updateItemState(
  gameState: GameState,
  worldState: WorldState,
  itemUpdateResults: ItemUpdateResults,
): GameState {
  const { pastUpdates, uiState } = gameState
  const { itemUpdates } = itemUpdateResults.modelResult
  // The amount is signed, so the same call both gives and takes. The amounts were corrected when
  // the answer was read and aren't checked again here.
  for (const { characterName, itemName, change } of itemUpdates) {
    addItemNameToInventory({ gameState, worldState, characterName, itemName, amount: change })
  }
  // Keeps the ten newest changes. With 11 in hand the oldest one goes, even if it came in this
  // very turn. The next item request reads this history to tell the AI what was already counted.
  pastUpdates.itemUpdates = [...pastUpdates.itemUpdates, ...itemUpdates].slice(-10)
  const message = getItemChangeMessage(gameState, itemUpdateResults)
  // The text is appended because other steps of the turn write to the same message.
  if (message) uiState.gameMessage += `\n\nInventory Update: ${message}`
  return gameState
}
