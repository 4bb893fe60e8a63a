import { memo, useDeferredValue, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { SharedValue } from 'react-native-reanimated'

import { usePagesAhead } from '../../foundation/graphql/usePagesAhead'
import { Box, ReanimatedFlashList, useDebouncedWindowDimensions, useMedia } from '../../kit'
import { Card } from '../card/Card'
import { BlankCard } from '../filters/BlankCard'
import { useSearchContent } from '../search/SearchContentProvider'
import type { ViewMode } from '../searchBar/ViewSwitch'
import { ListFooter } from './ListFooter'
import { ListHeader } from './ListHeader'
import { withBlanks, type ListItem } from './listItems'

/** The widest that the cards get together. */
const PAGE_WIDTH = 1392

/** How far outside the window cards are drawn. More of them also means more to draw when the scrolling turns. */
const DRAW_DISTANCE = 250

/** A card is seen once a tenth of it has been in the window for this many milliseconds. */
const seen = { itemVisiblePercentThreshold: 10, minimumViewTime: 250 }

/** Otherwise the list would follow the blanks, which the cards push down. */
const stayPut = { disabled: true }

interface ResultListProps {
  view: ViewMode
  setView: (view: ViewMode) => void
  scrollY: SharedValue<number>
}

/** The cards that the filters find, in as many columns as fit. */
export function ResultList({ view, setView, scrollY }: ResultListProps) {
  const media = useMedia()
  const { isMobile } = media
  const { width } = useDebouncedWindowDimensions()
  const { top } = useSafeAreaInsets()
  const search = useSearchContent()
  const { contentItems, hasItems, loading, refetch, noMoreResults, error } = search
  const pagesAhead = usePagesAhead(contentItems, search)
  const hasFailed = error[0] !== '' && !hasItems && !loading
  const items = withBlanks(contentItems, !noMoreResults && !hasFailed)
  const isWide = width > PAGE_WIDTH

  const columns = columnsOf(view, media)
  const layout = `${view} ${columns}`

  // A new list starts at its top, whatever the one before it had reached.
  useEffect(() => scrollY.set(0), [scrollY, layout])

  return (
    <Box
      flex={1}
      width="100%"
      marginTop={isMobile ? 52 + top : -16}
      paddingHorizontal={isWide ? 0 : isMobile ? '$1' : '$3'}
    >
      <ReanimatedFlashList
        // The list doesn't forget the sizes of another layout.
        key={layout}
        data={items}
        drawDistance={DRAW_DISTANCE}
        keyExtractor={({ id }) => id}
        getItemType={({ __typename }) => (__typename ? 'card' : 'blank')}
        numColumns={columns}
        renderItem={({ item }) => <ListCell item={item} view={view} isMobile={isMobile} />}
        ListHeaderComponent={<ListHeader view={view} setView={setView} />}
        ListFooterComponent={<ListFooter />}
        contentContainerStyle={{
          paddingTop: isMobile ? 0 : 104,
          paddingBottom: isMobile ? 104 : 208,
          paddingHorizontal: isWide ? (width - PAGE_WIDTH) / 2 : 0,
        }}
        maintainVisibleContentPosition={stayPut}
        scrollY={scrollY}
        scrollEventThrottle={16}
        refreshing={loading}
        onRefresh={refetch}
        {...pagesAhead}
        viewabilityConfig={seen}
      />
    </Box>
  )
}

function columnsOf(view: ViewMode, { desktop, laptop, tablet }: Partial<Record<string, boolean>>) {
  if (view === 'list' || !tablet) return 1
  if (desktop) return 4
  return laptop ? 3 : 2
}

interface ListCellProps {
  item: ListItem
  view: ViewMode
  isMobile: boolean
}

/**
 * The list hands its cells new stories while it scrolls. Drawing these may be interrupted, and a cell that is still
 * behind stays empty rather than show the story it held before.
 */
const ListCell = memo(function ListCell({ item, view, isMobile }: ListCellProps) {
  const drawn = useDeferredValue(item)
  const isBehind = drawn.id !== item.id
  const shown = isBehind ? drawn : item
  const margins = {
    marginHorizontal: isMobile ? 0 : 8,
    marginBottom: isMobile ? '$0.5' : view === 'grid' ? '$1' : '$0',
  } as const
  return (
    <View style={[!isMobile && styles.apart, isBehind && styles.empty]}>
      {shown.__typename ? (
        <Card data={shown} view={view} {...margins} />
      ) : (
        <BlankCard
          minHeight={view === 'grid' ? '$52' : isMobile ? '$21' : '$25'}
          marginTop={0}
          {...margins}
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  apart: { paddingTop: 8 },
  empty: { opacity: 0 },
})
