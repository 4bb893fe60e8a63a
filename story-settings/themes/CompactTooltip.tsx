import { useEffect, useState, type ReactNode } from 'react'
import { useStore } from 'zustand'

import { Popover, Text } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'

/** A label that follows at once would flicker past a passing finger. */
const DELAY = 400

interface CompactTooltipProps {
  text: string
  open: boolean
  children: ReactNode
}

/** Says above a control what it is, for people who hide the labels of buttons. */
export function CompactTooltip({ text, open, children }: CompactTooltipProps) {
  const hasLabels = useStore(gameDisplayState, ({ hideButtonLabels }) => !hideButtonLabels)
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setShown(open), DELAY)
    return () => clearTimeout(timer)
  }, [open])

  if (hasLabels) return children
  return (
    <Popover open={isShown} placement="top">
      <Popover.Anchor>{children}</Popover.Anchor>
      <Popover.Content
        padding="$1"
        transition="ease"
        enterStyle={{ opacity: 0, y: 8 }}
        exitStyle={{ opacity: 0, y: 8 }}
      >
        <Text small textTransform="uppercase" margin={0}>
          {text}
        </Text>
      </Popover.Content>
    </Popover>
  )
}
