import { memo, type ReactElement } from 'react'

import { Column, Icon, pressByKey, Row, Text } from '../../../kit'
import type { CardContent } from '../../card/CardSearchable'
import { CardStrip } from '../CardStrip'
import { shallowCompare } from './shallowCompare'

interface MobileCardCarouselProps {
  carouselId: string
  icon?: string
  title: string
  data: readonly CardContent[]
  /** Told apart by their number only. */
  bookends: readonly ReactElement[]
  onPress?: () => void
}

/** Any stories in a row, on a phone. */
export const MobileCardCarousel = memo(function MobileCardCarousel({
  carouselId,
  icon,
  title,
  data,
  bookends,
  onPress,
}: MobileCardCarouselProps) {
  const entries = [...data, ...bookends]
  if (!entries.length) return null
  return (
    <Column gap={4}>
      <Row minHeight={24} alignItems="center" gap={4}>
        {!!icon && <Icon name={icon} color="$coreA8" />}
        <Row {...(onPress && { ...heading, onPress })}>
          <Text role="heading" aria-level={3} textTransform="uppercase" color="$coreA8">
            {title}
          </Text>
        </Row>
      </Row>
      <CardStrip entries={entries} carouselId={carouselId} />
    </Column>
  )
}, isSame)

/** As high as a thumb needs, in a line that stays as low as its text. */
const heading = {
  role: 'link',
  cursor: 'pointer',
  tabIndex: 0,
  onKeyDown: pressByKey,
  paddingVertical: 12,
  marginVertical: -12,
} as const

function isSame(previous: MobileCardCarouselProps, next: MobileCardCarouselProps) {
  return previous.bookends.length === next.bookends.length && shallowCompare(previous, next, ['bookends'])
}
