import type { AdventureFields } from '../../story-record/editFields'

/** What the plot components of adventures and scenarios are made from. */
export type PlotFields = Pick<
  AdventureFields,
  'instructions' | 'storySummary' | 'memory' | 'authorsNote' | 'thirdPerson'
>

export type SetPlotFields = (changes: Partial<PlotFields>) => void

interface PlotComponentText {
  field: keyof PlotFields
  title: string
  subTitle?: string
  placeholder?: string
  /** Whether a story has it. */
  isWritten: (fields: PlotFields) => boolean
}

/** In the order in which they are shown and offered. */
export const plotComponents: readonly PlotComponentText[] = [
  {
    field: 'instructions',
    title: 'AI Instructions',
    isWritten: ({ instructions }) => Boolean(instructions?.type),
  },
  {
    field: 'storySummary',
    title: 'Story Summary',
    placeholder: 'A summary of the adventure. The AI will always use this when generating new responses.',
    isWritten: ({ storySummary }) => Boolean(storySummary),
  },
  {
    field: 'memory',
    title: 'Plot Essentials',
    placeholder:
      'Enter important information about the adventure. The AI will always use this when generating new responses.',
    isWritten: ({ memory }) => Boolean(memory),
  },
  {
    field: 'authorsNote',
    title: "Author's Note",
    placeholder:
      'Influence the AI’s writing style with directions. \n\n      Ex. “Use a very descriptive writing style in 17th century language””',
    isWritten: ({ authorsNote }) => Boolean(authorsNote),
  },
  {
    field: 'thirdPerson',
    title: 'Third Person',
    subTitle: '"Say/do" in third person',
    isWritten: ({ thirdPerson }) => Boolean(thirdPerson),
  },
]
