import { fireEvent, screen as app } from '@testing-library/react-native'

import { press } from '../../../foundation/testing/renderScreen'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newItem } from '../../engine/testing/newWorld'
import { renderInGame } from '../testing/renderInGame'
import { InventoryModal } from './InventoryModal'

const onClose = jest.fn()
const setInputText = jest.fn()

function open() {
  const inventory = {
    axe: { name: 'axe', count: 1 },
    club: { name: 'club', count: 1, equippedSlot: 'Weapon' },
    apple: { name: 'apple', count: 5 },
  }
  const items = {
    axe: newItem('axe', 'Blade', 'Weapon'),
    club: newItem('club', 'Blade', 'Weapon'),
    apple: newItem('apple', 'Food', 'Meal'),
  }
  return renderInGame(<InventoryModal open onClose={onClose} setInputText={setInputText} />, {
    // The name as it was typed differs from the one that is shown.
    game: newGame({ items, players: { mira: newCharacter({ inventory }) } }),
  })
}

test('things are put on, taken off and thrown away, and the game is saved', async () => {
  const screen = await open()
  await press('Equip axe')
  expect(screen.saves.get(1)?.players.mira.inventory.axe.equippedSlot).toBe('Weapon')
  await press('Item Slots')
  await press('Unequip club')
  expect(app.getByText('Weapon 1: Axe')).toBeTruthy()
  expect(app.getByText('Weapon 2: Empty')).toBeTruthy()

  await press('Items')
  await press('apple, 5 in inventory')
  await press('Remove apple')
  expect(app.queryByLabelText(/^apple/)).toBeNull()
  expect(screen.game().players.mira.inventory).not.toHaveProperty('apple')
})

test('an empty slot leads to what could fill it', async () => {
  await open()
  await press('Item Slots')
  await press('Equip item for Weapon 2')
  expect(app.getByLabelText('search').props.value).toBe('category:Weapon')
  expect(app.queryByLabelText(/^apple/)).toBeNull()
  fireEvent.changeText(app.getByLabelText('search'), 'name:pear')
  expect(app.getByText('No items found')).toBeTruthy()
})

test('using a thing begins the next move', async () => {
  await open()
  await press('axe, 1 in inventory')
  await press('Use axe')
  expect(setInputText).toHaveBeenCalledWith('Use axe to ')
  expect(onClose).toHaveBeenCalled()
})
