import type { ReactElement } from 'react'

import { hint, Icon, pressByKey, Row, Text } from '../../../kit'
import type { CardContent } from '../../card/CardSearchable'
import { CardTrack } from '../CardTrack'

interface DesktopCardCarouselProps {
  carouselId: string
  icon: string
  title: string
  data: readonly CardContent[]
  loading?: boolean
  width: number
  bookends?: readonly ReactElement[]
  onPress?: () => void
}

/** Any stories in a row, in a wide window. */
export function DesktopCardCarousel({
  carouselId,
  icon,
  title,
  data,
  loading = false,
  width,
  bookends = [],
  onPress,
}: DesktopCardCarouselProps) {
  if (!loading && !data.length) return null
  const color = loading ? '$core0' : '$coreA8'
  return (
    <CardTrack
      carouselId={carouselId}
      width={width}
      entries={loading ? undefined : [...data, ...bookends]}
      heading={
        <Row alignItems="center" gap={8}>
          <Icon name={icon} large color={color} />
          <Row
            {...hint(`Press to view all ${title}`)}
            {...(onPress && { onPress, cursor: 'pointer', tabIndex: 0, onKeyDown: pressByKey })}
          >
            <Text role="link" large inRow textTransform="uppercase" color={color}>
              {title}
            </Text>
          </Row>
        </Row>
      }
    />
  )
}
