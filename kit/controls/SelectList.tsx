/*
 * Shows the items of a select as a sheet or as a popover, both built on the same Rows. Each works
 * out the height it may take and how far its content can scroll, then useChosenRow turns these
 * into a starting offset that is applied once the scroll view is laid out. A press on a row calls
 * pick, and closing is left to the owner of isOpen. The popover adds buttons that follow the
 * scroll position; the sheet scrolls by touch alone.
 */
import { Popover } from '@tamagui/popover'
import { useRef, useState, type ReactElement, type ReactNode } from 'react'
import {
  ScrollView as PlatformScrollView,
  useWindowDimensions,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native'
import { Theme, View, YStack } from 'tamagui'

import { Button } from '../button/Button'
import { Icon } from '../icon/Icon'
import { LinearGradient } from '../layout/LinearGradient'
import { Actionsheet } from '../overlays/Actionsheet'
import { DoubleTapGuard } from '../overlays/DoubleTapGuard'
import { focusByArrows } from '../overlays/focusByArrows'
import { OutsidePress } from '../overlays/OutsidePress'
import { popoverOffset } from '../overlays/popoverOffset'
import { useLayer } from '../overlays/useLayer'
import { useOverlay } from '../overlays/useOverlay'
import { ScrollView } from '../scrolling/ScrollView'
import { Text } from '../text/Text'

/**
 * A missing value counts as the empty string. Values also serve as React keys, so two items of one
 * list must not share one.
 */
export interface SelectItem {
  value?: string
  label?: string
  /** Shown in place of the label. */
  face?: ReactNode
}

interface ListProps {
  items: SelectItem[]
  rowHeight: number
  listLabel?: string
  current: string
  pick: (value: string) => void
  isOpen: boolean
  close: () => void
}

/**
 * The popover's upper limit, whatever the window's height.
 */
const tallestList = 512
const sheetPadding = 16

/** What the sheet's handle takes of the part of the window that it covers. */
const handleHeight = 52

/** The percentage of the window that a sheet covers; few high rows would fit into half of it. */
const sheetShare = (rowHeight: number) => (rowHeight > 40 ? 80 : 50)

export function SelectSheet({ isOpen, close, ...rows }: ListProps) {
  const { height: windowHeight } = useWindowDimensions()
  const share = sheetShare(rows.rowHeight)
  // The padding above and below the rows scrolls with them, so it belongs to the content's height;
  // without it the last row could not be scrolled fully into view at the computed end.
  const rowsHeight = rows.items.length * rows.rowHeight + 2 * sheetPadding
  // Twenty rows of 40 make 832 with padding. In a window 800 high the sheet covers half, 400, less
  // 52 for the handle: the list gets 348 and can scroll by 484. Three rows need just 152 and get
  // that.
  const height = Math.min(rowsHeight, (windowHeight * share) / 100 - handleHeight)
  const { list, showChosen } = useChosenRow(rows, rowsHeight - height, height)

  return (
    <Actionsheet open={isOpen} onOpenChange={close} snapPoints={[share]}>
      <Theme name="core1">
        <ScrollView
          ref={list}
          flexGrow={0}
          height={height}
          marginBottom={-8}
          contentContainerStyle={{ paddingVertical: sheetPadding }}
          onLayout={showChosen}
        >
          <Rows {...rows} />
        </ScrollView>
      </Theme>
    </Actionsheet>
  )
}

/**
 * The trigger is drawn inside the anchor, whose measured width becomes the list's width. It opens
 * the list through its own press handler, not through the popover.
 */
export function SelectPopover({ isOpen, close, trigger, ...rows }: ListProps & { trigger: ReactElement }) {
  const layer = useLayer(isOpen)
  // Zero until the anchor's first layout, and updated whenever its layout changes.
  const [width, setWidth] = useState(0)
  const { frameProps, returnFocus } = useOverlay(layer, isOpen, close, rows.listLabel)

  // The handler ignores the state that the popover asks for, so a request from it can close the
  // list but not open it. frameProps come last on the content and override the props written
  // before them.
  return (
    <Popover open={isOpen} onOpenChange={close} allowFlip offset={popoverOffset} zIndex={layer}>
      {isOpen && <OutsidePress layer={layer} close={close} />}
      <DoubleTapGuard isOpen={isOpen} layer={layer} />
      <Popover.Anchor width="100%" onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
        {trigger}
      </Popover.Anchor>
      <Popover.Content
        theme="core2"
        width={width}
        padding={0}
        borderWidth={0}
        borderRadius="$1"
        // Between the enlarged rows the page would shine through.
        backgroundColor="$background"
        overflow="hidden"
        scale={1.05}
        shadowColor="rgba(0,0,0,0.3)"
        shadowOffset={{ width: 0, height: 16 }}
        shadowRadius={24}
        transition="quick"
        animateOnly={['transform', 'opacity']}
        enterStyle={{ opacity: 0, y: -8 }}
        exitStyle={{ opacity: 0, y: -8 }}
        trapFocus
        onKeyDown={focusByArrows}
        onEscapeKeyDown={(event) => event.preventDefault()}
        onCloseAutoFocus={returnFocus}
        {...frameProps}
      >
        <ScrollingRows {...rows} />
      </Popover.Content>
    </Popover>
  )
}

type RowsProps = Pick<ListProps, 'items' | 'rowHeight' | 'listLabel' | 'current' | 'pick'>

/**
 * The default for a missing value must match the one in useChosenRow, or the row with the
 * checkmark would not be the one scrolled to. A row with a face is named by its label, as the
 * label is not drawn there.
 */
function Rows({ items, rowHeight, listLabel, current, pick }: RowsProps) {
  return (
    <YStack role="radiogroup" aria-label={listLabel} width="100%">
      {items.map(({ value = '', label, face }) => (
        <Button
          key={value}
          role="radio"
          aria-checked={value === current}
          aria-label={face ? label : undefined}
          height={rowHeight}
          paddingHorizontal="$2"
          borderWidth={0}
          borderRadius={0}
          onPress={() => pick(value)}
        >
          {face ?? (
            <Text flex={1} numberOfLines={1} color="$core9">
              {label}
            </Text>
          )}
          {value === current && <Icon name="checkmark" />}
        </Button>
      ))}
    </YStack>
  )
}

/** Opens a list with its chosen row in the middle, as far as the list's ends allow. */
function useChosenRow({ items, rowHeight, current }: RowsProps, end: number, height: number) {
  const list = useRef<PlatformScrollView>(null)
  // Without a match this is -1, which makes the offset below negative, so the list opens at its
  // top.
  const chosen = items.findIndex(({ value = '' }) => value === current)
  // The middle of the chosen row less half the visible height, held between 0 and end. With rows
  // of 40, a height of 400 and an end of 400, row 12 gives 500 - 200 = 300; row 19 would give 580
  // and is held at 400.
  const start = Math.max(0, Math.min(end, (chosen + 0.5) * rowHeight - height / 2))

  // Meant for onLayout: before that there is nothing laid out to scroll. It jumps without
  // animation, so the list does not run past the user on opening.
  return { list, start, showChosen: () => list.current?.scrollTo({ y: start, animated: false }) }
}

/** The list with a button at each end that has more rows beyond it. */
function ScrollingRows(rows: RowsProps) {
  const { height: windowHeight } = useWindowDimensions()
  const rowsHeight = rows.items.length * rows.rowHeight
  // Twenty rows of 40 in a window 900 high: the least of 800, 512 and 450 is 450, which leaves 350
  // to scroll.
  const height = Math.min(rowsHeight, tallestList, windowHeight / 2)
  const end = rowsHeight - height
  const { list, start, showChosen } = useChosenRow(rows, end, height)
  // Begins at the offset that the list is about to jump to, so the first render already draws the
  // right buttons.
  const [top, setTop] = useState(start)

  // Counts from the last reported offset, which is why follow has to run on each scroll event.
  const scrollBy = (distance: number) => list.current?.scrollTo({ y: top + distance })
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setTop(nativeEvent.contentOffset.y)

  // Less than one unit from an end counts as being there, so a fractional offset leaves no
  // needless button. If all rows fit, end is 0 and neither button appears.
  return (
    <View width="100%" height={height}>
      <PlatformScrollView ref={list} scrollEventThrottle={16} onLayout={showChosen} onScroll={follow}>
        <Rows {...rows} />
      </PlatformScrollView>
      {top > 1 && <ScrollButton way="up" onPress={() => scrollBy(-height / 2)} />}
      {top < end - 1 && <ScrollButton way="down" onPress={() => scrollBy(height / 2)} />}
    </View>
  )
}

/**
 * Solid first, then clear: ScrollButton turns the gradient so that the solid side lies at the
 * list's edge and the rows fade into it.
 */
const shade = ['#272C30', 'rgba(39,44,48,0)']

function ScrollButton({ way, onPress }: { way: 'up' | 'down'; onPress: () => void }) {
  return (
    <View
      position="absolute"
      left={0}
      right={0}
      {...(way === 'up' ? { top: 0 } : { bottom: 0 })}
      height="$3"
      alignItems="center"
      justifyContent="center"
      cursor="pointer"
      aria-hidden
      onPress={onPress}
    >
      <LinearGradient
        colors={shade}
        start={{ x: 0, y: way === 'up' ? 0 : 1 }}
        end={{ x: 0, y: way === 'up' ? 1 : 0 }}
        position="absolute"
        inset={0}
      />
      <Icon name={`chevron_${way}`} />
    </View>
  )
}
