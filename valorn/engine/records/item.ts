import * as z from 'zod'
import { mapOf, number, record, text } from './codec'

export const ItemBonus_Dynamic = record({
  type: z.enum(['resource', 'stat', 'attribute', 'skill']),
  variable: text,
  value: number,
})

export const Item_Dynamic = record({
  description: text,
  level: number,
  name: text,
  type: text,
  category: text,
  value: number,
  bonuses: z.array(ItemBonus_Dynamic),
})

export const ItemInstance_Dynamic = record({
  name: text,
  count: number,
  /** Key of the slot the item is worn in; absent when it isn't worn. */
  equippedSlot: text.optional(),
})

export const Inventory_Dynamic = mapOf(ItemInstance_Dynamic)

export type ItemBonus = z.infer<typeof ItemBonus_Dynamic>
export type Item = z.infer<typeof Item_Dynamic>
export type ItemInstance = z.infer<typeof ItemInstance_Dynamic>
export type Inventory = z.infer<typeof Inventory_Dynamic>
