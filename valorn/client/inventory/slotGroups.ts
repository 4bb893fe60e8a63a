import pluralize from 'pluralize'

import { getEntry } from '../../engine'
import type { GameState, Inventory, ItemSlot, WorldState } from '../../engine'

export interface SlotRow {
  label: string
  /** What fills it. */
  itemName?: string
  /** Shows what could fill it, when typed into the list's search. */
  search?: string
}

export interface SlotGroup {
  heading: string
  rows: SlotRow[]
}

/** A world may give a slot any number of places. */
const MOST_PLACES = 100

const lowestOrder = (slots: ItemSlot[]) => Math.min(...slots.map(({ order = 0 }) => order))

const byOrderAndName = (one: ItemSlot, other: ItemSlot) =>
  (one.order ?? Infinity) - (other.order ?? Infinity) || (one.name < other.name ? -1 : 1)

/** The places where the world lets people wear things, and what is there. */
export function slotGroups(
  { items }: GameState,
  { worldConfig }: WorldState,
  inventory: Inventory,
): SlotGroup[] {
  const entries = Object.entries(inventory)
  const slots = Object.values(worldConfig.otherSettings.itemSettings.itemSlots)
  const categories = [...new Set(slots.map(({ category }) => category))]

  function rowsOf({ name, quantity, type, category }: ItemSlot): SlotRow[] {
    const worn = entries.filter(([, { equippedSlot }]) => equippedSlot === name)
    const hasCandidate = entries.some(([itemName, { equippedSlot }]) => {
      const item = getEntry(items, itemName)
      return !equippedSlot && item?.category === category && (!type || item.type === type)
    })
    const search = type ? `type:${type} category:${category}` : `category:${category}`
    return Array.from({ length: Math.min(quantity, MOST_PLACES) }, (_, index) => ({
      label: quantity > 1 ? `${name} ${index + 1}` : name,
      itemName: worn[index]?.[0],
      search: hasCandidate ? search : undefined,
    }))
  }

  return categories
    .map((category) => ({ category, slots: slots.filter((slot) => slot.category === category) }))
    .sort((one, other) => lowestOrder(one.slots) - lowestOrder(other.slots))
    .map(({ category, slots }) => ({
      heading: category === 'Armor' ? category : pluralize(category),
      rows: slots.sort(byOrderAndName).flatMap(rowsOf),
    }))
}
