import { inBrowser } from '../platform'

/** Says of one button in a row of choices whether it is the one in force. */
export const chosen = (isChosen: boolean) =>
  inBrowser ? { 'aria-pressed': isChosen } : { 'aria-selected': isChosen }
