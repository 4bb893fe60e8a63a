/*
 * Lays out the text half of a card: author line, title, description, counters and button. In the
 * grid the author line is left to CardCover, and Card leaves out this whole body when a grid story
 * is hidden, so the hidden wording here appears in the list and compact views. The counters come
 * from cardMetrics and the button from CardButton; this component only picks them and their size.
 */
import type { Ref } from 'react'
import { PixelRatio, StyleSheet, Text, View } from 'react-native'

import { growsLittle, hint, useMediaFaster } from '../../kit'
import { AuthorBar } from './AuthorBar'
import { Backdrop } from './Backdrop'
import { isHidden } from './cardAction'
import { StoryButton, UndoButton } from './CardButton'
import { cardMetrics, type CardView } from './cardMetrics'
import type { CardMenuHandle } from './CardMenuButton'
import type { CardContent } from './CardSearchable'
import { texts } from './looks'
import { MetricTicker, MetricTickerList } from './MetricTicker'

interface CardBodyProps {
  content: CardContent
  view: CardView
  carouselId?: string
  menu?: Ref<CardMenuHandle>
}

/** What a story is about, how many liked it, and its button. */
export function CardBody({ content, view, carouselId, menu }: CardBodyProps) {
  const { isMobile } = useMediaFaster()
  const { contentType, title, description, image, deletedAt } = content
  // A list on a phone is the tightest case: it alone gets the round button without a label and the
  // fainter backdrop.
  const isMobileList = isMobile && view === 'list'
  // Small texts go with compact at every width, but with a list only on a phone. The grid keeps
  // the larger ones.
  const isSmall = isMobileList || view === 'compact'
  const hidden = isHidden(content)
  const headline = hidden ? "You've hidden this content." : title || 'Untitled'
  const name = `${contentType} ${headline}`
  // Both take the same props, so the choice can be made once here and drawn in one place below. A
  // deleted story gets neither of them.
  const Button = hidden ? UndoButton : StoryButton

  // The image is turned into a boolean first, since an empty string left as a child of a View is
  // an error in React Native. A hidden story keeps its empty description and its empty counter
  // line: the first holds its fixed height, and the second still fills the row and pushes Undo to
  // the far end.
  return (
    <View style={[styles.body, view !== 'grid' && styles.wholeBody, isSmall && styles.smallBody]}>
      {!!image && <Backdrop src={`${image}/blur100`} opacity={isMobileList ? 0.1 : 0.2} />}
      {view !== 'grid' && !hidden && (
        <AuthorBar
          menu={menu}
          content={content}
          carouselId={carouselId}
          hasAvatar={view === 'compact' && !isMobile}
        />
      )}
      <View style={styles.titleLine}>
        {hidden && (
          <Text aria-hidden {...growsLittle} style={texts.icon}>
            w_thumbsdown
          </Text>
        )}
        <Text
          {...growsLittle}
          role="heading"
          aria-level={4}
          aria-label={name}
          {...hint(`Press to View ${name}`)}
          numberOfLines={hidden ? 2 : 1}
          style={[isSmall ? texts.smallTitle : texts.title, styles.title]}
        >
          {headline}
        </Text>
      </View>
      <Text
        {...growsLittle}
        numberOfLines={wholeLines()}
        style={[
          isSmall ? texts.small : texts.body,
          texts.quiet,
          isSmall ? styles.smallDescription : styles.description,
        ]}
      >
        {hidden ? '' : description}
      </Text>
      <View style={styles.counterBar}>
        <MetricTickerList view={view} isMobile={isMobile}>
          {!hidden &&
            cardMetrics(content, view, isMobile).map((metric) => (
              <MetricTicker key={metric.icon} isSmall={isSmall} {...metric} />
            ))}
        </MetricTickerList>
        {!deletedAt && <Button content={content} isRound={isMobileList} carouselId={carouselId} />}
      </View>
    </View>
  )
}

/** The place for a description is three lines high, or two where the phone's texts are larger. */
const wholeLines = () => (PixelRatio.getFontScale() > 1 ? 2 : 3)

/**
 * The description heights are fixed so that a short or absent text doesn't move the counters.
 * Three lines get 20 each out of 60, or 16 each out of 48; when wholeLines allows only two, they
 * get 30 and 24. A change to a text's line height has to be matched here, or the last line is cut.
 */
const styles = StyleSheet.create({
  body: { overflow: 'hidden', padding: 16, gap: 8 },
  wholeBody: { flex: 1, justifyContent: 'space-between' },
  smallBody: { gap: 0, padding: 12 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1 },
  description: { height: 60 },
  smallDescription: { height: 48 },
  counterBar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
})
