import type { ComponentProps } from 'react'

import { GrowingTextArea } from '../../kit'

/** A long text that fills its card, and is as high as it needs to be. */
export const CardTextArea = (props: ComponentProps<typeof GrowingTextArea>) => (
  <GrowingTextArea
    borderWidth={0}
    borderRadius={0}
    backgroundColor="transparent"
    padding="$2"
    fontSize="$2"
    lineHeight="$3"
    minHeight="$24"
    {...props}
  />
)
