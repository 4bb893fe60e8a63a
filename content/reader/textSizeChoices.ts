import { ACCESSIBLE_TEXT_SIZE_ARRAY, textSizeStep, type TextSize } from '../../play-host/gameplay/textSizes'

/** The reader's own buttons go up to "larger"; the settings have more. */
const LARGEST = ACCESSIBLE_TEXT_SIZE_ARRAY.indexOf('larger')

interface Choices {
  smaller?: TextSize
  larger?: TextSize
}

/** The sizes next to the one that a person reads in. */
export function textSizeChoices(size?: string): Choices {
  if (size === 'gigantic') return { smaller: 'huge' }
  // Text in a size that nobody knows is drawn in the default one.
  const step = Math.max(textSizeStep(size), 0)
  return {
    smaller: ACCESSIBLE_TEXT_SIZE_ARRAY[step - 1],
    larger: step < LARGEST ? ACCESSIBLE_TEXT_SIZE_ARRAY[step + 1] : undefined,
  }
}
