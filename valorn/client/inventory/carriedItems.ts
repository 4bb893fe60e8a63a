import { asRead } from '../../../kit/text/asRead'
import { capitalizeWords, getEntry } from '../../engine'
import type { GameState, Inventory, Item, ItemInstance } from '../../engine'

export interface CarriedItem {
  /** The key in the inventory, by which commands name it. */
  name: string
  entry: ItemInstance
  item: Item
}

const compare = (one: string, other: string) => (one < other ? -1 : one > other ? 1 : 0)

/** What the game knows of an inventory, by type and name. */
export const carriedItems = ({ items }: GameState, inventory: Inventory): CarriedItem[] =>
  Object.entries(inventory)
    .flatMap(([name, entry]) => {
      const item = getEntry(items, name)
      return item ? [{ name, entry, item }] : []
    })
    .sort(
      (one, other) => compare(one.item.type ?? '', other.item.type ?? '') || compare(one.name, other.name),
    )

/** Every term of the query has to match, be it a word or an option such as "type:blade". */
export function matches({ name, entry, item }: CarriedItem, query: string) {
  const fields = { name, description: item.description, type: item.type, category: item.category }
  const holds = (field: string | undefined, text: string) =>
    field !== undefined && asRead(field).includes(text)

  return asRead(query)
    .split(' ')
    .every((term) => {
      if (term === 'equipped:true') return Boolean(entry.equippedSlot)
      if (term === 'equipped:false') return !entry.equippedSlot
      const option = Object.entries(fields).find(([field]) => term.startsWith(`${field}:`))
      if (option) return holds(option[1], term.slice(option[0].length + 1))
      return Object.values(fields).some((field) => holds(field, term))
    })
}

const inWords = (variable: string) => capitalizeWords(variable.replace(/[A-Z]/g, ' $&').trim())

/** "+2 Damage | -1 Sea Legs" */
export const bonusText = ({ bonuses }: Item) =>
  bonuses.map(({ value, variable }) => `${value > 0 ? '+' : ''}${value} ${inWords(variable)}`).join(' | ')
