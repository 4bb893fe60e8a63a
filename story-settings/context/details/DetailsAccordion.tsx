import { Box, Button, Column, formatNumber, Heading, Row, Text } from '../../../kit'
import type { ContextSection } from '../../../play-host/gameplay/contextRecord'
import type { ShowTokens } from '../tokens/tokenViewerState'
import { ContextAccordion } from './ContextAccordion'
import { fitOf, percentageOf, sectionMessage, storyCardsMessage } from './fitTexts'
import { SingleBar } from './SingleBar'
import { cardName, StoryCardAccordion } from './StoryCardAccordion'
import { TokenCount } from './TokenCount'
import { WarningBadge } from './WarningBadge'

interface DetailsAccordionProps {
  label: string
  color: `$context${string}`
  /** A section, or the story cards that fitted. */
  data?: ContextSection | ContextSection[]
  /** The story cards that didn't. */
  excludedData?: ContextSection[]
  setTokenViewerState: ShowTokens
}

/** Tells how much of one kind of content the AI was given. */
export function DetailsAccordion({
  label,
  color,
  data = [],
  excludedData = [],
  setTokenViewerState,
}: DetailsAccordionProps) {
  const isList = Array.isArray(data)
  const sections = isList ? data : [data]
  const fit = fitOf(sections)
  const count = sections.length + excludedData.length
  if (isList ? count === 0 : fit.total === 0) return null

  const { used, unused, percentage } = fit
  const cardShare = percentageOf(sections.length, count)
  const unusedText = percentage > 0 ? `${formatNumber(unused)} unused` : 'Could not fit'
  const excludedText = `${excludedData.length}${cardShare === 0 ? ' Could not fit' : ''}`

  return (
    <ContextAccordion
      title={
        <>
          <Box width="$1" height="$1" borderRadius="$1" backgroundColor={color} />
          <Text margin={0} numberOfLines={1} flexShrink={1}>
            {label}
          </Text>
        </>
      }
      summary={
        <>
          {cardShare > 0 && percentage > 0 && <TokenCount count={used} />}
          {unused > 0 && <WarningBadge>{unusedText}</WarningBadge>}
          {cardShare < 100 && <WarningBadge>{excludedText}</WarningBadge>}
        </>
      }
    >
      {isList ? (
        <Column gap={24} paddingTop={4} paddingBottom={48} paddingRight={20}>
          <Text>{storyCardsMessage(sections.length, excludedData.length)}</Text>
          {cardShare > 0 && <SingleBar percentage={cardShare} color={color} />}
          <Column gap={4}>
            {sections.map((card, index) => (
              <StoryCardAccordion key={index} data={card} setTokenViewerState={setTokenViewerState} />
            ))}
            {excludedData.map((card, index) => (
              <ExcludedCard key={index} card={card} />
            ))}
          </Column>
        </Column>
      ) : (
        <Column gap={16} paddingTop={4} paddingBottom={24} paddingRight={20} alignItems="flex-start">
          <Text>{sectionMessage(label, fit)}</Text>
          {percentage > 0 && (
            <>
              <SingleBar percentage={percentage} color={color} />
              <Button theme="coreA1" onPress={() => setTokenViewerState({ data })}>
                <Button.Icon name="search" />
                <Button.Text>View Tokens</Button.Text>
              </Button>
            </>
          )}
        </Column>
      )}
    </ContextAccordion>
  )
}

const ExcludedCard = ({ card }: { card: ContextSection }) => (
  <Row
    justifyContent="space-between"
    alignItems="center"
    gap="$1"
    padding={20}
    borderRadius={4}
    backgroundColor="$redA2"
  >
    <Heading extraSmall inRow color="$redL1" numberOfLines={1} flexShrink={1}>
      {cardName(card)}
    </Heading>
    <WarningBadge>could not fit</WarningBadge>
  </Row>
)
