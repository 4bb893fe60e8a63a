import { Box, Button, Center, Icon, Row, Text } from '../../../kit'
import { Hatch } from '../Hatch'
import type { ActionId } from '../../../play-host/gameplay/contextRecord'
import type { ShowTokens } from '../tokens/tokenViewerState'

interface MemoryBlockProps {
  used?: boolean
  text?: string
  /** Stands for the memory. */
  actionId: ActionId
  /** How many memories before it are forgotten. */
  spaceBefore?: number
  /** Without the rail that leads through time. */
  blockOnly?: boolean
  /** The rail ends here. */
  last?: boolean
  setTokenViewerState: ShowTokens
}

export function MemoryBlock({
  used = false,
  text = '',
  actionId,
  spaceBefore = 0,
  blockOnly = false,
  last = false,
  setTokenViewerState,
}: MemoryBlockProps) {
  const tokens = text.length / 4
  const data = { type: 'memory', text, usedTokenCount: tokens, totalTokenCount: tokens }

  return (
    <>
      <Row alignItems="center">
        {!blockOnly && <RailPiece used={used} last={last} />}
        <Row
          flex={1}
          alignItems="center"
          gap="$1"
          padding={2}
          paddingLeft={8}
          borderWidth={1}
          borderRadius={4}
          borderColor={used ? 'transparent' : 'rgba(199,231,255,0.13)'}
          backgroundColor={used ? '#3A4045' : undefined}
        >
          <Center
            width="$2.5"
            height="$2.5"
            borderRadius="$3"
            borderWidth={1}
            borderColor={used ? '$coreA0' : '$coreA1'}
            backgroundColor={used ? '$contextMemories' : '$coreA0'}
          >
            <Icon
              asText
              name={used ? 'checkmark' : 'close'}
              color={used ? '$core1' : '$coreA5'}
              fontSize={12}
              lineHeight={18}
              paddingVertical={0}
            />
          </Center>
          <Text small color="$coreA8" flex={1} numberOfLines={used ? 2 : 1}>
            {text.replaceAll('\n', '')}
          </Text>
          <Button
            theme="coreA0"
            paddingHorizontal="$1"
            onPress={() => setTokenViewerState({ actionId, data })}
          >
            <Button.Text>{`${Math.round(tokens)} Tokens`}</Button.Text>
            <Button.Icon name="chevron_right" />
          </Button>
        </Row>
      </Row>
      {/* The newest stands at the top. */}
      {spaceBefore > 0 && <Box width="100%" height={Math.max(spaceBefore * 16, 32)} />}
    </>
  )
}

const RailPiece = ({ used, last }: { used: boolean; last: boolean }) => (
  <>
    {used ? (
      <Box width="$1" height={64} backgroundColor="$contextMemories" />
    ) : (
      <Box
        width={8}
        height={32}
        opacity={0.5}
        overflow="hidden"
        borderBottomLeftRadius={last ? 8 : 0}
        borderBottomRightRadius={last ? 8 : 0}
      >
        <Hatch slashes={8} left={-20} color="$coreA8" rotate="90deg" />
      </Box>
    )}
    <Box
      width={20}
      height={1}
      marginRight={-10}
      marginLeft={used ? -2 : 0}
      opacity={used ? 1 : 0.2}
      backgroundColor="$contextMemories"
    />
  </>
)
