import { config } from '../../../foundation/config/config'
import { Box, Icon, Text, WebviewNewTabLink } from '../../../kit'
import { TokenChips } from './TokenChips'

const advice = 'These tokens are an approximation. For a more accurate representation of tokens, visit the '

export const TokensView = ({ text }: { text: string }) => (
  <>
    <TokenChips text={text} />
    <WebviewNewTabLink href={config.TOKENIZER_URL}>
      <Box padding="$3" backgroundColor="$core1">
        <Text aria-label={`${advice}Tiktokenizer.`}>
          {advice}
          <Text color="$primary">
            {'Tiktokenizer. '}
            <Icon asText name="outbound" small color="$primary" />
          </Text>
        </Text>
      </Box>
    </WebviewNewTabLink>
  </>
)
