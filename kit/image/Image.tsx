import { Image as PlatformImage, type ImageProps as PlatformImageProps } from 'expo-image'
import { styled, View } from 'tamagui'
import type { GetProps } from 'tamagui'

import { useSecondChance } from './lostPictures'

const ImageFrame = styled(View, { name: 'Image', overflow: 'hidden' })

export interface ImageProps extends Omit<GetProps<typeof ImageFrame>, 'children'> {
  /** An address, or a picture that comes with the app. */
  src?: string | number | null
  alt?: string
  contentFit?: PlatformImageProps['contentFit']
  contentPosition?: PlatformImageProps['contentPosition']
  /** Loads before the pictures around it. */
  priority?: boolean
}

const fill = { width: '100%', height: '100%' } as const

export function Image({
  src,
  alt,
  contentFit = 'cover',
  contentPosition,
  priority = false,
  ...frame
}: ImageProps) {
  const { attempt, onError } = useSecondChance()
  // A path without a host comes from the web pages and leads nowhere in the app.
  const isDrawn = !!src && !(typeof src === 'string' && src.startsWith('/'))
  return (
    <ImageFrame {...frame}>
      {isDrawn && (
        <PlatformImage
          key={attempt}
          onError={onError}
          source={src}
          // A browser would read out the address of a picture without words.
          accessibilityLabel={alt ?? ''}
          contentFit={contentFit}
          contentPosition={contentPosition}
          priority={priority ? 'high' : 'normal'}
          style={fill}
        />
      )}
    </ImageFrame>
  )
}
