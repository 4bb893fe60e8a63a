import type { PageContent } from '../page/pageContent'

interface PrimaryAction {
  label: 'play' | 'continue' | 'read'
  icon: string
  /** The usage event of those who start to play. */
  eventName?: string
}

/** What a person most likely came to a story's page for. */
export function primaryAction(content: PageContent): PrimaryAction {
  if (content.__typename === 'Scenario') {
    return { label: 'play', icon: 'play', eventName: 'content_header_play_pressed' }
  }
  return content.isOwner || content.userJoined
    ? { label: 'continue', icon: 'play', eventName: 'content_header_continue_pressed' }
    : { label: 'read', icon: 'open_book' }
}
