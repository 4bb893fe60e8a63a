import { memo } from 'react'

import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, Icon, pressByKey, Row, Text } from '../../kit'
import { CardStrip } from './CardStrip'
import type { Carousel } from './carousel'
import { ListingBookend } from './ListingBookend'
import { useCarouselData } from './useCarouselData'
import { useListing } from './useListing'

/** A carousel of the service on a phone. */
export const MobileCardCarousel = memo(function MobileCardCarousel({ carousel }: { carousel: Carousel }) {
  const { id, display } = carousel
  const { data, error } = useCarouselData(carousel)
  const { sendUserEvent } = useEvents()
  const openListing = useListing(carousel)
  if (error || !data?.length) return null
  return (
    <Column gap={4}>
      <Row
        // As high as a thumb needs, in a line that stays as low as its text.
        minHeight={40}
        marginVertical={-8}
        role="link"
        alignItems="center"
        gap="$0.5"
        cursor="pointer"
        tabIndex={0}
        onKeyDown={pressByKey}
        onPress={() => {
          sendUserEvent({ eventName: 'carousel_title_pressed', metadata: { carouselId: id } })
          openListing()
        }}
      >
        {!!display?.icon && <Icon name={display.icon} color="$coreA8" />}
        <Text
          role="heading"
          aria-level={3}
          textTransform="uppercase"
          color="$coreA8"
          numberOfLines={1}
          flexShrink={1}
        >
          {display?.title}
        </Text>
      </Row>
      <CardStrip entries={[...data, <ListingBookend key="bookend" carousel={carousel} />]} carouselId={id} />
    </Column>
  )
})
