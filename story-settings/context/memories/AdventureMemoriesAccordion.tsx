import { useAiVersions } from '../../../ai-models/useAiVersions'
import { useSettings } from '../../../foundation/settings/SettingsProvider'
import { Box, Button, Column, LinearGradient, Row, Text } from '../../../kit'
import { useGameplayState } from '../../../play-host/gameplay/useGameplayState'
import { hasMemoryBank } from '../../models/generationSettings'
import { ContextAccordion } from '../details/ContextAccordion'
import { adventureMessage } from '../details/fitTexts'
import { TokenCount } from '../details/TokenCount'
import type { ContextMemory, ContextSection } from '../../../play-host/gameplay/contextRecord'
import { getTotalUsedTokens } from '../record/tokenCounts'
import { useContextTokens } from '../record/useContextTokens'
import type { ShowTokens } from '../tokens/tokenViewerState'
import { MemoryHelp } from './MemoryHelp'
import { MemoryStrip } from './MemoryStrip'

interface AdventureMemoriesAccordionProps {
  numMemoriesStored?: number
  memoryLimit: number
  /** Oldest first. */
  memories?: ContextMemory[]
  /** What the AI read of them. */
  memorySections: ContextSection[]
  approximateTotalTokens: number
  setMemoriesModalOpen: (open: boolean) => void
  setTokenViewerState: ShowTokens
}

/** Tells how much of the story itself the AI was given, word for word and through memories. */
export function AdventureMemoriesAccordion({
  numMemoriesStored = 0,
  memoryLimit,
  memories = [],
  memorySections,
  approximateTotalTokens,
  setMemoriesModalOpen,
  setTokenViewerState,
}: AdventureMemoriesAccordionProps) {
  const counts = useContextTokens()
  const { settings } = useSettings()
  const { activeAiVersion } = useAiVersions()
  const { adventure } = useGameplayState()

  const used = getTotalUsedTokens(memorySections) + counts.adventureTokensUsed
  const memoriesUsed = memories.filter(({ included }) => included).length
  const message = adventureMessage({
    used,
    total: Math.max(approximateTotalTokens, used),
    historyOnly: counts.adventureUsingHistoryOnly,
    hasMemoryBank: hasMemoryBank(settings?.longTermMemory, activeAiVersion),
    isOwner: adventure?.isOwner === true,
  })

  const showActions = () =>
    setTokenViewerState({
      data: {
        type: 'totalHistory',
        text: counts.adventureText.replace('Story:\n', ''),
        usedTokenCount: counts.adventureTokensUsed,
        totalTokenCount: counts.adventureTokensTotal,
      },
    })

  return (
    <ContextAccordion
      title={
        <>
          <LinearGradient
            width="$1"
            height="$1"
            borderRadius="$1"
            colors={['$contextMemories', '$contextMemories', '$contextAdventure', '$contextAdventure']}
            locations={[0, 0.5, 0.5, 1]}
            start={[0, 0]}
            end={[1, 1]}
          />
          <Text margin={0}>{'Adventure & Memories'}</Text>
        </>
      }
      summary={<TokenCount count={used} />}
    >
      <Column gap={16} paddingTop={4} paddingBottom={24} paddingRight={20}>
        <Text>{message}</Text>
        {used > 0 && (
          <>
            <MemoryStrip
              memories={memories}
              recentActions={counts.historyActionCount}
              historyOnly={counts.adventureUsingHistoryOnly}
            />
            <Row borderWidth={1} borderColor="$coreA1" borderRadius="$1">
              <Column flex={1} padding="$2" gap="$1">
                <Count>{memoriesUsed}</Count>
                <Text label margin={0}>{`${memoriesUsed === 1 ? 'Memory' : 'Memories'} Used`}</Text>
              </Column>
              <Column flex={1} padding="$2" gap="$1" borderLeftWidth={1} borderColor="$coreA1">
                <Row alignItems="baseline">
                  <Count>{numMemoriesStored}</Count>
                  <Text extraLarge color="$coreA8" margin={0}>{`/${memoryLimit}`}</Text>
                </Row>
                <Text label margin={0}>
                  Memories Stored
                </Text>
                <Box position="absolute" top={0} right={0}>
                  <MemoryHelp memoryLimit={memoryLimit} />
                </Box>
              </Column>
            </Row>
            <Row flexWrap="wrap" gap="$1">
              <Button theme="coreA1" flexGrow={1} onPress={showActions}>
                <Button.Icon name="search" />
                <Button.Text>Action Tokens</Button.Text>
              </Button>
              <Button theme="coreA1" flexGrow={1} onPress={() => setMemoriesModalOpen(true)}>
                <Button.Icon name="search" />
                <Button.Text>Explore Memories</Button.Text>
              </Button>
            </Row>
          </>
        )}
      </Column>
    </ContextAccordion>
  )
}

const Count = ({ children }: { children: number }) => (
  <Text fontSize={33} lineHeight={39} margin={0}>
    {children}
  </Text>
)
