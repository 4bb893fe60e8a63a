import { newGame } from '../../engine/testing/newGame'
import { newItem, newWorld } from '../../engine/testing/newWorld'
import { canEquipItem } from './canEquipItem'
import { bonusText, carriedItems, matches } from './carriedItems'
import { slotGroups } from './slotGroups'

const items = {
  excalibur: { ...newItem('excalibur', 'Blade', 'Weapon'), description: 'A SWORD from a lake.' },
  dagger: newItem('dagger', 'Blade', 'Weapon'),
  axe: { ...newItem('axe', 'Blade', 'Weapon'), description: "A smith's best." },
  cap: newItem('cap', 'Head', 'Armor'),
  helm: newItem('helm', 'Head', 'Armor'),
  apple: newItem('apple', 'Food', 'Meal'),
}
const game = newGame({ items })

/** One of each of these, where they are worn. */
const carrying = (slots: Record<string, string | undefined>) =>
  Object.fromEntries(
    Object.entries(slots).map(([name, equippedSlot]) => [name, { name, count: 1, equippedSlot }]),
  )

test('the list goes by type and name, and leaves out what the game knows nothing of', () => {
  const carried = carrying({ rumour: undefined, helm: undefined, excalibur: undefined, axe: undefined })
  expect(carriedItems(game, carried).map(({ name }) => name)).toEqual(['axe', 'excalibur', 'helm'])
})

test.each([
  ['', ['axe', 'excalibur', 'apple', 'cap']],
  ['sword name:excalibur', ['excalibur']],
  ['SWORD NAME:Excalibur', ['excalibur']],
  ['type:blade equipped:false', ['excalibur']],
  ['equipped:TRUE', ['axe']],
  ['smith’s ', ['axe']],
  ['weapon  axe', ['axe']],
  ['category:', ['axe', 'excalibur', 'apple', 'cap']],
  ['equipped:maybe', []],
])('searching for "%s"', (query, found) => {
  const carried = carrying({ axe: 'Weapon', excalibur: undefined, apple: undefined, cap: undefined })
  expect(
    carriedItems(game, carried)
      .filter((item) => matches(item, query))
      .map(({ name }) => name),
  ).toEqual(found)
})

// The small world has room for two weapons of any type and for one thing on the head.
test.each([
  ['into an empty slot', 'axe', { axe: undefined }, 'equip'],
  ['beside another one', 'axe', { axe: undefined, dagger: 'Weapon' }, 'equip'],
  ['into a full slot', 'axe', { axe: undefined, dagger: 'Weapon', excalibur: 'Weapon' }, 'swap'],
  ['armor over armor of its type', 'helm', { helm: undefined, cap: 'Head' }, 'swap'],
  ['what fits nowhere', 'apple', { apple: undefined }, undefined],
  ['what the game knows nothing of', 'rumour', { rumour: undefined }, undefined],
])('putting on: %s', (_, itemName, carried, action) => {
  expect(canEquipItem(game, newWorld(), carrying(carried), itemName)).toEqual({
    canEquip: action !== undefined,
    action,
  })
})

test('armor already worn is swapped although its slot has room', () => {
  const world = newWorld(({ otherSettings }) => {
    otherSettings.itemSettings.itemSlots.Head.quantity = 2
  })
  expect(canEquipItem(game, world, carrying({ helm: undefined, cap: 'Head' }), 'helm').action).toBe('swap')
})

test('slots stand in groups, one row for each thing that they hold', () => {
  const world = newWorld(({ otherSettings }) => {
    otherSettings.itemSettings.itemSlots = {
      Trinket: { name: 'Trinket', category: 'Accessory', quantity: 1, order: 9 },
      Weapon: { name: 'Weapon', category: 'Weapon', quantity: 2, order: 8 },
      Feet: { name: 'Feet', category: 'Armor', type: 'Feet', quantity: 1, order: 2 },
      Head: { name: 'Head', category: 'Armor', type: 'Head', quantity: 1, order: 1 },
    }
  })
  const carried = carrying({ axe: 'Weapon', dagger: undefined, cap: undefined })
  expect(slotGroups(game, world, carried)).toEqual([
    {
      heading: 'Armor',
      rows: [{ label: 'Head', search: 'type:Head category:Armor' }, { label: 'Feet' }],
    },
    {
      heading: 'Weapons',
      rows: [
        { label: 'Weapon 1', itemName: 'axe', search: 'category:Weapon' },
        { label: 'Weapon 2', search: 'category:Weapon' },
      ],
    },
    { heading: 'Accessories', rows: [{ label: 'Trinket' }] },
  ])
})

test('a slot for more things than anybody could look through shows a hundred places', () => {
  const world = newWorld(({ otherSettings }) => {
    otherSettings.itemSettings.itemSlots = { Pouch: { name: 'Pouch', category: 'Bag', quantity: 2000 } }
  })
  expect(slotGroups(game, world, {})[0].rows).toHaveLength(100)
})

test('bonuses are told in words', () => {
  const bonuses = [
    { type: 'stat' as const, variable: 'damage', value: 3 },
    { type: 'skill' as const, variable: 'seaLegs', value: -1 },
    { type: 'skill' as const, variable: 'luck', value: 0 },
  ]
  expect(bonusText({ ...items.axe, bonuses })).toBe('+3 Damage | -1 Sea Legs | 0 Luck')
})
