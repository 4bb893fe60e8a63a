import type { ComponentProps } from 'react'

import { GrowingTextArea, useWindowDimensions } from '../../kit'

/** In a lower window the keyboard leaves no room for an empty field of the usual height, and its lines would lie behind it. */
const LOW_WINDOW = 600

/** A long text that fills its card, and is as high as it needs to be. */
export function CardTextArea(props: ComponentProps<typeof GrowingTextArea>) {
  const isLow = useWindowDimensions().height < LOW_WINDOW
  return (
    <GrowingTextArea
      borderWidth={0}
      borderRadius={0}
      backgroundColor="transparent"
      padding="$2"
      fontSize="$2"
      lineHeight="$3"
      minHeight={isLow ? '$12' : '$24'}
      {...props}
    />
  )
}
