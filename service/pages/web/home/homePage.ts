import { icon, make } from '../dom'
import { link, storyPath } from '../navigate'
import { coverOf, shelf } from './card'
import { recentStories, search } from './stories'
import type { Listed } from './stories'

const shelves = [
  ['Everybody is playing', { sortOrder: 'trending', limit: 14 }],
  ['New this week', { sortOrder: 'new', timeRange: '7', limit: 14 }],
  ['Told to the end', { sortOrder: 'popular', contentType: 'adventure', limit: 14 }],
  ['Old favourites', { sortOrder: 'popular', limit: 14 }],
] as const

/** The story to go on with, as large as the wish to. */
const hero = (story: Listed) =>
  make(
    'section',
    { class: 'hero' },
    coverOf(story),
    make(
      'div',
      {},
      make('small', {}, 'Where you left off'),
      make('h1', {}, story.title || 'Untitled'),
      make('p', {}, story.description ?? ''),
      link(`${storyPath(story.contentType, story)}/play`, 'primary', icon('play'), 'Continue'),
    ),
  )

export async function homePage() {
  const [recent, ...lists] = await Promise.all([
    recentStories(),
    ...shelves.map(([, input]) => search({ ...input, safe: true })),
  ])
  return make(
    'main',
    { class: 'home' },
    recent[0] ? hero(recent[0]) : undefined,
    recent.length > 1 && shelf('Recently played', recent.slice(1)),
    ...shelves.map(([title], index) => lists[index].length > 0 && shelf(title, lists[index])),
  )
}
