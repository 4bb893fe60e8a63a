import { useRouter } from 'expo-router'
import { memo } from 'react'

import { Column, Heading, type GetProps } from '../../kit'
import type { CardContent } from './CardSearchable'

export type CardView = 'grid' | 'list' | 'compact'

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
  const router = useRouter()
  return (
    <Column
      height={view === 'grid' ? '$52' : '$21'}
      backgroundColor="$core1"
      onPress={() => router.push(`/${data.contentType}/${data.shortId}/untitled`)}
      {...frame}
    >
      <Heading>{data.title}</Heading>
    </Column>
  )
})
