import { useEvents } from '../../foundation/telemetry/useEvents'
import { Icon, pressByKey, Row, Text } from '../../kit'
import { CardTrack } from './CardTrack'
import type { Carousel } from './carousel'
import { ListingBookend } from './ListingBookend'
import { useCarouselData } from './useCarouselData'
import { useListing } from './useListing'

interface CardCarouselProps {
  carousel: Carousel
  width: number
}

/** A carousel of the service in a wide window. */
export function CardCarousel({ carousel, width }: CardCarouselProps) {
  const { id, display } = carousel
  const { data, loading, error } = useCarouselData(carousel)
  const { sendUserEvent } = useEvents()
  const openListing = useListing(carousel)
  if (error || data?.length === 0) return null

  const color = loading ? '$core0' : '$coreA8'
  return (
    <CardTrack
      carouselId={id}
      width={width}
      entries={data && [...data, <ListingBookend key="bookend" carousel={carousel} />]}
      heading={
        <Row
          alignItems="center"
          gap="$1"
          cursor="pointer"
          tabIndex={0}
          onKeyDown={pressByKey}
          onPress={() => {
            sendUserEvent({ eventName: 'carousel_title_pressed', metadata: { carouselId: id } })
            openListing()
          }}
        >
          <Icon name={display?.icon || 'scroll'} large color={color} />
          <Text role="link" aria-label={display?.title} large inRow textTransform="uppercase" color={color}>
            {display?.title}
          </Text>
        </Row>
      }
    />
  )
}
