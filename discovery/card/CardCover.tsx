/*
 * Draws the picture side of a card, with an icon in its place when the story has no image. In the
 * list it is just a picture of fixed width beside the body. In the grid it fills the space above
 * the body and carries layers on top: first the gradient, then either the author's bar or, for a
 * hidden story, a notice with Undo.
 */
import type { Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'

import { growsLittle, LazyRender } from '../../kit'
import { useContentPreference } from '../actions/useContentPreference'
import { AuthorBar } from './AuthorBar'
import { isHidden } from './cardAction'
import type { CardView } from './cardMetrics'
import type { CardMenuHandle } from './CardMenuButton'
import type { CardContent } from './CardSearchable'
import { colors, texts } from './looks'
import { Picture } from './Picture'
import { TintGradient } from './TintGradient'

interface CardCoverProps {
  content: CardContent
  /**
   * Card draws no cover in the compact view, so whatever is not the grid can be treated as the
   * list below.
   */
  view: Exclude<CardView, 'compact'>
  /**
   * Matters in the list alone, where it picks the width of 144 over 320. The grid's cover takes
   * its size from the card.
   */
  isSmall: boolean
  carouselId?: string
  menu?: Ref<CardMenuHandle>
}

/** The picture of a story; in the grid also who wrote it, or that it is hidden. */
export function CardCover({ content, view, isSmall, carouselId, menu }: CardCoverProps) {
  const { image } = content
  const hidden = isHidden(content)
  // A hidden story asks for the blurred rendition, so an image "lamp" is loaded as "lamp/blur100"
  // and not as "lamp/thumb". The layers are drawn in the order they are written, so the author's
  // bar has to come after the gradient.
  return (
    <View style={[styles.cover, view === 'grid' ? styles.above : isSmall ? styles.smallSide : styles.side]}>
      {image ? (
        <Picture src={`${image}/${hidden ? 'blur100' : 'thumb'}`} />
      ) : (
        <Text aria-hidden {...growsLittle} style={[texts.largeIcon, texts.quiet]}>
          w_image
        </Text>
      )}
      {view === 'grid' && (
        <>
          <LazyRender>
            <TintGradient image={image} />
          </LazyRender>
          {hidden ? (
            <HiddenNotice content={content} />
          ) : (
            // Keeps the presses that miss the name and the menu from opening the story.
            <Pressable tabIndex={-1} accessible={false} style={styles.author}>
              <AuthorBar menu={menu} content={content} carouselId={carouselId} hasAvatar isOnCover />
            </Pressable>
          )}
        </>
      )}
    </View>
  )
}

/**
 * Stands in for the body, which Card leaves out for a hidden story in the grid; without the Undo
 * here there would be no way back from that view. It fills the whole cover and dims the picture
 * behind it.
 */
function HiddenNotice({ content }: { content: CardContent }) {
  const { removeDislikePreference } = useContentPreference(content)
  return (
    <View style={styles.notice}>
      <Text aria-hidden {...growsLittle} style={texts.largeIcon}>
        w_thumbsdown
      </Text>
      <Text {...growsLittle} style={texts.body}>
        You&apos;ve hidden this content.
      </Text>
      <Pressable role="button" aria-label="Undo" hitSlop={12} onPress={removeDislikePreference}>
        <Text {...growsLittle} style={[texts.body, styles.undo]}>
          Undo
        </Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.raised,
  },
  above: { flex: 1 },
  side: { width: 320 },
  smallSide: { width: 144 },
  author: { position: 'absolute', top: 0, left: 0, right: 0, padding: 12, cursor: 'auto' },
  notice: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  undo: { textDecorationLine: 'underline' },
})
