/*
 * Draws one story as a pressable card and decides what a press, a key or a screen reader's action
 * does with it. A press anywhere outside the inner buttons runs openPage, while the play action
 * shares useStoryAction with the visible button, so both send the same events and open the same
 * page. The picture and the text are left to CardCover and CardBody, which depend on the view and
 * on whether the story is hidden.
 */
import { useRouter } from 'expo-router'
import { memo, useRef } from 'react'
import { Platform, Pressable, StyleSheet } from 'react-native'

import { storyPath } from '../../foundation/paths/storyPath'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, hint, keyStop, readerActions, useMediaFaster, type GetProps } from '../../kit'
import { isHidden } from './cardAction'
import { CardBody } from './CardBody'
import { useStoryAction } from './CardButton'
import { CardCover } from './CardCover'
import type { CardMenuHandle } from './CardMenuButton'
import type { CardView } from './cardMetrics'
import type { CardContent } from './CardSearchable'
import { colors } from './looks'

export interface CardProps extends Omit<GetProps<typeof Column>, 'children'> {
  data: CardContent
  view?: CardView
  /** The carousel that shows the card. */
  carouselId?: string
  /** Called with "details" before the story's page opens. */
  setContentCategory?: (category: 'details') => void
}

/** A scenario or an adventure in a list. */
export const Card = memo(function Card({
  data,
  view = 'grid',
  carouselId,
  setContentCategory,
  ...frame
}: CardProps) {
  const { isMobile } = useMediaFaster()
  const router = useRouter()
  const { sendUserEvent } = useEvents()
  const { contentType, shortId, description, deletedAt } = data
  // An empty title falls back as well, which ?? would not do. Only the labels use this; storyPath
  // gets the story itself.
  const title = data.title || 'Untitled'
  const hidden = isHidden(data)

  // Goes to both the cover and the body, but only one of them draws an AuthorBar with it: the
  // cover in the grid, the body in the other views. The "more" action opens the menu through it,
  // and does nothing while it is empty.
  const menu = useRef<CardMenuHandle>(null)
  const story = useStoryAction(data, carouselId)

  function openPage() {
    // Hidden and deleted stories return before any event is sent, so a press that opens nothing is
    // not counted as a view.
    if (hidden || deletedAt) return
    sendUserEvent({ eventName: 'content_card_view_button_pressed', metadata: { shortId } })
    if (carouselId) sendUserEvent({ eventName: 'carousel_card_viewed', metadata: { carouselId, shortId } })
    setContentCategory?.('details')
    router.push(storyPath(data))
  }

  // A hidden story has nothing but the button inside it.
  const asOneElement = !hidden && {
    ...keyStop(openPage),
    ...readerActions([
      ...(deletedAt ? [] : [{ name: 'play', label: story.name, run: story.open }]),
      { name: 'more', label: 'More options', run: () => menu.current?.open() },
    ]),
    // Phones read it after the name, and nothing else of what lies inside.
    ...(Platform.OS !== 'web' && { accessibilityValue: { text: description || undefined } }),
  }

  // The caller's props are spread last and win over the height, label and actions set here. For a
  // hidden story asOneElement is false, and spreading false adds nothing.
  return (
    <Column
      height={view === 'grid' ? '$52' : isMobile ? '$21' : '$25'}
      role="link"
      aria-label={`${contentType} ${title}`}
      {...hint(`Press to view ${contentType} ${title}`)}
      {...asOneElement}
      {...frame}
    >
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={openPage}
        style={({ pressed }) => [
          styles.card,
          view === 'list' && styles.sideBySide,
          pressed && !hidden && styles.pressed,
        ]}
      >
        {view !== 'compact' && (
          <CardCover menu={menu} content={data} view={view} isSmall={isMobile} carouselId={carouselId} />
        )}
        {!(hidden && view === 'grid') && (
          <CardBody menu={menu} content={data} view={view} carouselId={carouselId} />
        )}
      </Pressable>
    </Column>
  )
})

Card.displayName = 'Card'

const styles = StyleSheet.create({
  card: { flex: 1, overflow: 'hidden', borderRadius: 12, backgroundColor: colors.card },
  sideBySide: { flexDirection: 'row' },
  pressed: { transform: [{ scale: 0.99 }] },
})
