import { useNavigation, useRouter } from 'expo-router'
import { useEffect, useState, type ReactNode } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { BackButton } from '../../foundation/navigation/BackButton'
import { ListOutline } from '../../foundation/navigation/ListOutline'
import { MainMobileBar } from '../../foundation/navigation/MainMobileBar'
import { NavigationBarMobile } from '../../foundation/navigation/NavigationBarMobile'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { isIOS, isMobileDevice } from '../../foundation/platform/platform'
import { Box, GlassBox, Heading, Row, useMedia } from '../../kit'
import { mapParamsToFilters, type FilterParams } from '../search/filterParams'
import { useSearchContent } from '../search/SearchContentProvider'
import type { SearchFilters } from '../search/searchFilters'
import { useFilters } from '../search/SearchProvider'
import { MobileSearchBar } from '../searchBar/MobileSearchBar'
import { DiscoverTips } from '../tips/DiscoverTips'
import { EmptySearchHint } from './EmptySearchHint'
import { ResultList } from './ResultList'
import { useStoredView } from './useStoredView'

const phoneView = {
  key: 'mobile-discover-view',
  modes: ['grid', 'list', 'compact'],
  initial: 'list',
} as const
const wideView = { key: 'desktop-discover-view', modes: ['grid', 'list'], initial: 'grid' } as const

/** The catalogue as one list of cards, on the discover page and on the search page. */
export function DiscoverPageWrapper({ title }: { title: 'Discover' | 'Search' }) {
  const { isMobile } = useMedia()
  const { filters } = useFilters()
  const onPhone = useStoredView(phoneView)
  const onWideWindow = useStoredView(wideView)
  const [view, setView] = isMobile ? onPhone : onWideWindow
  const hasStarted = useHasStarted()
  const scrollY = useSharedValue(0)
  const [subBarScrollData] = useState([useSharedValue(0), useSharedValue(0), useSharedValue(50)] as const)
  useNamedContentType(filters.contentType)

  const isSearch = title === 'Search'
  if (!view || !hasStarted) return isSearch ? null : <ListOutline />

  const { searchTerm, tags, username } = filters
  return (
    <>
      {isSearch && isNothingSought(filters) ? (
        <EmptySearchHint />
      ) : (
        <ResultList
          key={JSON.stringify([searchTerm, tags, username])}
          view={view}
          setView={setView}
          scrollY={scrollY}
        />
      )}
      {!isMobile && isSearch && (
        <WideHeader>
          <SearchHeader />
        </WideHeader>
      )}
      {!isMobile && !isSearch && isIOS && (
        <WideHeader>
          <BackButton />
          <Heading>{title}</Heading>
        </WideHeader>
      )}
      {!isSearch && !isMobileDevice && <Tips />}
      <LoginRequiredModal />
      <NavigationBarMobile
        label={title}
        scrollY={scrollY}
        subBarScrollData={subBarScrollData}
        render={isSearch ? <SearchHeader /> : <MainMobileBar />}
      />
    </>
  )
}

function Tips() {
  const { contentItems } = useSearchContent()
  return <DiscoverTips contentType={contentItems[0]?.__typename.toLowerCase()} />
}

const isNothingSought = (filters: SearchFilters) =>
  !filters.searchTerm &&
  !filters.username &&
  !filters.tags &&
  !filters.curationTags &&
  !filters.notCurationTags &&
  !filters.creators

/** Leaves the first frame to the page's arrival. */
function useHasStarted() {
  const [hasStarted, setStarted] = useState(false)
  useEffect(() => {
    const frame = requestAnimationFrame(() => setStarted(true))
    return () => cancelAnimationFrame(frame)
  }, [])
  return hasStarted
}

/**
 * An address always says what type of content it lists. The tab's own says nothing and leaves the list as it was;
 * a link that names other filters but no type means scenarios.
 */
function useNamedContentType(shownType?: string) {
  const navigation = useNavigation<{ setParams: (params: { contentType: string }) => void }>()
  const params: FilterParams = useRouteParams()
  const isNamed = Boolean(params.contentType || params.saved || params.trash)
  const isSilent = Object.keys(mapParamsToFilters(params)).length === 0
  const contentType = (isSilent && shownType) || 'scenario'
  useEffect(() => {
    if (!isNamed) navigation.setParams({ contentType })
  }, [isNamed, contentType, navigation])
}

function SearchHeader() {
  const router = useRouter()
  return (
    <Row flex={1} gap="$1" alignItems="center">
      <BackButton callback={() => !router.canGoBack() && router.replace('/(tabs)/discover')} />
      <MobileSearchBar />
    </Row>
  )
}

/** Wide windows have no navigation bar. A search needs its field there, and an iPad a way back: it has no such button. */
function WideHeader({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets()
  return (
    <Box position="absolute" top={0} left={0} right={0}>
      <GlassBox>
        <Row
          height="$barHeightDesktop"
          width="100%"
          maxWidth="$desktop"
          alignSelf="center"
          alignItems="center"
          gap="$2"
          paddingTop={top}
          paddingHorizontal="$3"
        >
          {children}
        </Row>
      </GlassBox>
    </Box>
  )
}
