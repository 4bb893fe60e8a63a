import type { ContextRecord, ContextSection } from '../../../play-host/gameplay/contextRecord'

const sumOf = (sections: ContextSection[], count: (section: ContextSection) => number) =>
  sections.reduce((sum, section) => sum + count(section), 0)

const used = ({ usedTokenCount = 0 }: ContextSection) => usedTokenCount
const total = ({ totalTokenCount = 0 }: ContextSection) => totalTokenCount

export const getTotalUsedTokens = (sections: ContextSection[]) => sumOf(sections, used)
export const getTotalTokens = (sections: ContextSection[]) => sumOf(sections, total)
export const getTotalUnusedTokens = (sections: ContextSection[]) =>
  sumOf(sections, (section) => total(section) - used(section))

/** Adds up, by kind of content, how the context of an action was filled. */
export function countTokens(record?: ContextRecord | null) {
  const sections = record?.contextSections ?? []
  const of = (...types: string[]) => sections.filter(({ type }) => types.includes(type))

  const adventure = of('frontHistory', 'backHistory', 'bufferTokens')
  const memories = of('memory')
  const storyCards = of('storyCard')
  const authorsNote = of('authorsNote')
  const plotEssentials = of('plotEssentials', 'frontMemory')
  const instructions = of('instructions')

  // What is left out of the adventure is no trouble: memories tell of it.
  const unusedTokens = getTotalUnusedTokens(sections) - getTotalUnusedTokens(adventure)
  const unusedStoryCards = getTotalUnusedTokens(storyCards)
  const requiredElementsPercentage = record?.percentageUsed ?? 0

  return {
    adventureTokensUsed: getTotalUsedTokens(adventure),
    adventureTokensTotal: getTotalTokens(adventure),
    memoryTokensUsed: getTotalUsedTokens(memories),
    memoryTokensTotal: getTotalTokens(memories),
    storyCardTokensUsed: getTotalUsedTokens(storyCards),
    storyCardTokensTotal: getTotalTokens(storyCards),
    storySummaryTokensUsed: getTotalUsedTokens(of('storySummary')),
    authorsNoteTokensUsed: getTotalUsedTokens(authorsNote),
    authorsNoteTokensTotal: getTotalTokens(authorsNote),
    plotEssentialsTokensUsed: getTotalUsedTokens(plotEssentials),
    plotEssentialsTokensTotal: getTotalTokens(plotEssentials),
    instructionTokensUsed: getTotalUsedTokens(instructions),
    instructionTokensTotal: getTotalTokens(instructions),

    adventureText: adventure.map(({ text }) => text).join('\n'),
    adventureUsingHistoryOnly: record?.historyOnly ?? false,
    historyActionCount: record?.historyActionIds?.length ?? 0,
    maxContextTokens: record?.versionInfo?.maxContextTokens ?? 0,
    requiredElementsPercentage,
    /** Outside the adventure. Below zero it is room that was left free. */
    unusedTokens,
    unusedStoryCards,
    showContextWarningOnModal: unusedTokens > 0 || unusedStoryCards > 0 || requiredElementsPercentage >= 50,
  }
}
