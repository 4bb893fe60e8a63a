/*
 * Draws what can be looked up about the adventure while it is played. Each page is built from the
 * adventure in `PanelContent` at the moment its tab is chosen, so a page that is already open
 * doesn't follow later turns. Only the story cards have state: their filters are stored under a
 * single key for all adventures, together with the id they belong to.
 */
import { make } from '../dom'
import { keep, readRecord } from '../handed'
import { link, storyPath } from '../navigate'
import type { Adventure, Card } from '../play/operations'
import type { Page, PanelContent } from './panel'

const note = (title: string, text: string | null) =>
  make('section', { class: 'note' }, make('h3', {}, title), make('p', {}, text || 'Nothing yet.'))

function drawPlot(adventure: Adventure) {
  return make(
    'div',
    { class: 'page' },
    note('Plot essentials', adventure.memory),
    note('Author’s note', adventure.authorsNote),
    adventure.isOwner
      ? link(`${storyPath('adventure', adventure)}/edit`, 'way', 'Edit the adventure')
      : undefined,
  )
}

interface Filters {
  contentId: string
  search: string
  typeFilters: string[]
}

/** The list opens with the filters it was left with, unless another story's list was open since. */
function readFilters({ id }: Adventure): Filters {
  const stored = readRecord<Filters>('storyCardFilters')
  // With filters stored for adventure 7 and adventure 8 open this is false, so both filters start
  // empty, and the first `show` writes that over the old record.
  const isOurs = stored.contentId === id
  return {
    contentId: id,
    search: (isOurs && stored.search) || '',
    typeFilters: (isOurs && stored.typeFilters) || [],
  }
}

function drawCards(adventure: Adventure) {
  const cards = adventure.storyCards ?? []
  let filters = readFilters(adventure)
  // In the order in which the cards first use them. A card without a type adds no button and is
  // listed only while no type is chosen, and a single type gets no row of buttons.
  const types = [...new Set(cards.map(({ type }) => type ?? ''))].filter(Boolean)
  const list = make('div', { class: 'cards' })

  // Chosen types add to each other, while the search narrows the result: with two types chosen and
  // “inn” typed, a card needs one of the two types and “inn” in its title or text. An empty search
  // fits every card.
  const isShown = ({ type, title, value }: Card) =>
    (!filters.typeFilters.length || filters.typeFilters.includes(type ?? '')) &&
    `${title} ${value}`.toLowerCase().includes(filters.search.toLowerCase())

  // Merges the change into the filters, so typing keeps the chosen types and the other way round.
  // Only the list is redrawn; the search field stays in place and keeps its focus.
  function show(changed: Partial<Filters> = {}) {
    filters = { ...filters, ...changed }
    keep('storyCardFilters', filters)
    const shown = cards.filter(isShown)
    list.replaceChildren(...shown.map(({ title, value }) => note(title ?? '', value)))
    if (!shown.length) list.append(make('p', { class: 'none' }, 'No story cards here.'))
  }

  const toggle = (type: string) =>
    filters.typeFilters.includes(type)
      ? filters.typeFilters.filter((other) => other !== type)
      : [...filters.typeFilters, type]

  show()
  return make(
    'div',
    { class: 'page' },
    make('input', {
      ...{ type: 'search', label: 'Search story cards', placeholder: 'Search story cards' },
      value: filters.search,
      oninput: ({ target }: Event) => show({ search: (target as HTMLInputElement).value }),
    }),
    types.length > 1 &&
      make(
        'div',
        { class: 'row' },
        ...types.map((type) => make('button', { onclick: () => show({ typeFilters: toggle(type) }) }, type)),
      ),
    list,
  )
}

function drawDetails(adventure: Adventure) {
  const { description, image, user, scenario } = adventure
  // This title is both the name shown and the last part of the profile's address. It is encoded
  // there, so that a slash in it doesn't split the path.
  const author = user?.profile?.title
  return make(
    'div',
    { class: 'page' },
    image ? make('img', { src: `${image}/public`, alt: '' }) : undefined,
    make('p', {}, description ?? ''),
    link(storyPath('adventure', adventure), 'way', 'The adventure’s page'),
    link(`${storyPath('adventure', adventure)}/read`, 'way', 'Read it from the beginning'),
    scenario
      ? link(storyPath('scenario', scenario), 'way', `Played from ${scenario.title || 'a scenario'}`)
      : undefined,
    author ? link(`/profile/${encodeURIComponent(author)}`, 'way', `By ${author}`) : undefined,
  )
}

/**
 * The names are what gets stored as the choice, so a renamed page is no longer found and the first
 * one opens instead.
 */
export const adventurePages = ({ adventure }: PanelContent): Page[] => [
  { name: 'plot', label: 'Plot', icon: 'open_book', draw: () => drawPlot(adventure) },
  { name: 'elements', label: 'Story cards', icon: 'assets', draw: () => drawCards(adventure) },
  { name: 'details', label: 'Details', icon: 'details', draw: () => drawDetails(adventure) },
]
