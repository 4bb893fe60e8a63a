import { make } from './dom'
import { isWebApp } from './host'

/** How the client names a story in its addresses. */
export const slugOf = (title: string | null) =>
  (title ?? '')
    .toLowerCase()
    .replace(/['’]/g, '')
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '') || 'untitled'

interface Place {
  shortId: string
  title: string | null
}

export const storyPath = (type: 'adventure' | 'scenario', { shortId, title }: Place) =>
  `/${type}/${shortId}/${slugOf(title)}`

/**
 * Goes to another page of the app. Around the play page the client notices the new address, opens the page itself
 * and sends this one back, so that the game stands where it stood.
 */
export function navigate(path: string) {
  history.pushState(null, '', path)
  if (isWebApp()) window.dispatchEvent(new PopStateEvent('popstate'))
}

export const link = (href: string, className: string, ...children: (Node | string)[]) =>
  make(
    'a',
    {
      ...{ href, class: className },
      onclick: (event) => {
        event.preventDefault()
        navigate(href)
      },
    },
    ...children,
  )
