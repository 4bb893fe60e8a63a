import { getPlayer } from '../characters/findCharacter'
import type { Command } from '../records/command'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Inventory, Item, ItemInstance } from '../records/item'
import type { ItemSlot } from '../records/worldConfig'
import type { WorldState } from '../world/worldState'
import { addItemNameToInventory } from './items'

/** "/add rope 2" and "/remove rope". */
export async function editInventory(
  gameState: GameState,
  worldState: WorldState,
  { player: characterName, input }: Command,
): Promise<GameState> {
  const { inventory } = getPlayer(gameState, characterName)
  const { itemName, count } = readItemAndCount(input)
  if (!inventory || !itemName) return gameState

  const amount = input.includes('/remove') ? -count : count
  addItemNameToInventory({ gameState, worldState, characterName, itemName, amount })
  const held = getEntry(inventory, itemName)
  if (held) gameState.uiState.gameMessage += `\nYou now have ${held.count} ${itemName}(s)`
  return gameState
}

/** "rope 2" is two ropes. "rope 2.5" is one item of that name, and "rope " none, as no number is 0. */
function readItemAndCount(input: string) {
  const words = input.split(' ').slice(1)
  const count = Number(words.at(-1))
  return Number.isInteger(count)
    ? { itemName: words.slice(0, -1).join(' '), count }
    : { itemName: words.join(' '), count: 1 }
}

/** "equip", "unequip" or "swap", and an item's name. */
export function equipItem(gameState: GameState, worldState: WorldState, command: Command): GameState {
  const { inventory } = getPlayer(gameState, command.player)
  const [action, ...words] = command.input.split(' ')
  const itemName = words.join(' ')
  if (!itemName) return gameState

  const entry = getEntry(inventory, itemName)
  if (!entry) throw new Error(`Error cannot equip item. ${itemName} not found in inventory`)
  const item = getEntry(gameState.items, itemName)
  if (!item) throw new Error(`Error cannot equip item. ${itemName} not found in global items list.`)

  const slots = getFittingSlots(worldState, item)
  const freeSlot = slots.find(([slot, { quantity }]) => getOccupants(inventory, slot).length < quantity)?.[0]
  if (action === 'unequip') delete entry.equippedSlot
  else if (action === 'equip' && freeSlot !== undefined) entry.equippedSlot = freeSlot
  else if (action === 'equip' || action === 'swap') swapItem(inventory, entry, slots)
  return gameState
}

/** Puts the item in the place of the first one that is worn where it fits. */
function swapItem(inventory: Inventory, entry: ItemInstance, slots: Slots) {
  for (const [slot] of slots) {
    const [occupant] = getOccupants(inventory, slot)
    if (!occupant) continue
    delete occupant.equippedSlot
    entry.equippedSlot = slot
    return
  }
}

type Slots = [key: string, slot: ItemSlot][]

/** Where an item can be worn. A slot without a type takes all of its category. */
export function getFittingSlots({ worldConfig }: WorldState, item: Item): Slots {
  return Object.entries(worldConfig.otherSettings.itemSettings.itemSlots).filter(
    ([, { type, category }]) => category === item.category && (!type || type === item.type),
  )
}

function getOccupants(inventory: Inventory, slot: string) {
  return Object.values(inventory).filter(({ equippedSlot }) => equippedSlot === slot)
}
