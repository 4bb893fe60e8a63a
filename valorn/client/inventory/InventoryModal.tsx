import { useState } from 'react'

import { GameSheet } from '../sheet/GameSheet'
import { useLocalPlayer } from '../state/useLocalPlayer'
import { useGameState, useValornState } from '../state/ValornState'
import { InventoryHelpModal } from './InventoryHelpModal'
import { ItemList } from './ItemList'
import { SlotList } from './SlotList'
import { useInventoryCommands } from './useInventoryCommands'

interface InventoryModalProps {
  open: boolean
  onClose: () => void
  /** Sets what stands in the story's input. */
  setInputText?: (text: string) => void
}

const tabs = [
  { tab: 'items', label: 'Items' },
  { tab: 'slots', label: 'Item Slots' },
] as const

export function InventoryModal({ open, onClose, setInputText }: InventoryModalProps) {
  const { worldState } = useValornState()
  const gameState = useGameState()
  const player = useLocalPlayer()
  const commands = useInventoryCommands()
  const [shown, setShown] = useState<(typeof tabs)[number]['tab']>('items')
  const [search, setSearch] = useState('')
  const [expandedItem, setExpandedItem] = useState<string>()
  const [showsHelp, setShowsHelp] = useState(false)
  if (!gameState || !worldState) return null

  const inventory = player?.inventory ?? {}

  function use(itemName: string) {
    if (!setInputText) return
    setInputText(`Use ${itemName} to `)
    onClose()
  }
  function showCandidates(query: string) {
    setSearch(query)
    setShown('items')
  }

  return (
    <>
      <GameSheet
        open={open}
        setOpen={onClose}
        title="Inventory"
        icon="hammer"
        disableDrag
        tabs={{ tabs, active: shown, onChange: setShown }}
      >
        {shown === 'items' ? (
          <ItemList
            {...{ gameState, worldState, inventory, commands, search, setSearch, expandedItem }}
            setExpandedItem={setExpandedItem}
            use={use}
            showHelp={() => setShowsHelp(true)}
          />
        ) : (
          <SlotList
            {...{ gameState, worldState, inventory }}
            unequip={(itemName) => commands.equip('unequip', itemName)}
            showCandidates={showCandidates}
          />
        )}
      </GameSheet>
      <InventoryHelpModal isOpen={showsHelp} onClose={() => setShowsHelp(false)} />
    </>
  )
}
