import { Image } from 'expo-image'
import { useState } from 'react'
import { getTokenValue, View, type SizeTokens, type ViewProps } from 'tamagui'

import { Button } from '../button/Button'
import { Icon } from '../icon/Icon'
import { useSecondChance } from '../image/lostPictures'

export interface AvatarProps extends Omit<ViewProps, 'children' | 'onPress'> {
  name?: string
  /** The picture's address, empty for none. */
  src: string
  size?: SizeTokens | number
  onPress?: () => void
}

export function Avatar({ name, src, size = '$5', onPress, ...circle }: AvatarProps) {
  const [loaded, setLoaded] = useState('')
  const { attempt, onError } = useSecondChance()
  const iconSize = Number(typeof size === 'number' ? size : getTokenValue(size as '$5', 'size')) / 2

  return (
    <Button
      width={size}
      height={size}
      padding={0}
      borderWidth={0}
      borderRadius="$64"
      aria-label={name && `View ${name} profile`}
      aria-hidden={!name}
      tabIndex={name ? 0 : -1}
      // Without a task of its own it leaves the press to what lies around.
      pointerEvents={onPress ? 'auto' : 'none'}
      onPress={onPress}
    >
      <View
        width={size}
        height={size}
        overflow="hidden"
        borderRadius="$64"
        backgroundColor="$core1"
        opacity={1}
        aria-hidden
        {...circle}
      >
        {src ? (
          // In a browser the picture before it may still tell that it has come.
          <Image
            key={`${attempt} ${src}`}
            onError={onError}
            source={src}
            style={fill}
            onLoad={() => setLoaded(src)}
          />
        ) : null}
        {/* Above the picture, which a browser draws line by line. */}
        {loaded !== src || !src ? (
          <View
            position="absolute"
            inset={0}
            alignItems="center"
            justifyContent="center"
            backgroundColor="$core2"
          >
            <Icon name="user" color="$coreA5" fontSize={iconSize} lineHeight={iconSize} />
          </View>
        ) : null}
      </View>
    </Button>
  )
}

const fill = { width: '100%', height: '100%' } as const
