import { make } from '../dom'
import { link } from '../navigate'
import type { Adventure, Scenario } from './operations'

/** Lets the bar take over the title once the opening has scrolled away. */
export const veilOnScroll = (story: HTMLElement, opening: HTMLElement) =>
  story.addEventListener(
    'scroll',
    () => story.classList.toggle('scrolled', story.scrollTop > opening.offsetHeight / 2),
    { passive: true },
  )

/** The title page above a story's first line. */
export function openingOf(story: Adventure | Scenario) {
  const { title, description, image, user } = story
  const author = 'isOwner' in story && story.isOwner ? undefined : user?.profile?.title
  return make(
    'header',
    { class: 'opening' },
    image ? make('img', { src: `${image}/public`, alt: '', class: 'cover' }) : undefined,
    make('h1', {}, title || 'Untitled'),
    description ? make('p', { class: 'description' }, description) : undefined,
    author ? link(`/profile/${encodeURIComponent(author)}`, 'author', `by ${author}`) : undefined,
  )
}
