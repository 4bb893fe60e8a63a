import { useRouter } from 'expo-router'

import { navigateToProfile } from '../../../foundation/paths/navigateToProfile'
import { pathSegment } from '../../../foundation/paths/pathSegment'
import { useEvents } from '../../../foundation/telemetry/useEvents'
import { useUser } from '../../../foundation/user/useUser'
import { useEvent, useMedia } from '../../../kit'
import { useRecentlyPlayed } from '../../actions/recentlyPlayed'
import { Bookend } from '../Bookend'
import { DesktopCardCarousel } from './DesktopCardCarousel'
import { MobileCardCarousel } from './MobileCardCarousel'

/** The strip holds at least this many cards and the one that leads to the profile. */
const FEWEST = 3

const section = { carouselId: 'recently-played', icon: 'clock', title: 'Recently Played' }

/** The stories that the person played last, to go on with one by one press. */
export function RecentlyPlayedCardCarousel({ pageWidth }: { pageWidth: number }) {
  const router = useRouter()
  const { tablet } = useMedia()
  const { user } = useUser()
  const { sendUserEvent } = useEvents()
  const { content, loading } = useRecentlyPlayed()

  const openProfile = useEvent(() => {
    if (!user?.username) return
    router.push(navigateToProfile({ username: user.username, query: { contentType: 'adventure' } }))
  })
  const openAdventures = useEvent(() => {
    sendUserEvent({ eventName: 'profile_opened', eventVariation: 'profile_menu' })
    router.push({
      pathname: `/profile/${pathSegment(user?.username ?? '')}`,
      params: { contentType: 'adventure' },
    })
  })

  if (!loading && !content.length) return null
  const missing = Math.max(0, FEWEST - content.length)
  const props = {
    ...section,
    data: content,
    onPress: openProfile,
    bookends: [
      <Bookend key="profile" icon="arrow_right" message="View your Adventures" onPress={openAdventures} />,
      ...Array.from({ length: missing }, (_, index) => <Bookend key={index} blank />),
    ],
  }
  return tablet ? (
    <DesktopCardCarousel {...props} loading={loading} width={pageWidth} />
  ) : (
    <MobileCardCarousel {...props} />
  )
}
