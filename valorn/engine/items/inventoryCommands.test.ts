/*
 * Runs the item commands on small hand-made games and checks what the player then holds, wears and
 * is told. The commands change the inventory object in place, so most cases build that object
 * first, hand it to a new game and afterwards read the same object again. The wearing cases share
 * one helper that dresses a player and gives back a function that runs a single command.
 */
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newItem, newWorld } from '../testing/newWorld'
import { seedHost } from '../testing/seedHost'
import { editInventory, equipItem } from './inventoryCommands'

beforeEach(() => seedHost())

// The last word counts as an amount only when it is a whole number. "/add rope -2" makes 2 - 2 =
// 0, so the entry goes and no message follows. "/remove rope -2" turns the sign round twice and
// ends at 4.
test.each([
  ['/add rope', 'rope', 3, '\nYou now have 3 rope(s)'],
  ['/add silver key 3', 'silver key', 3, '\nYou now have 3 silver key(s)'],
  ['/add rope -2', 'rope', undefined, ''],
  ['/add rope 2.5', 'rope 2.5', 1, '\nYou now have 1 rope 2.5(s)'],
  ['/add rope ', 'rope', 2, '\nYou now have 2 rope(s)'],
  ['/remove rope', 'rope', 1, '\nYou now have 1 rope(s)'],
  ['/remove rope 5', 'rope', undefined, ''],
  ['/remove rope -2', 'rope', 4, '\nYou now have 4 rope(s)'],
])('with 2 ropes, "%s" leaves %s at %s', async (input, item, count, message) => {
  const inventory = { rope: { name: 'rope', count: 2 } }
  const game = newGame({ players: { mira: newCharacter({ inventory }) } })
  await editInventory(game, newWorld(), newCommand(input))
  expect(new Map(Object.entries(inventory)).get(item)?.count).toBe(count)
  expect(game.uiState.gameMessage).toBe(message)
})

// "/add" leaves no words at all, and in "/add 3" the 3 is read as the amount, so both end with an
// empty name and return before anything is touched.
test.each(['/add', '/add 3', '/remove '])('"%s" names nothing and changes nothing', async (input) => {
  const game = newGame()
  expect(await editInventory(game, newWorld(), newCommand(input))).toEqual(newGame())
})

/** Mira with two helmets and three swords. There is room for one helmet and two swords. */
function dressMira(worn: Record<string, string>) {
  const names = ['cap', 'helm', 'axe', 'bow', 'club', 'rope']
  // The order of the names matters: it becomes the order of the inventory, and a full slot gives
  // up its first occupant in that order. A name missing from `worn` spreads undefined, which adds
  // no `equippedSlot` key.
  const inventory = Object.fromEntries(
    names.map((name) => [name, { name, count: 1, ...(worn[name] && { equippedSlot: worn[name] }) }]),
  )
  const game = newGame({ players: { mira: newCharacter({ inventory }) } })
  for (const name of ['cap', 'helm']) game.items[name] = newItem(name, 'Head', 'Armor')
  for (const name of ['axe', 'bow', 'club']) game.items[name] = newItem(name, 'Blade', 'Weapon')

  // Runs one command and returns only the worn items, as name to slot.
  return (input: string) => {
    equipItem(game, newWorld(), newCommand(input))
    return Object.fromEntries(
      Object.values(inventory).flatMap(({ name, equippedSlot }) =>
        equippedSlot ? [[name, equippedSlot]] : [],
      ),
    )
  }
}

// "equip club" finds two of two places taken, so the axe, held before the bow, comes off. "swap"
// ignores free places and needs an occupant, so with nothing worn the bow stays off.
test.each([
  ['takes a free place', {}, 'equip helm', { helm: 'Head' }],
  ['fills a slot for two', { axe: 'Weapon' }, 'equip bow', { axe: 'Weapon', bow: 'Weapon' }],
  ['takes the place of the other one', { cap: 'Head' }, 'equip helm', { helm: 'Head' }],
  [
    'takes the place of the first one',
    { axe: 'Weapon', bow: 'Weapon' },
    'equip club',
    { bow: 'Weapon', club: 'Weapon' },
  ],
  ['swaps although there is room', { axe: 'Weapon' }, 'swap bow', { bow: 'Weapon' }],
  ['has nothing to swap with', {}, 'swap bow', {}],
  ['fits nowhere', { cap: 'Head' }, 'equip rope', { cap: 'Head' }],
  ['comes off', { cap: 'Head', axe: 'Weapon' }, 'unequip cap', { axe: 'Weapon' }],
  ['was not worn', {}, 'unequip cap', {}],
  ['is not named', { cap: 'Head' }, 'unequip', { cap: 'Head' }],
])('an item that %s', (_, worn, input, result) => {
  expect(dressMira(worn)(input)).toEqual(result)
})

// The inventory is looked at before the item definitions, so each message needs its own setup:
// first a crown nobody holds, then one that is held but has no definition.
test('an item must be held and known', () => {
  expect(() => dressMira({})('equip crown')).toThrow('Error cannot equip item. crown not found in inventory')
  const inventory = { crown: { name: 'crown', count: 1 } }
  const game = newGame({ players: { Mira: newCharacter({ inventory }) } })
  expect(() => equipItem(game, newWorld(), newCommand('equip crown'))).toThrow(
    'Error cannot equip item. crown not found in global items list.',
  )
})
