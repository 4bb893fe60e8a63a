import type { SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Box, useDebouncedWindowDimensions, useMedia } from '../../kit'
import type { ViewMode } from '../searchBar/ViewSwitch'
import { ListFooter } from './ListFooter'
import { ListHeader } from './ListHeader'
import { StoryList } from './StoryList'

/** The widest that the cards get together. */
const PAGE_WIDTH = 1392

/** A card is seen once a tenth of it has been in the window for this many milliseconds. */
const seen = { itemVisiblePercentThreshold: 10, minimumViewTime: 250 }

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
  const isWide = width > PAGE_WIDTH

  return (
    <Box
      flex={1}
      width="100%"
      marginTop={isMobile ? 52 + top : -16}
      paddingHorizontal={isWide ? 0 : isMobile ? '$1' : '$3'}
    >
      <StoryList
        view={view}
        columns={columnsOf(view, media)}
        scrollY={scrollY}
        ListHeaderComponent={<ListHeader view={view} setView={setView} />}
        ListFooterComponent={<ListFooter />}
        contentContainerStyle={{
          paddingTop: isMobile ? 0 : 104,
          paddingBottom: isMobile ? 104 : 208,
          paddingHorizontal: isWide ? (width - PAGE_WIDTH) / 2 : 0,
        }}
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
