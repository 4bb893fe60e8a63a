import { Button, BusyButton, Column, Icon, Row, Separator, Text, useWindowDimensions } from '../../../kit'
import { capitalizeWords } from '../../engine'
import type { Item, ItemInstance } from '../../engine'
import { Line } from '../sheet/Section'
import { bonusText } from './carriedItems'
import type { InventoryCommands } from './useInventoryCommands'

export const COLUMNS = {
  name: { flex: 5 },
  type: { flex: 4 },
  amount: { minWidth: 52 },
  actions: { width: 56 },
} as const

/** On the smallest phones, and with larger letters on others, a long word of a name needs the types' room as well. */
export function useRoomForTypes() {
  const { width, fontScale } = useWindowDimensions()
  // The rest of a row doesn't grow with the letters.
  return (width - 150) / fontScale >= 206
}

interface ItemRowProps {
  name: string
  entry: ItemInstance
  item: Item
  /** What putting it on would be; nothing where it can't be worn. */
  equipAction?: 'equip' | 'swap'
  isExpanded: boolean
  onToggle: () => void
  /** Its own command is running. */
  isInFlight: boolean
  disabled: boolean
  commands: InventoryCommands
  use: () => void
}

/** One kind of thing that somebody carries. A press opens its details. */
export function ItemRow({ name, entry, item, isExpanded, onToggle, ...props }: ItemRowProps) {
  const { equipAction, isInFlight, disabled, commands, use } = props
  const hasRoomForTypes = useRoomForTypes()
  const isEquipped = Boolean(entry.equippedSlot)
  const shownName = capitalizeWords(name)

  const changes = {
    equip: { word: 'Equip', icon: 'add' },
    swap: { word: 'Swap', icon: 'retry' },
    unequip: { word: 'Unequip', icon: 'subtract' },
  }
  const action = isEquipped ? 'unequip' : equipAction
  const change = action && {
    ...changes[action],
    onPress: () => commands.equip(action, name),
  }

  return (
    <Column>
      <Separator borderColor="$coreA1" />
      <Row minHeight="$6" paddingVertical={6} gap="$1" alignItems="center">
        <Button
          wrapper
          position="absolute"
          // What shows under a pointer is wider than the texts.
          inset={0}
          marginHorizontal={-8}
          aria-label={`${name}, ${entry.count} in inventory${isEquipped ? ', equipped' : ''}`}
          aria-expanded={isExpanded}
          onPress={onToggle}
        />
        {/* On Android a text lets a touch through only by the view around it. */}
        <Row flex={1} gap="$1" alignItems="center" pointerEvents="none">
          <Row {...COLUMNS.name} gap="$1" alignItems="center">
            {isEquipped && <Icon name="check" color="$green" />}
            <Text flexShrink={1} numberOfLines={2} fontWeight={isEquipped ? '700' : '500'}>
              {shownName}
            </Text>
          </Row>
          {hasRoomForTypes && (
            <Text {...COLUMNS.type} numberOfLines={1} color="$coreA8">
              {item.type}
            </Text>
          )}
          <Text {...COLUMNS.amount} textAlign="right">
            {entry.count}
          </Text>
        </Row>
        <Row
          {...COLUMNS.actions}
          gap="$1"
          alignItems="center"
          justifyContent="flex-end"
          pointerEvents="box-none"
        >
          {change && !isExpanded && (
            <BusyButton
              circular
              theme="coreA1"
              width="$4"
              height="$4"
              icon={change.icon}
              aria-label={`${change.word} ${name}`}
              disabled={disabled}
              onPress={change.onPress}
            />
          )}
          <Icon
            name={isExpanded ? 'chevron_up' : 'chevron_down'}
            fontSize="$3"
            // The column grows with no letters.
            maxFontSizeMultiplier={1}
          />
        </Row>
      </Row>

      {isExpanded && (
        <Column gap="$1" paddingTop="$1" paddingBottom="$2">
          <Line>
            <Line fontWeight="700">Item:</Line> {shownName}
          </Line>
          <Line color="$coreA8">
            Level: {item.level}
            {'  '}Category: {item.category}
            {isEquipped && `  Equipped: ${entry.equippedSlot}`}
          </Line>
          {item.bonuses.length > 0 && <Line color="$green">{bonusText(item)}</Line>}
          {Boolean(item.description) && <Line>{item.description}</Line>}
          {isInFlight ? (
            <Row height={32} />
          ) : (
            <Row gap="$1" flexWrap="wrap">
              {[
                { word: 'Use', icon: 'play', onPress: use },
                ...(change ? [change] : []),
                { word: 'Remove', icon: 'trash', onPress: () => commands.remove(name, entry) },
              ].map(({ word, icon, onPress }) => (
                <BusyButton
                  key={word}
                  theme="coreA1"
                  height={32}
                  icon={icon}
                  label={word}
                  aria-label={`${word} ${name}`}
                  disabled={disabled}
                  onPress={onPress}
                />
              ))}
            </Row>
          )}
        </Column>
      )}
    </Column>
  )
}
