import { icon, make } from '../dom'
import { link, storyPath } from '../navigate'
import { coverOf, shelf } from './card'
import { loadStory, search } from './stories'

/** What a story is about, and the way into it. */
export async function storyPage(type: 'adventure' | 'scenario', shortId: string) {
  const story = await loadStory(type, shortId)
  if (!story) return make('main', { class: 'home' }, make('h1', {}, 'There is no such story'))
  const author = story.user?.profile?.title
  const isPlayable = type === 'scenario' || story.isOwner || story.userJoined
  const label = type === 'scenario' ? 'Play' : isPlayable ? 'Continue' : 'Read'
  const others = author ? await search({ username: author, safe: true, limit: 14 }) : []
  return make(
    'main',
    { class: 'home' },
    make(
      'section',
      { class: 'hero' },
      coverOf(story),
      make(
        'div',
        {},
        author ? link(`/profile/${encodeURIComponent(author)}`, 'author', `by ${author}`) : undefined,
        make('h1', {}, story.title || 'Untitled'),
        make('p', {}, story.description ?? ''),
        link(`${storyPath(type, story)}/play`, 'primary', icon(isPlayable ? 'play' : 'open_book'), label),
      ),
    ),
    others.length > 1 &&
      shelf(
        `More by ${author}`,
        others.filter((other) => other.shortId !== shortId),
      ),
  )
}
