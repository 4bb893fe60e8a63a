import { memo } from 'react'

import { Center, Column, Icon, pressByKey, Text, useMedia } from '../../kit'

interface BookendProps {
  message?: string
  icon?: string
  onPress?: () => void
  /** An empty place, for a strip with few cards. */
  blank?: boolean
}

/** The card at a carousel's end. */
export const Bookend = memo(function Bookend({ message, icon, onPress, blank = false }: BookendProps) {
  const { isMobile } = useMedia()
  return (
    <Column
      width="100%"
      height={416}
      maxHeight={isMobile ? 170 : '100%'}
      onPress={onPress}
      {...(onPress && {
        cursor: 'pointer',
        role: 'button',
        'aria-label': message,
        tabIndex: 0,
        onKeyDown: pressByKey,
        pressStyle: { opacity: 0.8 },
      })}
    >
      <Center
        flex={1}
        margin={isMobile ? 0 : 8}
        padding={16}
        borderRadius={isMobile ? 12 : 8}
        borderWidth={blank ? 1 : 0}
        borderColor={tint}
        backgroundColor={blank ? 'transparent' : tint}
      >
        {!blank && (
          <Column alignItems="center" gap={8}>
            {!!icon && (
              <Center width={40} height={40} borderRadius={20} backgroundColor={tint}>
                <Icon name={icon} />
              </Center>
            )}
            <Text large color="$coreA5" textAlign="center">
              {message}
            </Text>
          </Column>
        )}
      </Center>
    </Column>
  )
})

const tint = 'rgba(199,231,255,0.13)'
