import { Box } from '../../../kit'

/** So much of what is forgotten shows before a memory that wasn't used. */
const WIDEST_GAP = 40

interface BarMemoryProps {
  used?: boolean
  /** What the AI read word for word. */
  recent?: boolean
  sizeModifier?: number
  spaceBefore?: number
}

/** A piece of the strip from the story's past to its present. The pieces share the strip by their widths. */
export function BarMemory({
  used = false,
  recent = false,
  sizeModifier = 1,
  spaceBefore = 0,
}: BarMemoryProps) {
  const gap = used ? spaceBefore : Math.min(spaceBefore, WIDEST_GAP)
  return (
    <>
      {gap > 0 && <Box {...piece} width={`${gap * 100}%`} />}
      <Box
        {...piece}
        width={`${sizeModifier * 100}%`}
        // Above the hatch that marks the others.
        zIndex={used ? 1 : 0}
        marginHorizontal={used ? 0.5 : 0}
        backgroundColor={used ? (recent ? '$contextAdventure' : '$contextMemories') : '$coreA5'}
      />
    </>
  )
}

const piece = { flexGrow: 1, flexShrink: 1, height: 8 } as const
