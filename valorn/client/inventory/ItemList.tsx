import { useDeferredValue, useRef } from 'react'
import type { TextInput } from 'react-native'

import { Button, Column, hint, Input, Row, Text, useAutoFocus } from '../../../kit'
import type { GameState, Inventory, WorldState } from '../../engine'
import { useValornState } from '../state/ValornState'
import { canEquipItem } from './canEquipItem'
import { carriedItems, matches } from './carriedItems'
import { COLUMNS, ItemRow, useRoomForTypes } from './ItemRow'
import type { InventoryCommands } from './useInventoryCommands'

interface ItemListProps {
  gameState: GameState
  worldState: WorldState
  inventory: Inventory
  commands: InventoryCommands
  search: string
  setSearch: (search: string) => void
  /** The one item whose details are open. */
  expandedItem?: string
  setExpandedItem: (itemName?: string) => void
  use: (itemName: string) => void
  showHelp: () => void
}

const ROWS_IN_VIEW = 12

/** Everything that the local player carries, or what of it was searched for. */
export function ItemList({ gameState, worldState, inventory, search, setSearch, ...props }: ItemListProps) {
  const { commands, expandedItem, setExpandedItem, use, showHelp } = props
  const { commandLoading } = useValornState()
  const hasRoomForTypes = useRoomForTypes()
  const field = useRef<TextInput>(null)
  useAutoFocus(field)
  // What nobody sees without scrolling comes after the sheet's first frame.
  const rowCount = useDeferredValue(Infinity, ROWS_IN_VIEW)
  const listed = carriedItems(gameState, inventory).filter((item) => matches(item, search))

  return (
    <>
      <Row gap="$1" alignItems="center">
        <Input
          ref={field}
          flex={1}
          value={search}
          onChangeText={setSearch}
          placeholder="Search (e.g., 'sword name:excalibur type:weapon')"
          aria-label="search"
          {...hint('Search inventory')}
          autoCapitalize="none"
          autoCorrect={false}
        />
        <Button circular theme="coreA1" aria-label="Inventory search help" onPress={showHelp}>
          <Button.Icon name="circle_question" />
        </Button>
      </Row>

      {listed.length === 0 ? (
        <Text textAlign="center" color="$coreA8" paddingVertical="$5">
          No items found
        </Text>
      ) : (
        <Column>
          <Row paddingVertical="$1" gap="$1" alignItems="center">
            <Text label {...COLUMNS.name}>
              Item
            </Text>
            {hasRoomForTypes && (
              <Text label {...COLUMNS.type}>
                Type
              </Text>
            )}
            <Text label {...COLUMNS.amount} textAlign="right">
              Amount
            </Text>
            <Row {...COLUMNS.actions} />
          </Row>
          {listed.slice(0, rowCount).map(({ name, entry, item }) => (
            <ItemRow
              key={name}
              name={name}
              entry={entry}
              item={item}
              equipAction={canEquipItem(gameState, worldState, inventory, name).action}
              isExpanded={name === expandedItem}
              onToggle={() => setExpandedItem(name === expandedItem ? undefined : name)}
              isInFlight={name === commands.itemInFlight}
              disabled={commandLoading || name === commands.itemInFlight}
              commands={commands}
              use={() => use(name)}
            />
          ))}
        </Column>
      )}
    </>
  )
}
