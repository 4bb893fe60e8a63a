import type { ReactElement, ReactNode } from 'react'

import { Menu, useMedia, type GetProps } from '../../../kit'

interface ExplainerTooltipProps {
  trigger: ReactElement<{ onPress?: () => void }>
  /** The background, and the colour of the arrow that points to the trigger. */
  bc?: GetProps<typeof Menu>['arrowColor']
  children: ReactNode
}

export function ExplainerTooltip({ trigger, bc = '$core2', children }: ExplainerTooltipProps) {
  const { isMobile } = useMedia()
  return (
    <Menu trigger={trigger} arrowColor={bc}>
      <Menu.Group padding="$3" gap="$3" backgroundColor={bc} maxWidth={isMobile ? undefined : 370}>
        {children}
      </Menu.Group>
    </Menu>
  )
}
