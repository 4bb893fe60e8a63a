/*
 * Prices items, moves them in and out of inventories and describes those moves. Adding an item
 * also makes sure that the game holds a definition of it, and a new definition takes its price
 * from the party's average level. The game state is changed in place and handed back, while the
 * two reading functions at the end leave it alone.
 */
import {
  findCharacterKey,
  findPlayer,
  getPartyAverageLevel,
  isPartyMember,
} from '../characters/findCharacter'
import { capitalizeWords } from '../characters/names'
import { random } from '../host'
import { getEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Item } from '../records/item'
import type { ItemUpdateResults } from '../records/stateUpdates'
import { roundHalfUp } from '../rounding'
import type { WorldState } from '../world/worldState'

/** Doubles every five levels, give or take `variation` of it. */
export function calculateItemValue(level: number, variation: number) {
  // The formula would give 2 ** 0 = 1 here, so level 0 needs its own case to be worth nothing.
  if (level === 0) return 0
  const base = 2 ** (level / 5)
  // The draw from 0 to 1 is stretched to -1 to 1, so level 10 with a variation of 0.1 lands
  // between 3.6 and 4.4. Multiplying and dividing by 100 keeps two decimals.
  return roundHalfUp((base + (random() * 2 - 1) * base * variation) * 100) / 100
}

/** The game's definition of an item, or a new one that isn't stored yet. */
export function getOrCreateItem({
  gameState,
  worldState,
  itemName,
}: {
  gameState: GameState
  worldState: WorldState
  itemName: string
}): Item {
  const { itemValueVariation } = worldState.worldConfig.otherSettings.itemSettings
  // The new item is built only when the lookup finds nothing, so a known item keeps its price and
  // uses up no random draw.
  return (
    getEntry(gameState.items, itemName) ?? {
      name: itemName,
      description: '',
      level: 1,
      type: 'Unknown',
      category: 'Unknown',
      value: calculateItemValue(getPartyAverageLevel(gameState), itemValueVariation),
      bonuses: [],
    }
  )
}

/** Adds to a player's inventory, or takes away when `amount` is negative; at none left the entry goes. */
export function addItemNameToInventory({
  gameState,
  worldState,
  characterName,
  itemName,
  amount = 1,
}: {
  gameState: GameState
  worldState: WorldState
  characterName: string
  itemName: string
  amount?: number
}) {
  const inventory = findPlayer(gameState, characterName)?.player.inventory
  // An unknown player is passed over silently, and no definition is stored either.
  if (!inventory) return gameState

  const held = getEntry(inventory, itemName)
  if (held) {
    held.count += amount
    // Taking 5 of 2 gives -3, which also removes the entry, so no count of zero or less stays
    // behind.
    if (held.count <= 0) delete inventory[itemName]
    return gameState
  }

  // Runs before the amount is checked, so taking away something that isn't held still defines it.
  setEntry(gameState.items, itemName, getOrCreateItem({ gameState, worldState, itemName }))
  if (amount > 0) setEntry(inventory, itemName, { name: itemName, count: amount })
  return gameState
}

/** "Mira: Rope +1, Gold Coin -5; Tomas: Gold Coin +5", for party members only. */
export function getItemChangeMessage(
  gameState: GameState,
  { modelResult: { itemUpdates } }: ItemUpdateResults,
) {
  const changes = new Map<string, string[]>()
  for (const { characterName, itemName, change } of itemUpdates) {
    if (!isPartyMember(gameState, characterName)) continue
    // Groups by the key in the players' record, so that different spellings of one name share a
    // group.
    const key = findCharacterKey(gameState, characterName) ?? characterName
    const signed = change >= 0 ? `+${change}` : `${change}`
    changes.set(key, [...(changes.get(key) ?? []), `${capitalizeWords(itemName)} ${signed}`])
  }
  // A Map keeps the order of insertion, so characters appear in the order of their first change.
  return [...changes]
    .map(
      ([key, pieces]) => `${findPlayer(gameState, key)?.player.characterName ?? key}: ${pieces.join(', ')}`,
    )
    .join('; ')
}

/** What the player wears or holds ready. */
export function getEquippedItemInstances(gameState: GameState, characterName: string) {
  const found = findPlayer(gameState, characterName)
  if (!found) {
    console.error(`Character ${characterName} not found in gameState.players`)
    return []
  }
  return Object.values(found.player.inventory).filter(({ equippedSlot }) => equippedSlot !== undefined)
}
