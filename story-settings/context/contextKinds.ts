/** What the AI reads, in the order in which the viewers name it. Each kind has its colour in all of them. */
export const contextKinds = {
  adventure: { label: 'Adventure', color: '$contextAdventure' },
  memory: { label: 'Memories', color: '$contextMemories' },
  plotEssentials: { label: 'Essentials', color: '$contextPlotEssentials' },
  storySummary: { label: 'Story Summary', color: '$contextStorySummary' },
  authorsNote: { label: "Author's Note", color: '$contextAuthorsNote' },
  storyCards: { label: 'Story Cards', color: '$contextStoryCards' },
  promptInstructions: { label: 'Instructions', color: '$contextPromptInstructions' },
} as const

export type ContextKind = keyof typeof contextKinds
