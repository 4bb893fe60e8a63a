import type { ReactNode } from 'react'

import { Box, Column, Text } from '../../../kit'
import { Hatch } from '../Hatch'
import type { ContextRecord } from '../../../play-host/gameplay/contextRecord'
import { useContextTokens } from '../record/useContextTokens'
import { ContextAccordion } from './ContextAccordion'
import { TokenCount } from './TokenCount'

/** The room that is kept for the AI's answer. */
export function ResponseBufferAccordion() {
  const { responseTokens } = useContextTokens()
  if (!responseTokens) return null
  return (
    <ReserveAccordion
      title="Response Buffer"
      tokens={responseTokens}
      marker={
        <Dot color="#666D75">
          <Hatch slashes={4} color="$core1" left={0} fontSize={9} lineHeight={9} letterSpacing={0} />
        </Dot>
      }
      headerHeight="$8"
    >
      <Text>This is empty spaced reserved for the expected size of the AI&apos;s response.</Text>
      <Text>
        {`Currently, the response length is set to ${responseTokens} tokens. This can be adjusted in Advanced Settings.`}
      </Text>
    </ReserveAccordion>
  )
}

/** The room that was left free; without an account of the context nobody knows of any. */
export function BufferAccordion({ data }: { data: ContextRecord['versionInfo'] }) {
  const { unusedTokens } = useContextTokens()
  if (!data || unusedTokens >= 0) return null
  return (
    <ReserveAccordion title="Buffer" tokens={-unusedTokens} marker={<Dot color="#000000" />}>
      <Text>
        The buffer size gives the AI some room to breathe. It can be unused space or an discarded partially
        used context after the AI attempted to fit all relevant chunks, or a combination.
      </Text>
    </ReserveAccordion>
  )
}

interface ReserveAccordionProps {
  title: string
  marker: ReactNode
  tokens: number
  headerHeight?: '$8'
  children: ReactNode
}

const ReserveAccordion = ({ title, marker, tokens, headerHeight, children }: ReserveAccordionProps) => (
  <ContextAccordion
    title={
      <>
        {marker}
        <Text margin={0}>{title}</Text>
      </>
    }
    summary={<TokenCount count={tokens} />}
    headerHeight={headerHeight}
  >
    <Column gap={16} paddingBottom={24} paddingRight={20}>
      {children}
    </Column>
  </ContextAccordion>
)

const Dot = ({ color, children }: { color: string; children?: ReactNode }) => (
  <Box width={8} height={8} borderRadius={8} overflow="hidden" backgroundColor={color}>
    {children}
  </Box>
)
