import { getEntry, getFittingSlots } from '../../engine'
import type { GameState, Inventory, WorldState } from '../../engine'

/** Whether an item can be worn, and whether it takes a free place or that of another one. */
export function canEquipItem(
  { items }: GameState,
  worldState: WorldState,
  inventory: Inventory,
  itemName: string,
): { canEquip: boolean; action?: 'equip' | 'swap' } {
  const item = getEntry(items, itemName)
  if (!item) return { canEquip: false }

  const worn = Object.values(inventory).filter(({ equippedSlot }) => equippedSlot)
  const replacesArmor =
    item.category === 'Armor' &&
    worn.some(({ name }) => {
      const other = getEntry(items, name)
      return other?.category === 'Armor' && other.type === item.type
    })
  if (replacesArmor) return { canEquip: true, action: 'swap' }

  for (const [slot, { quantity }] of getFittingSlots(worldState, item)) {
    const taken = worn.filter(({ equippedSlot }) => equippedSlot === slot).length
    if (taken < quantity) return { canEquip: true, action: 'equip' }
    if (taken > 0) return { canEquip: true, action: 'swap' }
  }
  return { canEquip: false }
}
