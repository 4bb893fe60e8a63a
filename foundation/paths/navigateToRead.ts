import { contentPath } from './contentPath'
import type { OpenedContent } from './contentPath'

/** The path of the page that shows a content's story to read. */
export const navigateToRead = (content: OpenedContent = {}) => contentPath('read', content)
