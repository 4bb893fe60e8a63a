import { Button, Column, formatNumber, Heading, Row, Text } from '../../../kit'
import type { ContextSection } from '../../../play-host/gameplay/contextRecord'
import type { ShowTokens } from '../tokens/tokenViewerState'
import { ContextAccordion } from './ContextAccordion'
import { fitOf, sectionMessage } from './fitTexts'
import { TokenCount } from './TokenCount'
import { WarningBadge } from './WarningBadge'

interface StoryCardAccordionProps {
  data: ContextSection
  setTokenViewerState: ShowTokens
}

/** Its words begin with capitals. On iPhones `textTransform` would take away those within them, as in "NASA". */
export const cardName = ({ title, key }: ContextSection) =>
  (title || key || 'Unknown Card').replace(/(^|\s)\S/g, (start) => start.toUpperCase())

/** A story card that fitted into the context, whole or in part. */
export function StoryCardAccordion({ data, setTokenViewerState }: StoryCardAccordionProps) {
  const { type, key = type } = data
  const fit = fitOf([data])

  return (
    <ContextAccordion
      title={
        <Heading extraSmall inRow numberOfLines={1} flexShrink={1}>
          {cardName(data)}
        </Heading>
      }
      summary={
        <Row {...summaryRow}>
          <TokenCount count={fit.used} />
          {fit.unused > 0 && <WarningBadge>{`${formatNumber(fit.unused)} unused`}</WarningBadge>}
        </Row>
      }
      keepsSummary
      headerHeight="$7"
      margin={0}
      borderBottomWidth={0}
      borderRadius={4}
      paddingHorizontal="$2.5"
      $isMobile={{ paddingHorizontal: '$1.5' }}
      backgroundColor="rgba(199,231,255,0.13)"
    >
      <Column gap="$2" paddingBottom={24} alignItems="flex-start">
        <Text>
          {fit.unused > 0 ? sectionMessage(key, fit) : `This action was able to fit all of ${key}.`}
        </Text>
        <Button theme="coreA1" onPress={() => setTokenViewerState({ data })}>
          <Button.Icon name="search" />
          <Button.Text>View Text</Button.Text>
        </Button>
      </Column>
    </ContextAccordion>
  )
}

const summaryRow = {
  alignItems: 'center',
  gap: '$1',
  $isMobile: { flexDirection: 'column', alignItems: 'flex-end', gap: 4 },
} as const
