/*
 * Builds the start page from the recently played stories and a fixed set of searches, all
 * requested at once.
 */
import { make } from '../dom'
import { hero, shelf } from './card'
import { recentStories, search } from './stories'

/**
 * The first entry also supplies the hero for somebody without recent stories, so its position
 * matters.
 */
const shelves = [
  ['Everybody is playing', { sortOrder: 'trending', limit: 14 }],
  ['New this week', { sortOrder: 'new', timeRange: '7', limit: 14 }],
  ['Told to the end', { sortOrder: 'popular', contentType: 'adventure', limit: 14 }],
  ['Old favourites', { sortOrder: 'popular', limit: 14 }],
] as const

export async function homePage() {
  // `lists` has the order of `shelves`, which the index below relies on. One failed request fails
  // the whole page.
  const [recent, ...lists] = await Promise.all([
    recentStories(),
    ...shelves.map(([, input]) => search({ ...input, safe: true })),
  ])
  return make(
    'main',
    { class: 'home' },
    recent[0] ? hero(recent[0], 'Where you left off') : lists[0][0] && hero(lists[0][0], 'Begin here'),
    recent.length > 1 && shelf('Recently played', recent.slice(1)),
    ...shelves.map(([title], index) => lists[index].length > 0 && shelf(title, lists[index])),
  )
}
