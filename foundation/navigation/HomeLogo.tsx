import { Box, hint, Icon, Image, keyStop, Row, Text } from '../../kit'
import { useReleaseContext } from '../release/ReleaseContext'

interface HomeLogoProps {
  onPress: () => void
  /** The emblem alone, for the narrowest phones. */
  small?: boolean
}

export function HomeLogo({ small = false, onPress }: HomeLogoProps) {
  const { releaseChannel } = useReleaseContext()
  const homeLink = {
    role: 'link',
    'aria-label': 'Quillmere',
    ...hint('Go to the home page'),
    ...keyStop(onPress),
  } as const

  return (
    <Box>
      <Row alignItems="center" minHeight={40} onPress={onPress}>
        {small ? (
          <Box {...homeLink}>
            <Icon name="social_quillmere" fontSize={24} lineHeight={32} />
          </Box>
        ) : (
          <Image
            {...homeLink}
            src={require('../../assets/wordmark.png')}
            alt="Quillmere"
            width="$14"
            height="$3"
            contentFit="contain"
          />
        )}
        {!small && releaseChannel !== 'production' && <ChannelBadge channel={releaseChannel} />}
      </Row>
    </Box>
  )
}

function ChannelBadge({ channel }: { channel: string }) {
  return (
    <Box
      position="absolute"
      top={-4}
      right={-8}
      zIndex={1}
      height={12}
      paddingHorizontal={4}
      borderRadius={4}
      justifyContent="center"
      backgroundColor="#666D75"
      rotate="5deg"
    >
      <Text
        extraSmall
        textTransform="uppercase"
        color="$core0"
        margin={0}
        fontWeight="800"
        letterSpacing={0.5}
      >
        {channel}
      </Text>
    </Box>
  )
}
