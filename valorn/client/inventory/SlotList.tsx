import { BusyButton, Column, Row, Text } from '../../../kit'
import { capitalizeWords } from '../../engine'
import type { GameState, Inventory, WorldState } from '../../engine'
import { Subheading } from '../sheet/Section'
import { useValornState } from '../state/ValornState'
import { slotGroups, type SlotRow } from './slotGroups'

interface SlotListProps {
  gameState: GameState
  worldState: WorldState
  inventory: Inventory
  unequip: (itemName: string) => void
  /** Lists what could fill a slot. */
  showCandidates: (search: string) => void
}

/** Where the local player can wear and hold things, and what is there. */
export function SlotList({ gameState, worldState, inventory, unequip, showCandidates }: SlotListProps) {
  const { commandLoading } = useValornState()

  function buttonOf({ label, itemName, search }: SlotRow) {
    if (itemName) {
      return {
        label: '(unequip)',
        'aria-label': `Unequip ${itemName}`,
        disabled: commandLoading,
        onPress: () => unequip(itemName),
      }
    }
    if (!search) return undefined
    return {
      label: '(equip)',
      'aria-label': `Equip item for ${label}`,
      onPress: () => showCandidates(search),
    }
  }

  return (
    <Column gap="$3">
      {slotGroups(gameState, worldState, inventory).map(({ heading, rows }) => (
        <Column key={heading} gap="$1">
          <Subheading>{capitalizeWords(heading)}</Subheading>
          {rows.map((row) => {
            const button = buttonOf(row)
            return (
              <Row key={row.label} minHeight="$5" gap="$1" alignItems="center">
                <Text flex={1} numberOfLines={1} color={row.itemName ? '$core9' : '$coreA8'}>
                  {capitalizeWords(row.label)}: {capitalizeWords(row.itemName ?? 'Empty')}
                </Text>
                {button && <BusyButton theme="coreA1" height="$4" {...button} />}
              </Row>
            )
          })}
        </Column>
      ))}
    </Column>
  )
}
