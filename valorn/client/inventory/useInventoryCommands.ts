import { useState } from 'react'

import type { ItemInstance } from '../../engine'
import { usePlayerCommand } from '../state/usePlayerCommand'

/** What can be done with the things that somebody carries, and with which of them it is being done. */
export function useInventoryCommands() {
  const run = usePlayerCommand()
  const [itemInFlight, setItemInFlight] = useState<string>()

  async function handle(itemName: string, command: Parameters<typeof run>[0]) {
    setItemInFlight(itemName)
    await run(command)
    setItemInFlight(undefined)
  }

  return {
    itemInFlight,
    equip: (action: 'equip' | 'swap' | 'unequip', itemName: string) =>
      handle(itemName, { type: 'EquipItem', input: `${action} ${itemName}` }),
    /** All there is of it. */
    remove: (itemName: string, { count }: ItemInstance) =>
      handle(itemName, { type: 'EditInventory', input: `/remove ${itemName} ${count}` }),
  }
}

export type InventoryCommands = ReturnType<typeof useInventoryCommands>
