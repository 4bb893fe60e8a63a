import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useWindowDimensions } from '../../kit'
import { textSizeStep } from './textSizes'

/** Larger text gets a wider column, so that its lines hold about as many words. */
const columnWidth = (step: number) => 900 + 24 * Math.max(step, 0) ** 2

/** The width of a played story's column. */
export function useOutputWidth() {
  const { width } = useWindowDimensions()
  const { settings } = useSettings()
  return Math.min(width, columnWidth(textSizeStep(settings?.accessibleTextSize)))
}
