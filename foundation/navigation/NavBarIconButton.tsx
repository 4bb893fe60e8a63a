import { useRouter, type Href } from 'expo-router'

import { Box, Button, hint, Image, type GetProps } from '../../kit'

interface NavBarIconButtonProps extends Omit<GetProps<typeof Button>, 'children'> {
  /** The page that a press opens, in place of `onPress`. */
  href?: Href
  /** A picture in place of the icon. */
  src?: string | null
  iconName?: string
  /** Shows a red dot. */
  notify?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
}

/** A round control of the top bar; it takes a reference and can be the trigger of a menu. */
export function NavBarIconButton({
  href,
  src,
  iconName = 'circle_question',
  onPress,
  notify = false,
  accessibilityLabel,
  accessibilityHint,
  ...button
}: NavBarIconButtonProps) {
  const router = useRouter()
  return (
    <Box
      borderWidth={1}
      borderColor={src ? '$core3' : 'transparent'}
      pressStyle={{ borderColor: src ? '$core8' : 'transparent' }}
      borderRadius="$64"
    >
      <Button
        circular
        role="button"
        aria-label={accessibilityLabel}
        {...hint(accessibilityHint)}
        onPress={href ? () => router.push(href) : onPress}
        {...button}
      >
        {!src && <Button.Icon name={iconName} />}
      </Button>
      {src && (
        <Box {...cover} borderRadius="$64" overflow="hidden" pointerEvents="none" aria-hidden>
          <Image src={src} alt={iconName} width="100%" height="100%" borderRadius={999} />
        </Box>
      )}
      {notify && (
        <Box
          position="absolute"
          top={0}
          right={0}
          width={8}
          height={8}
          borderRadius={512}
          backgroundColor="#EF4444"
          aria-hidden
        />
      )}
    </Box>
  )
}

const cover = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const
