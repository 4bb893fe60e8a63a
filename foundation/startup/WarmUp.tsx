import { useEffect } from 'react'
import { Image } from 'react-native'
import Animated from 'react-native-reanimated'
import { Svg } from 'react-native-svg'

import { config } from '../config/config'
import { readDominantColor } from '../platform/readDominantColor'

const shine = `${config.STATIC_IMAGE_HOST}/content-images/shiny.webp`

/** Nothing to see: wakes pictures, drawing and motion while the fonts load. */
export function WarmUp() {
  useEffect(() => {
    readDominantColor(shine).catch(() => {
      // The reader is awake all the same.
    })
  }, [])

  return (
    <>
      <Image source={{ uri: shine }} style={{ width: 0, height: 0 }} />
      <Svg width={0} height={0} />
      <Animated.View />
    </>
  )
}
