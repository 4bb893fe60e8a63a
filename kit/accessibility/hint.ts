import { inBrowser } from '../platform'

/** An accessibility hint under the name that the platform gives it. */
export const hint = (text?: string) =>
  inBrowser ? { 'aria-description': text } : { accessibilityHint: text }
