import { Box, Center, Column, Icon, LinearGradient, Row, Text } from '../../kit'

/** More than this much plot doesn't fit into what every player's AI can take in. */
const TOKEN_LIMIT = 1500
const TOKEN_MAX = 2000

interface PublishReadyProps {
  /** An estimate of what the scenario's plot tells the AI. */
  tokens: number
  overrideTopBorder?: boolean
}

/** Whether a scenario's plot is short enough for all players. */
export function PublishReady({ tokens, overrideTopBorder = false }: PublishReadyProps) {
  const isReady = tokens < TOKEN_LIMIT
  return (
    <Column gap="$2" padding="$2" borderTopWidth={overrideTopBorder ? 0 : 1} borderColor="$blackA3">
      <Row alignItems="center" gap="$1">
        <Center width="$2.5" height="$2.5" borderRadius="$2" backgroundColor="$coreA2">
          <Icon name={isReady ? 'checkmark' : 'close'} small />
        </Center>
        <Text label margin={0} color="$core9">
          {isReady ? 'Ready to Publish' : 'Consider before publishing'}
        </Text>
      </Row>
      <Text color="$coreA8">
        {isReady
          ? "The text in this Scenario's Plot Components are an appropriate size for all players."
          : 'You can still publish, but consider reducing the amount of text in Plot Components so it can be enjoyed by all players.'}
      </Text>
      <TokenPublishMeter tokens={tokens} tokenMax={TOKEN_MAX} tokenLimit={TOKEN_LIMIT} />
    </Column>
  )
}

interface TokenPublishMeterProps {
  tokens: number
  tokenMax: number
  tokenLimit: number
}

const colors = [
  ...Array<string>(6).fill('#828A92'),
  ...Array<string>(2).fill('#DF9616'),
  ...Array<string>(4).fill('#DF3126'),
]

/** In the strokes that stand where the count doesn't reach. */
const WIDEST_BAR = 200

/** The part of the bar, in percent, that the count reaches. */
export function reachedShare({ tokens, tokenMax, tokenLimit }: TokenPublishMeterProps) {
  return tokens > tokenLimit ? 100 : Math.max(2, (tokens / tokenMax) * 100)
}

function TokenPublishMeter(props: TokenPublishMeterProps) {
  const { tokens, tokenLimit } = props
  const reached = reachedShare(props)
  return (
    <Column gap="$1.5">
      <Row justifyContent="space-between" flexWrap="wrap" columnGap="$1">
        <Text>Player reach</Text>
        <Text color="$coreA8">
          <Text>{tokens}</Text>
          {` of ${tokenLimit} tokens`}
        </Text>
      </Row>
      <Box height={8} borderRadius="$1" overflow="hidden" backgroundColor="$core6" aria-hidden>
        <Text
          numberOfLines={1}
          ellipsizeMode="clip"
          textOverflow="clip"
          color="$blackA3"
          margin={0}
          lineHeight={8}
        >
          {'/'.repeat(WIDEST_BAR)}
        </Text>
        <Box position="absolute" top={0} bottom={0} left={0} width={`${reached}%`} overflow="hidden">
          <LinearGradient
            colors={colors}
            start={[0, 0.5]}
            end={[1, 0.5]}
            width={`${10_000 / reached}%`}
            height="100%"
          />
        </Box>
      </Box>
    </Column>
  )
}
