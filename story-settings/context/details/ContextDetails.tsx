import { Button, Column, Icon, Row, Text } from '../../../kit'
import { copyText } from '../copyText'
import { AdventureMemoriesAccordion } from '../memories/AdventureMemoriesAccordion'
import type { ContextRecord } from '../../../play-host/gameplay/contextRecord'
import type { ShowTokens } from '../tokens/tokenViewerState'
import { DetailsAccordion } from './DetailsAccordion'
import { BufferAccordion, ResponseBufferAccordion } from './ReserveAccordions'

interface ContextDetailsProps {
  viewContextTokens: ContextRecord
  setTokenViewerState: ShowTokens
  setMemoriesModalOpen: (open: boolean) => void
}

/** What the AI was given for an action, kind by kind, and what no longer fitted. */
export function ContextDetails({
  viewContextTokens,
  setTokenViewerState,
  setMemoriesModalOpen,
}: ContextDetailsProps) {
  const { contextSections: sections = [], logId = '', percentageUsed = 0 } = viewContextTokens
  const first = (type: string) => sections.find((section) => section.type === type)
  const all = (type: string) => sections.filter((section) => section.type === type)
  const cards = all('storyCard')

  const showAll = () => {
    const text = sections.map((section) => section.text ?? '').join('\n')
    setTokenViewerState({ data: { type: 'concatenated', text, usedTokenCount: 0, totalTokenCount: 0 } })
  }

  return (
    <Column padding={20} $isMobile={{ paddingHorizontal: 12 }}>
      <DegradedNotice percentageUsed={percentageUsed} />
      <Column backgroundColor="#2F3539" borderRadius="$1" overflow="hidden">
        <AdventureMemoriesAccordion
          numMemoriesStored={viewContextTokens.numMemoriesStored}
          memoryLimit={viewContextTokens.memoryLimit ?? 50}
          memories={viewContextTokens.memories}
          memorySections={all('memory')}
          approximateTotalTokens={viewContextTokens.approximateAdventureTokens ?? 1000}
          {...{ setMemoriesModalOpen, setTokenViewerState }}
        />
        <DetailsAccordion
          label="Plot Essentials"
          color="$contextPlotEssentials"
          data={first('plotEssentials')}
          setTokenViewerState={setTokenViewerState}
        />
        <DetailsAccordion
          label="Story Summary"
          color="$contextStorySummary"
          data={first('storySummary')}
          setTokenViewerState={setTokenViewerState}
        />
        <DetailsAccordion
          label="Author's Note"
          color="$contextAuthorsNote"
          data={first('authorsNote')}
          setTokenViewerState={setTokenViewerState}
        />
        <DetailsAccordion
          label="Story Cards"
          color="$contextStoryCards"
          data={cards.filter(({ usedTokenCount }) => usedTokenCount)}
          excludedData={cards.filter(({ usedTokenCount }) => !usedTokenCount)}
          setTokenViewerState={setTokenViewerState}
        />
        <DetailsAccordion
          label="AI Instructions"
          color="$contextPromptInstructions"
          data={first('instructions')}
          setTokenViewerState={setTokenViewerState}
        />
        <ResponseBufferAccordion />
        <BufferAccordion data={viewContextTokens.versionInfo} />
      </Column>
      <Column alignItems="center" gap="$1" marginTop={24}>
        <Button theme="coreA1" onPress={showAll}>
          <Button.Icon name="search" small color="$coreA8" />
          <Button.Text color="$core9">View Complete Text</Button.Text>
        </Button>
        {logId.length > 1 && (
          <Button theme="coreA0" onPress={() => copyText(`Log ID: #${logId}`, 'Copied Log ID to clipboard')}>
            <Text label margin={0}>{`Log ID: #${logId}`}</Text>
            <Button.Icon name="copy" small color="$coreA8" />
          </Button>
        )}
      </Column>
    </Column>
  )
}

const degrees = {
  severe: {
    colors: { backgroundColor: '$redA1', borderColor: '$redA2' },
    color: '$redL1',
    what: 'This output was severely degraded due to excessive space usage by Plot Components, your most recent action, or response length.',
    advice: 'Please reduce the text of one or all of these areas.',
  },
  degraded: {
    colors: { backgroundColor: '$primaryA1', borderColor: '$primaryA2' },
    color: '$primaryL1',
    what: 'This output was degraded due to excessive space usage by Plot Components, your most recent action, or response length.',
    advice: 'For better performance, consider reducing the text of one or all of these areas.',
  },
} as const

/** Says when what must always be in the context left too little room for the story. */
function DegradedNotice({ percentageUsed }: { percentageUsed: number }) {
  if (percentageUsed <= 50) return null
  const { colors, color, what, advice } = degrees[percentageUsed >= 75 ? 'severe' : 'degraded']
  return (
    <Row role="alert" gap="$1.5" padding="$2" marginBottom={8} borderRadius="$1" borderWidth={1} {...colors}>
      <Icon name="triangle_warn" color={color} />
      <Column flex={1} gap="$1.5">
        <Text small color={color}>
          {what}
        </Text>
        <Text small color={color}>
          {advice}
        </Text>
      </Column>
    </Row>
  )
}
