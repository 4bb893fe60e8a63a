import { pressByKey } from '../button/pressByKey'

/** Makes a link of a `Pressable`. A browser presses only links that have an address by key. */
export const asLink = { role: 'link', onKeyDown: pressByKey } as const
