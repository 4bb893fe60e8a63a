import { memo, useRef } from 'react'
import { Pressable, StyleSheet } from 'react-native'

import type { ViewMode } from '../../discovery/searchBar/ViewSwitch'
import {
  Column,
  Heading,
  keyStop,
  LinearGradient,
  readerActions,
  Row,
  Text,
  useEvent,
  useMediaFaster,
} from '../../kit'
import type { Creation } from '../record/useCreateStoryCard'
import type { CardOwner, StoryCardRecord } from '../record/storyCard'
import { getCardHeight } from './getCardHeight'
import { StoryCardMenu, type StoryCardMenuHandle } from './StoryCardMenu'

export interface StoryCardProps {
  content: CardOwner
  storyData: StoryCardRecord
  /** Opens a card. */
  onPress: (card: StoryCardRecord) => void
  /** Runs with what a duplication has made. */
  onCompleted?: (creation: Creation) => void
  view?: ViewMode
  /** The card stands in the settings sheet of a story. */
  sidebar?: boolean
}

/** A story card in a list. */
export const StoryCard = memo(function StoryCard({ sidebar = false, ...card }: StoryCardProps) {
  const { storyData, onPress, view = 'grid' } = card
  const { isMobile } = useMediaFaster()
  const isSmall = sidebar || isMobile
  const isCompact = view === 'compact'
  const surface = sidebar ? '#2F3539' : '#1B1F22'
  const title = storyData.title || 'Unnamed'
  const open = () => onPress(storyData)
  const menu = useRef<StoryCardMenuHandle>(null)
  const openMenu = useEvent(() => menu.current?.open())

  const heading = (
    <Heading
      extraSmall={isSmall}
      small={!isSmall}
      numberOfLines={isCompact ? 1 : 2}
      // Beside the badges it gives way, above a long entry it doesn't.
      flexShrink={isCompact ? 1 : 0}
    >
      {title}
    </Heading>
  )
  const badges = (
    <>
      {storyData.type ? <TypePill type={storyData.type} /> : <Row />}
      <StoryCardMenu ref={menu} {...card} />
    </>
  )

  return (
    <Column
      height={getCardHeight(view)}
      maxHeight={getCardHeight(view)}
      role="button"
      aria-label={title}
      {...keyStop(open)}
      {...readerActions([{ name: 'more', label: 'More', run: openMenu }])}
      backgroundColor={surface}
      hoverStyle={{ borderColor: '$coreA3' }}
      borderWidth={1}
      borderColor="$coreA1"
      borderRadius="$1.5"
      overflow="hidden"
    >
      <Pressable accessible={false} tabIndex={-1} onPress={open} style={styles.content}>
        {isCompact ? (
          <Row flex={1} alignItems="center" gap="$1" paddingLeft={isSmall ? '$1.5' : '$2'}>
            <Row flex={1}>{heading}</Row>
            <Pressable accessible={false} tabIndex={-1} onPress={keepPress} style={styles.compactBadges}>
              {badges}
            </Pressable>
          </Row>
        ) : (
          <Column flex={1} gap={isSmall ? '$1.5' : '$2'} padding={isSmall ? '$1.5' : '$2'}>
            {heading}
            <Text color="$coreA8" small={isSmall}>
              {storyData.value || 'No description'}
            </Text>
          </Column>
        )}
      </Pressable>
      {!isCompact && (
        <>
          <FadeOut into={surface} />
          <Pressable accessible={false} tabIndex={-1} onPress={keepPress} style={styles.bar}>
            {badges}
          </Pressable>
        </>
      )}
    </Column>
  )
})

/** Whoever just misses the menu doesn't want the card opened. */
const keepPress = () => {}

function TypePill({ type }: { type: string }) {
  return (
    <Row
      aria-label={`type: ${type}`}
      backgroundColor="$coreA1"
      borderRadius="$3"
      paddingHorizontal="$1.5"
      height="$3"
      alignItems="center"
      flexShrink={1}
    >
      <Text small numberOfLines={1}>
        {type}
      </Text>
    </Row>
  )
}

/** Lets a long entry end softly above the bar. */
function FadeOut({ into }: { into: string }) {
  return (
    <LinearGradient
      colors={[`${into}00`, `${into}00`, `${into}00`, `${into}aa`, into, into]}
      position="absolute"
      bottom={0}
      left={0}
      right={0}
      height="150%"
      pointerEvents="none"
    />
  )
}

const styles = StyleSheet.create({
  // Cut off here, a long entry gives the card nothing that a browser could scroll.
  content: { flex: 1, overflow: 'hidden' },
  bar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    paddingLeft: 12,
    paddingRight: 4,
    paddingBottom: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  compactBadges: {
    maxWidth: '40%',
    height: '100%',
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
})
