/*
 * Builds the pages for searching stories and for one user's stories, both on a list that loads
 * more as its end comes near. Each list has its own grid, count and observer, so a new search
 * simply replaces the old list.
 */
import { make } from '../dom'
import { card } from './card'
import { search } from './stories'

const PAGE = 40

/** Stories in rows, as many as one scrolls for; with a field to search them if there is no `title`. */
function endlessList(input: object) {
  const grid = make('div', { class: 'grid' })
  const end = make('div', { class: 'end' })
  let count = 0
  const more = async () => {
    // `input` may override `safe`, but not the page size or the offset.
    const stories = await search({ safe: true, ...input, limit: PAGE, offset: count })
    count += stories.length
    grid.append(...stories.map(card))
    if (!count) end.textContent = 'Nothing here. Try fewer words.'
    // A short page is the last: 100 stories come as 40, 40 and 20. Exactly 40 take a second, empty
    // request.
    if (stories.length < PAGE) observer.disconnect()
  }
  const observer = new IntersectionObserver(
    ([{ isIntersecting }]) => isIntersecting && more().catch(console.warn),
    {
      rootMargin: '800px',
    },
  )
  observer.observe(end)
  return make('div', {}, grid, end)
}

export function discoverPage() {
  const results = make('div')
  let waiting: ReturnType<typeof setTimeout>
  const show = (searchTerm: string) =>
    results.replaceChildren(endlessList({ sortOrder: searchTerm ? 'relevance' : 'popular', searchTerm }))
  const field = make('input', {
    ...{ type: 'search', class: 'search', label: 'Search stories', placeholder: 'Search stories' },
    oninput: () => {
      // Each keystroke restarts the wait, so a search starts once typing has paused for 250 ms.
      clearTimeout(waiting)
      waiting = setTimeout(() => show(field.value.trim()), 250)
    },
  })
  show('')
  return make('main', { class: 'home' }, field, results)
}

export const profilePage = (username: string) =>
  make(
    'main',
    { class: 'home' },
    make('h1', {}, username),
    endlessList({
      username,
      contentType: 'scenario-adventure',
      sortOrder: 'updated',
      contentRatingFilters: ['Unrated'],
    }),
  )
