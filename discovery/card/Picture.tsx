import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'

import { useSecondChance } from '../../kit'

interface PictureProps {
  src: string
  opacity?: number
}

/** Covers its box. In a reused row the last story's picture is gone at once. */
export function Picture({ src, opacity = 1 }: PictureProps) {
  const { attempt, onError } = useSecondChance()
  return (
    <Image
      key={attempt}
      onError={onError}
      source={src}
      recyclingKey={src}
      contentFit="cover"
      style={[StyleSheet.absoluteFill, { opacity }]}
    />
  )
}
