/*
 * Checks how items get their value, how amounts enter and leave an inventory, how changes are put
 * into words and which items count as equipped. Chance is pinned wherever a value is computed,
 * because the value is spread at random around a base.
 */
import { newCharacter, newGame } from '../testing/newGame'
import { fixChance, seedHost } from '../testing/seedHost'
import { newWorld } from '../testing/newWorld'
import {
  addItemNameToInventory,
  calculateItemValue,
  getEquippedItemInstances,
  getItemChangeMessage,
} from './items'

beforeEach(() => seedHost())

test('the value of an item doubles every five levels, give or take', () => {
  // A draw of 0 is the low end of the spread: level 5 gives 2 - 0.2 = 1.8 and level 10 gives 4 -
  // 0.4 = 3.6. A draw of 0.5 is the middle and leaves the base of 2.
  fixChance(0)
  expect([calculateItemValue(5, 0.1), calculateItemValue(10, 0.1), calculateItemValue(0, 0.1)]).toEqual([
    1.8, 3.6, 0,
  ])
  fixChance(0.5)
  expect(calculateItemValue(5, 0.1)).toBe(2)
})

test.each([
  ['more of it', 'apple', 3, 5],
  ['all of it', 'apple', -2, undefined],
  ['what is not there', 'pear', -1, undefined],
  ['something new', 'pear', 1, 1],
  ['something named like a trap', 'constructor', 1, 1],
])('adds or takes %s', (_, itemName, amount, count) => {
  const inventory = { apple: { name: 'apple', count: 2 } }
  const gameState = newGame({ players: { mira: newCharacter({ inventory }) } })
  addItemNameToInventory({ gameState, worldState: newWorld(), characterName: 'Mira', itemName, amount })
  // Looks through the object's own entries, since `inventory['constructor']` would find the
  // function every plain object inherits.
  expect(Object.entries(inventory).find(([name]) => name === itemName)?.[1].count).toBe(count)
  // The definition is stored even for "pear" with -1, where no pear enters the inventory.
  if (itemName !== 'apple') expect(gameState.items[itemName]).toMatchObject({ type: 'Unknown', level: 1 })
})

test('the message names what party members gained and lost', () => {
  const players = { mira: newCharacter(), Tomas: newCharacter({ characterName: 'Tomas' }) }
  const change = (characterName: string, itemName: string, change: number) => ({
    characterName,
    itemName,
    change,
    gameTick: 1,
    bonuses: [],
  })
  // "Mira" and "mira" must end up in one group, a change of 0 is written "+0", and the goblin is
  // left out as no party member.
  const itemUpdates = [
    change('Mira', 'rope', 1),
    change('Tomas', 'gold coin', 0),
    change('mira', 'gold coin', -5),
    change('Goblin', 'axe', 1),
  ]
  expect(getItemChangeMessage(newGame({ players }), { modelResult: { itemUpdates } })).toBe(
    'Mira: Rope +1, Gold Coin -5; Tomas: Gold Coin +0',
  )
})

test('only what sits in a slot is equipped', () => {
  const inventory = {
    rope: { name: 'rope', count: 1 },
    sword: { name: 'sword', count: 1, equippedSlot: 'Weapon' },
  }
  const game = newGame({ players: { Mira: newCharacter({ inventory }) } })
  expect(getEquippedItemInstances(game, 'Mira')).toEqual([inventory.sword])
})
