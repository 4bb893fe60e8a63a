import { Image } from 'expo-image'

interface WebPProps {
  src: string
  height: number
  width: number
}

export const WebP = ({ src, height, width }: WebPProps) => (
  <Image source={src} alt={src} style={{ height, width }} />
)
