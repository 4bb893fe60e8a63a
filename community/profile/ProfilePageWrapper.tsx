import type { FlashListRef } from '@shopify/flash-list'
import { useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import type { ListItem } from '../../discovery/discover/listItems'
import { StoryList } from '../../discovery/discover/StoryList'
import { useStoredView } from '../../discovery/discover/useStoredView'
import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import type { ProfileHeaderUserFragment } from '../../foundation/graphql/operations'
import { BackButton } from '../../foundation/navigation/BackButton'
import { NavigationBarMobile } from '../../foundation/navigation/NavigationBarMobile'
import { pathSegment } from '../../foundation/paths/pathSegment'
import {
  Avatar,
  Box,
  BrowserTitle,
  Button,
  GlassBox,
  Row,
  Text,
  useDebouncedWindowDimensions,
  useMedia,
} from '../../kit'
import { ProfileOptionsMenu } from '../relations/ProfileOptionsMenu'
import { ProfileHeader, ProfileMobileHeader } from './ProfileHeader'
import { ProfileListFooter, ProfileListHeader } from './ProfileListHeader'
import { usernameOf } from './usernameOf'

const PAGE_WIDTH = 1040

/** Where the page begins, and what it leaves free beside it. */
function usePageFrame() {
  const { isMobile } = useMedia()
  const { width } = useDebouncedWindowDimensions()
  const { top } = useSafeAreaInsets()
  const inset = Math.max(isMobile ? 8 : 24, (width - PAGE_WIDTH) / 2)
  return {
    isMobile,
    topInset: isMobile ? top + 72 : 104,
    // On wide windows in the middle of what the status bar leaves of the floating bar.
    wayBackTop: isMobile ? top + 8 : top / 2 + 20,
    inset,
    // On wide windows the header and the cards keep a gap of their own.
    contentLeft: inset + (isMobile ? 0 : 8),
  }
}

/** Who it is, at once: the list below takes a moment to begin. */
export function ProfileAhead({ user }: { user: ProfileHeaderUserFragment }) {
  const { isMobile, topInset, wayBackTop, inset, contentLeft } = usePageFrame()
  return (
    <Box flex={1} overflow="hidden" paddingTop={topInset} paddingHorizontal={inset}>
      {isMobile ? (
        <ProfileMobileHeader user={user} />
      ) : (
        <Box paddingHorizontal="$1">
          <ProfileHeader user={user} />
        </Box>
      )}
      <Box position="absolute" top={wayBackTop} left={contentLeft}>
        <BackButton />
      </Box>
    </Box>
  )
}

const wideView = { key: 'desktop-profile-view', modes: ['grid', 'list'], initial: 'grid' } as const
const phoneView = { key: 'mobile-profile-view', modes: ['list', 'compact'], initial: 'list' } as const

interface ProfilePageWrapperProps {
  title: string
  user: ProfileHeaderUserFragment
  avatarImageUrl: string
}

/** Somebody's profile above their stories. */
export function ProfilePageWrapper({ title, user, avatarImageUrl }: ProfilePageWrapperProps) {
  const { laptop, desktop } = useMedia()
  const { isMobile, topInset, wayBackTop, inset, contentLeft } = usePageFrame()
  const onPhone = useStoredView(phoneView)
  const onWideWindow = useStoredView(wideView)
  const [view, setView] = isMobile ? onPhone : onWideWindow
  const list = useRef<FlashListRef<ListItem>>(null)
  const scrollY = useSharedValue(0)
  const [subBarScrollData] = useState([useSharedValue(0), useSharedValue(0), useSharedValue(50)] as const)
  const [headerHeight, setHeaderHeight] = useState<number>()

  if (!view) return <ProfileAhead user={user} />

  const columns = isMobile || view === 'list' ? 1 : desktop ? 3 : laptop ? 2 : 1

  return (
    <>
      <BrowserTitle>{title ? `${title} | Quillmere` : 'Quillmere'}</BrowserTitle>
      <Box flex={1} width="100%">
        <StoryList
          ref={list}
          view={isMobile && view === 'list' ? 'grid' : view}
          columns={columns}
          scrollY={scrollY}
          ListHeaderComponent={
            <ProfileListHeader
              user={user}
              view={view}
              setView={setView}
              onHeaderLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height + 128)}
            />
          }
          ListFooterComponent={<ProfileListFooter user={user} />}
          contentContainerStyle={{
            paddingTop: topInset,
            paddingBottom: topInset + 104,
            paddingHorizontal: inset,
          }}
        />
      </Box>
      <LoginRequiredModal />
      {isMobile ? (
        <NavigationBarMobile
          label={title}
          scrollY={scrollY}
          subBarScrollData={subBarScrollData}
          revealLabelOnScroll={headerHeight !== undefined && headerHeight / 3}
        >
          <SearchButton username={usernameOf(user)} />
          {!user.isCurrentUser && <ProfileOptionsMenu user={user} />}
        </NavigationBarMobile>
      ) : (
        <>
          <FloatingBar
            title={user.profile?.title || 'Username'}
            avatarImageUrl={avatarImageUrl}
            scrollY={scrollY}
            scrollToTop={() => list.current?.scrollToOffset({ offset: 0, animated: true })}
          />
          <Box position="absolute" top={wayBackTop} left={contentLeft}>
            <BackButton />
          </Box>
        </>
      )}
    </>
  )
}

function SearchButton({ username }: { username: string }) {
  const router = useRouter()
  return (
    <Button
      circular
      theme="coreA1"
      aria-label="Search Profile Content"
      onPress={() =>
        router.push({
          pathname: '/search',
          params: { username, returnPath: `/profile/${pathSegment(username)}` },
        })
      }
    >
      <Button.Icon name="search" />
    </Button>
  )
}

/** Where the floating bar begins to show, and where it is all there. */
const [HIDDEN_UNTIL, SHOWN_FROM] = [490, 554]

interface FloatingBarProps {
  title: string
  avatarImageUrl: string
  scrollY: SharedValue<number>
  scrollToTop: () => void
}

/** Says whose stories these are once the header has scrolled away. */
function FloatingBar({ title, avatarImageUrl, scrollY, scrollToTop }: FloatingBarProps) {
  const { top } = useSafeAreaInsets()
  const look = useAnimatedStyle(() => {
    const shown = Math.min(1, Math.max(0, (scrollY.get() - HIDDEN_UNTIL) / (SHOWN_FROM - HIDDEN_UNTIL)))
    // Unseen it must not take the presses on what lies below.
    return { opacity: shown, transform: [{ translateY: shown ? 0 : -200 }] }
  })
  return (
    <Animated.View style={[bar, look]} aria-hidden>
      <GlassBox>
        <Row
          height="$barHeightDesktop"
          alignItems="center"
          gap="$2"
          paddingTop={top}
          // The way back stands before it.
          paddingLeft={80}
          paddingRight="$2"
          backgroundColor="$barTint"
          borderBottomWidth={1}
          borderColor="$barBorder"
        >
          <Avatar src={avatarImageUrl} />
          <Text large inRow flex={1} numberOfLines={1}>
            {title}
          </Text>
          <Button circular theme="coreA1" tabIndex={-1} onPress={scrollToTop}>
            <Button.Icon name="arrow_up" />
          </Button>
        </Row>
      </GlassBox>
    </Animated.View>
  )
}

const bar = {
  position: 'absolute',
  top: 0,
  alignSelf: 'center',
  width: '100%',
  maxWidth: PAGE_WIDTH,
} as const
