/** The sizes that story text can be shown in, smallest first. */
export const ACCESSIBLE_TEXT_SIZE_ARRAY = ['default', 'large', 'larger', 'big', 'mega', 'huge'] as const

export type TextSize = (typeof ACCESSIBLE_TEXT_SIZE_ARRAY)[number]

/** The place of a person's size in the list; -1 for a name that isn't in it. */
export const textSizeStep = (size?: string | null) =>
  ACCESSIBLE_TEXT_SIZE_ARRAY.findIndex((name) => name === (size || 'default'))
