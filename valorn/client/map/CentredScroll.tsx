import { useEffect, useRef, useState, type ReactNode } from 'react'
import type { LayoutChangeEvent, ScrollView as PlatformScrollView } from 'react-native'

import { ScrollView } from '../../../kit'

interface CentredScrollProps {
  /** The point of the content that comes into the middle first. */
  x: number
  y: number
  maxHeight: number
  children: ReactNode
}

/** Scrolls to every side, and begins around a point of its content. */
export function CentredScroll({ x, y, maxHeight, children }: CentredScrollProps) {
  const across = useRef<PlatformScrollView>(null)
  const down = useRef<PlatformScrollView>(null)
  const [size, setSize] = useState<{ width: number; height: number }>()

  useEffect(() => {
    if (!size) return
    across.current?.scrollTo({ x: x - size.width / 2, animated: false })
    down.current?.scrollTo({ y: y - size.height / 2, animated: false })
  }, [size, x, y])

  return (
    <ScrollView
      ref={down}
      width="100%"
      maxHeight={maxHeight}
      flexGrow={0}
      onLayout={({ nativeEvent: { layout } }: LayoutChangeEvent) => setSize(layout)}
    >
      <ScrollView ref={across} horizontal contentContainerStyle={{ flexGrow: 1, justifyContent: 'center' }}>
        {children}
      </ScrollView>
    </ScrollView>
  )
}
