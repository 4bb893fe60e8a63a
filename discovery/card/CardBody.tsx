import { Pressable, StyleSheet, Text, View } from 'react-native'

import { hint, useMediaFaster } from '../../kit'
import { AuthorBar } from './AuthorBar'
import { cardAction, isHidden } from './cardAction'
import { cardMetrics, type CardView } from './cardMetrics'
import type { CardContent } from './CardSearchable'
import { colors, texts } from './looks'
import { MetricTicker, MetricTickerList } from './MetricTicker'
import { Picture } from './Picture'

interface CardBodyProps {
  content: CardContent
  view: CardView
  carouselId?: string
  /** Plays, reads or shows the story again, as its button says. */
  act: () => void
}

/** What a story is about, how many liked it, and its button. */
export function CardBody({ content, view, carouselId, act }: CardBodyProps) {
  const { isMobile } = useMediaFaster()
  const { contentType, title, description, image, deletedAt } = content
  const isMobileList = isMobile && view === 'list'
  const isSmall = isMobileList || view === 'compact'
  const hidden = isHidden(content)
  const headline = hidden ? "You've hidden this content." : title || 'Untitled'
  const name = `${contentType} ${headline}`

  return (
    <View style={[styles.body, view !== 'grid' && styles.wholeBody, isSmall && styles.smallBody]}>
      {image && <Picture src={`${image}/blur100`} opacity={isMobileList ? 0.1 : 0.2} />}
      {view !== 'grid' && !hidden && (
        <AuthorBar content={content} carouselId={carouselId} hasAvatar={view === 'compact' && !isMobile} />
      )}
      <View style={styles.titleLine}>
        {hidden && <Text style={texts.icon}>w_thumbsdown</Text>}
        <Text
          role="heading"
          aria-label={name}
          {...hint(`Press to View ${name}`)}
          numberOfLines={hidden ? 2 : 1}
          style={[isSmall ? texts.smallTitle : texts.title, styles.title]}
        >
          {headline}
        </Text>
      </View>
      <Text
        numberOfLines={3}
        style={[
          isSmall ? texts.small : texts.body,
          texts.quiet,
          isSmall ? styles.smallDescription : styles.description,
        ]}
      >
        {hidden ? '' : description}
      </Text>
      <View style={styles.counterBar}>
        <MetricTickerList view={view}>
          {!hidden &&
            cardMetrics(content, view, isMobile).map((metric) => (
              <MetricTicker key={metric.icon} view={view} {...metric} />
            ))}
        </MetricTickerList>
        {!deletedAt && <ActionButton content={content} isRound={isMobileList} act={act} />}
      </View>
    </View>
  )
}

interface ActionButtonProps {
  content: CardContent
  isRound: boolean
  act: () => void
}

function ActionButton({ content, isRound, act }: ActionButtonProps) {
  const { label, icon } = cardAction(content)
  const name = label === 'Undo' ? label : `${label} ${content.contentType} ${content.title || 'Untitled'}`
  return (
    <Pressable
      role="button"
      aria-label={name}
      {...hint(label === 'Undo' ? 'Press to undo' : `Press to ${name}`)}
      onPress={act}
      style={({ pressed }) => [styles.button, isRound && styles.roundButton, pressed && styles.pressed]}
    >
      <Text style={texts.icon}>{`w_${icon}`}</Text>
      {!isRound && <Text style={[texts.body, styles.label]}>{label}</Text>}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  body: { overflow: 'hidden', padding: 16, gap: 8 },
  wholeBody: { flex: 1, justifyContent: 'space-between' },
  smallBody: { gap: 0, padding: 12 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1 },
  description: { height: 60 },
  smallDescription: { height: 48 },
  counterBar: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 40,
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.line,
  },
  roundButton: { width: 40, paddingHorizontal: 0, borderRadius: 20 },
  pressed: { backgroundColor: colors.faint },
  label: { textTransform: 'uppercase' },
})
