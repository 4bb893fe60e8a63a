import { useRouter } from 'expo-router'
import type { Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import { navigateToProfile } from '../../foundation/paths/navigateToProfile'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { asLink, growsLittle, timeSince } from '../../kit'
import { CardMenuButton, type CardMenuHandle } from './CardMenuButton'
import type { CardContent } from './CardSearchable'
import { colors, texts } from './looks'
import { Picture } from './Picture'

interface AuthorBarProps {
  content: CardContent
  carouselId?: string
  hasAvatar: boolean
  /** Lies on the cover, where the name stands above the time. */
  isOnCover?: boolean
  menu?: Ref<CardMenuHandle>
}

/** Who wrote a story, when they last touched it, and what else can be done with it. */
export function AuthorBar({ content, carouselId, hasAvatar, isOnCover, menu }: AuthorBarProps) {
  const router = useRouter()
  const { sendUserEvent } = useEvents()
  const { editedAt, user } = content
  const name = user?.profile?.title ?? ''
  const avatar = hasAvatar && profileAvatar(user?.profile?.thumbImageUrl, 'avatarSmall')

  function openProfile() {
    router.push(navigateToProfile({ username: name }))
    if (carouselId) sendUserEvent({ eventName: 'carousel_card_profile_viewed', metadata: { carouselId } })
  }

  const author = (
    <>
      {hasAvatar && (
        <View style={styles.avatar}>
          <Text aria-hidden {...growsLittle} style={[texts.icon, texts.quiet]}>
            w_user
          </Text>
          {!!avatar && <Picture src={avatar} />}
        </View>
      )}
      <View style={isOnCover ? styles.above : styles.beside}>
        {!!name && (
          <Text {...growsLittle} numberOfLines={1} style={[texts.body, styles.name]}>
            {name}
          </Text>
        )}
        {editedAt && (
          <Text
            {...growsLittle}
            numberOfLines={1}
            style={[texts.small, !isOnCover && [texts.quiet, styles.time]]}
          >
            {timeSince(editedAt)}
          </Text>
        )}
      </View>
    </>
  )

  return (
    <View style={styles.bar}>
      {name ? (
        <Pressable
          {...asLink}
          aria-label={`View ${name} profile`}
          onPress={openProfile}
          style={styles.author}
        >
          {author}
        </Pressable>
      ) : (
        // A guest has no profile to show.
        <View style={styles.author}>{author}</View>
      )}
      <CardMenuButton ref={menu} content={content} />
    </View>
  )
}

const styles = StyleSheet.create({
  // No gap: the menu's button keeps enough room around its icon.
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  author: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    // As high as a thumb needs, in a line that stays as low as its text.
    paddingVertical: 10,
    marginVertical: -10,
  },
  avatar: {
    width: 32,
    height: 32,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.raised,
  },
  above: { flexShrink: 1 },
  beside: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  // The time gives way first.
  name: { flexShrink: 0, maxWidth: '100%' },
  time: { flexShrink: 1 },
})
