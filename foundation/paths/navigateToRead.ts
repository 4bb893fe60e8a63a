import type { OpenedContent } from './navigateToGameplay'

export function navigateToRead(_content: OpenedContent = {}) {
  return '/'
}
