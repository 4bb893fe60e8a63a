import { useEffect, useRef, useState } from 'react'

import { useEvents } from '../../foundation/telemetry/useEvents'
import { useEvent } from '../../kit'
import { useStoryVersionSettings, type StoryVersionSettings } from './useStoryVersionSettings'

interface Move {
  value: number
  eventVariation: string
}

/**
 * Follows sliders of the story's settings under the finger. Once they rest for `pause` milliseconds, or their card goes
 * away, what was moved is handed on together.
 */
export function useMovingValues(pause: number) {
  const { setStoryVersionSettings } = useStoryVersionSettings()
  const { sendUserEvent } = useEvents()
  const moves = useRef<Record<string, Move>>({})
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [moving, setMoving] = useState<StoryVersionSettings>({})

  const settle = useEvent(() => {
    clearTimeout(timer.current)
    const settled = Object.entries(moves.current)
    if (settled.length === 0) return
    moves.current = {}
    setMoving({})
    setStoryVersionSettings(Object.fromEntries(settled.map(([name, { value }]) => [name, value])))
    for (const [, { eventVariation, value }] of settled) {
      sendUserEvent({ eventName: 'slider_changed', eventVariation, metadata: { value } })
    }
  })
  useEffect(() => settle, [settle])

  function move(name: string, value: number, eventVariation: string) {
    moves.current[name] = { value, eventVariation }
    setMoving((held) => ({ ...held, [name]: value }))
    clearTimeout(timer.current)
    timer.current = setTimeout(settle, pause)
  }

  return { moving, move }
}
