import { equipItem } from '../items/inventoryCommands'
import { addItemNameToInventory } from '../items/items'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Inventory, Item } from '../records/item'
import type { WorldState } from '../world/worldState'
import { getPlayer } from './findCharacter'
import { nameMatch } from './names'
import { getAvailablePerks } from './perks'

/** Gives what everybody starts with, then what comes with each skill, and puts on what has a slot. */
export function giveStartingItems(gameState: GameState, worldState: WorldState, player: string) {
  const { skills, otherSettings } = worldState.worldConfig
  const ofSkills = Object.keys(getPlayer(gameState, player).skills).map(
    (skill) => skills.find(({ name }) => nameMatch(name, skill))?.startingItems,
  )
  for (const items of [otherSettings.startingInventory, ...ofSkills]) {
    giveItems(gameState, worldState, player, items ?? {})
  }
}

function giveItems(gameState: GameState, worldState: WorldState, player: string, items: Inventory) {
  for (const [itemName, { count, equippedSlot }] of Object.entries(items)) {
    addItemNameToInventory({ gameState, worldState, characterName: player, itemName, amount: count })
    const isHeld = getEntry(getPlayer(gameState, player).inventory, itemName)
    const item = getEntry(gameState.items, itemName)
    if (isHeld && (equippedSlot || (item && isEquippable(item, worldState)))) {
      equipItem(gameState, worldState, { type: 'EquipItem', input: `equip ${itemName}`, player })
    }
  }
}

/** Goes by the slot's name where the equip command goes by its type. Other items wait until they are put on. */
function isEquippable({ type, category }: Item, { worldConfig }: WorldState) {
  return Object.values(worldConfig.otherSettings.itemSettings.itemSlots).some(
    (slot) => slot.category === category && (!slot.name || slot.name === type),
  )
}

/** Unlocks the perks that belong to the three best skills. */
export function unlockStartingPerks(gameState: GameState, worldState: WorldState, name: string) {
  const player = getPlayer(gameState, name)
  const bestSkills = Object.values(player.skills)
    .sort((a, b) => b.level - a.level)
    .slice(0, 3)
    .map((skill) => skill.name)
  player.unlockedPerks = getAvailablePerks(gameState, worldState, name)
    .filter(({ sourceSpecific }) => bestSkills.some((skill) => nameMatch(skill, sourceSpecific)))
    .map((perk) => ({ ...perk }))
}
