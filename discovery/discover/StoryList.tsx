import type { FlashListRef } from '@shopify/flash-list'
import { memo, useDeferredValue, useEffect } from 'react'
import type { ComponentProps, Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { usePagesAhead } from '../../foundation/graphql/usePagesAhead'
import { ReanimatedFlashList, useMedia } from '../../kit'
import { Card } from '../card/Card'
import { BlankCard } from '../filters/BlankCard'
import { useSearchContent } from '../search/SearchContentProvider'
import type { ViewMode } from '../searchBar/ViewSwitch'
import { withBlanks, type ListItem } from './listItems'

/** How far outside the window cards are drawn. More of them also means more to draw when the scrolling turns. */
const DRAW_DISTANCE = 250

/** Otherwise the list would follow the blanks, which the cards push down. */
const stayPut = { disabled: true }

type ListProps = ComponentProps<typeof ReanimatedFlashList<ListItem>>

interface StoryListProps extends Pick<
  ListProps,
  'scrollY' | 'ListHeaderComponent' | 'ListFooterComponent' | 'contentContainerStyle' | 'viewabilityConfig'
> {
  ref?: Ref<FlashListRef<ListItem>>
  /** How the cards are drawn. */
  view: ViewMode
  columns: number
}

/** The cards that the search around it finds, page after page. */
export function StoryList({ view, columns, scrollY, ...list }: StoryListProps) {
  const { isMobile } = useMedia()
  const search = useSearchContent()
  const { contentItems, hasItems, loading, refetch, noMoreResults, error } = search
  const pagesAhead = usePagesAhead(contentItems, search)
  const hasFailed = error[0] !== '' && !hasItems && !loading
  const layout = `${view} ${columns}`

  // A new list starts at its top, whatever the one before it had reached.
  useEffect(() => scrollY.set(0), [scrollY, layout])

  return (
    <ReanimatedFlashList
      // The list doesn't forget the sizes of another layout.
      key={layout}
      data={withBlanks(contentItems, !noMoreResults && !hasFailed)}
      drawDistance={DRAW_DISTANCE}
      keyExtractor={({ id }) => id}
      getItemType={({ __typename }) => (__typename ? 'card' : 'blank')}
      numColumns={columns}
      renderItem={({ item }) => <ListCell item={item} view={view} isMobile={isMobile} />}
      maintainVisibleContentPosition={stayPut}
      scrollY={scrollY}
      scrollEventThrottle={16}
      refreshing={loading}
      onRefresh={refetch}
      {...pagesAhead}
      {...list}
    />
  )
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
