/*
 * Builds the page of a single story, with more by its author below.
 */
import { make } from '../dom'
import { link } from '../navigate'
import { hero, shelf } from './card'
import { loadStory, search } from './stories'

/** What a story is about, how it begins, and the way into it. */
export async function storyPage(type: 'adventure' | 'scenario', shortId: string) {
  const story = await loadStory(type, shortId)
  if (!story) return make('main', { class: 'home' }, make('h1', {}, 'There is no such story'))
  const author = story.user?.profile?.title
  // Needs the author's name from the loaded story, so the two requests can't run side by side.
  // Without a name no search is made.
  const byAuthor = author ? await search({ username: author, safe: true, limit: 14 }) : []
  // The author's stories may include this one, which would otherwise be offered again on its own
  // page.
  const others = byAuthor.filter((other) => other.shortId !== shortId)
  return make(
    'main',
    { class: 'home' },
    hero(
      story,
      ...(author ? [link(`/profile/${encodeURIComponent(author)}`, 'author', `by ${author}`)] : []),
    ),
    story.prompt ? make('section', { class: 'beginning' }, make('p', {}, story.prompt)) : undefined,
    others.length > 0 && shelf(`More by ${author}`, others),
  )
}
