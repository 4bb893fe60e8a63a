import { Column } from '../../../kit'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'

interface InventoryHelpModalProps {
  isOpen: boolean
  onClose: () => void
}

const options = [
  ['name:', 'Search for items by name'],
  ['description:', 'Search within item descriptions'],
  ['type:', 'Filter items by their type'],
  ['category:', 'Filter items by their category'],
  ['equipped:true', 'Show only equipped items'],
  ['equipped:false', 'Show only unequipped items'],
]

const example =
  'For example, "sword name:excalibur type:weapon equipped:true" will search for equipped weapons named "Excalibur" with "sword" in their description.'

export function InventoryHelpModal({ isOpen, onClose }: InventoryHelpModalProps) {
  return (
    <GameSheet open={isOpen} setOpen={onClose} title="Inventory Search Help" maxWidth={560} gap="$3">
      <Line>
        You can use the following search options to filter your inventory. Combine multiple options by
        separating them with spaces.
      </Line>
      <Column gap="$1">
        {options.map(([option, description]) => (
          <Line key={option} color="$coreA8">
            <Line fontWeight="700" color="$core9">
              {option}
            </Line>{' '}
            {description}
          </Line>
        ))}
      </Column>
      <Line>{example}</Line>
      <Line>
        If no prefix is used, the search will look across all item attributes (name, description, type, and
        category).
      </Line>
    </GameSheet>
  )
}
