import type { SharedValue } from 'react-native-reanimated'

import { useAiVersions } from '../../ai-models/useAiVersions'
import { Box, Column, Icon, Modal, Row, Text } from '../../kit'
import { BarGraph } from './BarGraph'
import type { ContextRecord } from '../../play-host/gameplay/contextRecord'
import { useContextTokens } from './record/useContextTokens'

interface ContextSummaryProps {
  record: ContextRecord
  setOpen: (open: boolean) => void
  /** 1 while the details are open. */
  turn: SharedValue<number>
}

/** How the context of the latest action was divided, and how big it was. */
export function ContextSummary({ record, setOpen, turn }: ContextSummaryProps) {
  const counts = useContextTokens()
  const { activeAiVersion } = useAiVersions()
  const engine = record.versionInfo?.engineTitle?.split('-')[0] ?? ''
  const largest = activeAiVersion?.aiSettings?.contextTokens?.max || 1000

  return (
    <Column padding={20} gap={24}>
      <Row alignItems="center" justifyContent="space-between">
        <Row alignItems="center" gap="$1">
          <Icon name="search" large />
          <Text large role="heading" aria-level={2} margin={0}>
            View Context
          </Text>
        </Row>
        <Modal.CloseButton backgroundColor="$coreA1" setOpen={setOpen} />
      </Row>
      <BarGraph
        adventure={counts.adventureTokensUsed}
        memory={counts.memoryTokensUsed}
        plotEssentials={counts.plotEssentialsTokensUsed}
        storySummary={counts.storySummaryTokensUsed}
        authorsNote={counts.authorsNoteTokensUsed}
        storyCards={counts.storyCardTokensUsed}
        promptInstructions={counts.instructionTokensUsed}
        animatedValue={turn}
      />
      <Box padding="$2" borderRadius="$1" backgroundColor="$coreA05" borderWidth={1} borderColor="$coreA1">
        <Text small lineHeight={18}>
          {`Context is the information the AI considers for each response. ${engine} was set to use ${counts.maxContextTokens} tokens of context. `}
          {largest > counts.maxContextTokens && 'This can be increased in the Memory System settings.'}
        </Text>
      </Box>
    </Column>
  )
}
