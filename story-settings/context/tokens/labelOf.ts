import type { ContextSection } from '../../../play-host/gameplay/contextRecord'

const adventure = { heading: 'Adventure', color: '$contextAdventure' } as const

const kinds = {
  storyCard: { heading: undefined, color: '$contextStoryCards' },
  totalHistory: adventure,
  frontHistory: adventure,
  backHistory: adventure,
  instructions: { heading: 'AI Instructions', color: '$contextPromptInstructions' },
  authorsNote: { heading: "Author's Note", color: '$contextAuthorsNote' },
  plotEssentials: { heading: 'Plot Essentials', color: '$contextPlotEssentials' },
  storySummary: { heading: 'Story Summary', color: '$contextStorySummary' },
  concatenated: { heading: 'Complete Text', color: '$core8' },
  memory: { heading: 'Memory', color: '$contextAdventure' },
} as const

/** What the token viewer calls a piece of the context, and its colour. */
export function labelOf({ type, key }: ContextSection) {
  const { heading = key, color } = kinds[type as keyof typeof kinds] ?? { heading: '', color: undefined }
  return { heading, color }
}
