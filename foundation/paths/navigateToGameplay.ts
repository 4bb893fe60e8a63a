import { contentPath } from './contentPath'
import type { OpenedContent } from './contentPath'

/** The path of the page that plays a content; without one, of the quick-start scenario. */
export const navigateToGameplay = (content: OpenedContent = {}) => contentPath('play', content)
