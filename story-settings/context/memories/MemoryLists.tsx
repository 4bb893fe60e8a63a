import { Box, Column, Row, Text } from '../../../kit'
import { LegendLabel } from '../LegendLabel'
import type { ContextMemory } from '../../../play-host/gameplay/contextRecord'
import type { ShowTokens } from '../tokens/tokenViewerState'
import { firstActionOf } from './fuseMemories'
import { MemoryBlock } from './MemoryBlock'

interface MemoryListProps {
  /** Newest first. */
  memories: ContextMemory[]
  /** List what the AI wasn't given, too. */
  showsUnused: boolean
  setTokenViewerState: ShowTokens
}

/** What can be shown of the memories, each with the action that stands for it. */
const shown = (memories: ContextMemory[]) =>
  memories.flatMap((memory) => {
    const actionId = firstActionOf(memory)
    return memory.text && actionId !== undefined ? [{ ...memory, actionId }] : []
  })

/** The memories in the order of the story, with the gaps that forgotten ones left. */
export function MemoryTimeline({ memories, showsUnused, setTokenViewerState }: MemoryListProps) {
  const last = memories.at(-1)
  return (
    <Column gap="$2">
      <Row gap="$1.5">
        <LegendLabel color="$contextMemories" label="Used Memories" />
        <LegendLabel color="$coreA5" label="Stored Memories" dashed />
      </Row>
      <Column gap="$1">
        <Box
          position="absolute"
          top={0}
          bottom={0}
          left={0}
          width={8}
          borderRadius={16}
          backgroundColor="$core0"
        />
        {shown(memories)
          .filter(({ included }) => showsUnused || included)
          .map(({ actionId, text, included, spaceBefore }) => (
            <MemoryBlock
              key={actionId}
              used={included}
              last={actionId === (last && firstActionOf(last))}
              {...{ actionId, text, spaceBefore, setTokenViewerState }}
            />
          ))}
      </Column>
    </Column>
  )
}

/** The memories by how much they had to do with the action. */
export function MemoriesByRelevance({ memories, showsUnused, setTokenViewerState }: MemoryListProps) {
  const sorted = shown(memories).sort((one, other) => (other.relevance ?? 0) - (one.relevance ?? 0))
  const blocks = (used: boolean) =>
    sorted
      .filter(({ included = false }) => included === used)
      .map(({ actionId, text }) => (
        <MemoryBlock key={actionId} blockOnly used={used} {...{ actionId, text, setTokenViewerState }} />
      ))
  return (
    <Column gap="$1">
      <Text label>fit in context</Text>
      {blocks(true)}
      {showsUnused && (
        <>
          <Text label marginTop="$3">
            did not fit in context
          </Text>
          {blocks(false)}
        </>
      )}
    </Column>
  )
}
