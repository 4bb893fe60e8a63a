/*
 * Supplies the item settings that a converted world receives. Slots, tiers and types are written
 * as plain lists, and the export at the end turns each list into a record keyed by name. A name
 * must therefore be unique within its list, while the same name may stand in two lists, as "Trash"
 * does for a tier and a type.
 */
import { indexByName } from '../records/entries'
import type { ItemSlot, WorldConfig } from '../records/worldConfig'

type ItemSettings = WorldConfig['otherSettings']['itemSettings']

/**
 * The sequence matters: the position of a name here becomes the order of its slot, from Head at 1
 * to Feet at 7. The same names stand under Armor in the table of types, so a change here belongs
 * there too.
 */
const armorTypes = ['Head', 'Shoulders', 'Chest', 'Hands', 'Waist', 'Legs', 'Feet']

/**
 * Armor gets one slot per type, while the other categories share one entry with a quantity, such
 * as five for weapons. Their orders continue by hand after the seven armor slots, so an eighth
 * armor type would take order 8 and collide with Weapon.
 */
const slots: ItemSlot[] = [
  ...armorTypes.map((name, index) => ({
    name,
    category: 'Armor',
    type: name,
    quantity: 1,
    order: index + 1,
  })),
  { name: 'Weapon', category: 'Weapon', quantity: 5, order: 8 },
  { name: 'Accessory', category: 'Accessory', quantity: 4, order: 9 },
  { name: 'Consumable', category: 'Consumable', quantity: 6, order: 10 },
]

/**
 * The level ranges include both ends and join without gaps or overlaps from 0 to 100: level 74 is
 * Epic, 75 is Legendary. Each nextTier repeats the name of the entry that follows, and "none" ends
 * the chain, so a new tier means adjusting its neighbors as well.
 */
const tiers: ItemSettings['itemTiers'][string][] = [
  {
    name: 'Trash',
    nextTier: 'Common',
    startingLevel: 0,
    endingLevel: 0,
    description:
      'Broken, decayed or worn-out things without any practical value. At most a rare part can be saved for crafting.',
  },
  {
    name: 'Common',
    nextTier: 'Uncommon',
    startingLevel: 1,
    endingLevel: 19,
    description:
      'Everyday items that do their work and nothing more. Beginners and common folk use them, and nobody looks at them twice.',
  },
  {
    name: 'Uncommon',
    nextTier: 'Rare',
    startingLevel: 20,
    endingLevel: 39,
    description:
      'Items of superior quality, or with a minor unusual property. Some carry a small enchantment that gives their owner an edge.',
  },
  {
    name: 'Rare',
    nextTier: 'Epic',
    startingLevel: 40,
    endingLevel: 59,
    description:
      'Exceptional items with significant enchantments or made of unusual materials. Experienced adventurers search for them, and few shops ever hold one.',
  },
  {
    name: 'Epic',
    nextTier: 'Legendary',
    startingLevel: 60,
    endingLevel: 74,
    description:
      'Renowned and powerful items with a history of their own. Their enchantments are potent, and their earlier owners are remembered.',
  },
  {
    name: 'Legendary',
    nextTier: 'Mythic',
    startingLevel: 75,
    endingLevel: 89,
    description:
      'Artefacts of incredible power, unique or nearly so. They are tied to gods and to the great figures of the past, and whole orders guard them or hunt for them.',
  },
  {
    name: 'Mythic',
    nextTier: 'Absolute',
    startingLevel: 90,
    endingLevel: 99,
    description:
      'Items of a power that is close to divine. One of them in the right hands can alter the course of history.',
  },
  {
    name: 'Absolute',
    nextTier: 'none',
    startingLevel: 100,
    endingLevel: 100,
    description: 'The pinnacle of what an item can be. It reshapes worlds, and nothing else compares to it.',
  },
]

/**
 * Flattened in the export into one entry per type, for example { category: 'Accessory', name:
 * 'Ring' }. The first four categories are the ones that slots refer to; the last three have no
 * slot.
 */
const typesByCategory = {
  Armor: ['Chest', 'Feet', 'Hands', 'Head', 'Legs', 'Shoulders', 'Waist'],
  Weapon: [
    'Axe',
    'Bow',
    'Crossbow',
    'Dagger',
    'Mace',
    'Shield',
    'Spear',
    'Staff',
    'Sword',
    'Throwing',
    'Unarmed',
  ],
  Accessory: ['Neck', 'Ring'],
  Consumable: ['Ammunition', 'Drink', 'Food', 'Potion'],
  Documents: ['Books', 'Maps', 'Scrolls'],
  Miscellaneous: ['Container', 'Currency', 'Gems', 'Instruments', 'Materials', 'Tools', 'Trash'],
  Unknown: ['Unknown'],
}

/** The slots, tiers and types of items in a converted world. */
export const convertedItemSettings: ItemSettings = {
  itemValueVariation: 0.1,
  itemSlots: indexByName(slots),
  itemTiers: indexByName(tiers),
  itemTypes: indexByName(
    Object.entries(typesByCategory).flatMap(([category, names]) => names.map((name) => ({ category, name }))),
  ),
}
