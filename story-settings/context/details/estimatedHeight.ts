import { combineObjects } from '../record/combineObjects'
import type { ContextRecord, ContextSection } from '../../../play-host/gameplay/contextRecord'

const SMALLEST = 270
const ROW = 60
const REST = 88

/** How high the closed details of a context will be, before they are drawn. */
export function estimatedHeight({ contextSections = [] }: ContextRecord) {
  const first = (type: string): Partial<ContextSection> =>
    contextSections.find((section) => section.type === type) ?? {}
  const hasCards = contextSections.some(
    ({ type, usedTokenCount = 0 }) => type === 'storyCard' && usedTokenCount > 0,
  )
  const rows = [
    combineObjects(first('backHistory'), first('frontHistory')),
    first('plotEssentials'),
    first('authorsNote'),
    first('instructions'),
  ].filter(({ totalTokenCount = 0 }) => totalTokenCount > 0).length
  return Math.max(SMALLEST, ROW * (rows + Number(hasCards)) + REST)
}
