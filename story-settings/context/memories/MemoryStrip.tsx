import { Column, Row, Text } from '../../../kit'
import { Hatch } from '../Hatch'
import { LegendLabel } from '../LegendLabel'
import type { ContextMemory } from '../../../play-host/gameplay/contextRecord'
import { BarMemory } from './BarMemory'

interface MemoryStripProps {
  memories: ContextMemory[]
  /** How many actions the AI read word for word. */
  recentActions: number
  /** It read nothing else of the story. */
  historyOnly: boolean
}

/** The story from its past to its present, and what of it the AI was reminded of. */
export const MemoryStrip = ({ memories, recentActions, historyOnly }: MemoryStripProps) => (
  <Column gap="$1" width="100%">
    <Row justifyContent="space-between">
      <Text label margin={0}>
        Past
      </Text>
      <Text label margin={0}>
        Present
      </Text>
    </Row>
    <Row
      aria-hidden
      height={8}
      borderRadius={8}
      overflow="hidden"
      backgroundColor={historyOnly ? '$contextAdventure' : '#181819'}
    >
      {!historyOnly && (
        <>
          {memories.map(({ actionIds, included, spaceBefore }, index) => (
            <BarMemory
              key={index}
              used={included}
              sizeModifier={actionIds?.length}
              spaceBefore={spaceBefore}
            />
          ))}
          <Hatch color="#181819" opacity={0.4} top={-12} />
          <BarMemory used recent sizeModifier={recentActions} />
        </>
      )}
    </Row>
    <Row flexWrap="wrap" columnGap="$1.5" rowGap="$1">
      <LegendLabel color="$contextAdventure" label="Recent Actions" />
      <LegendLabel color="$contextMemories" label="Used Memories" />
      <LegendLabel color="$coreA5" label="Stored Memories" dashed />
      <LegendLabel color="$core0" label="Forgotten Memories" />
    </Row>
  </Column>
)
