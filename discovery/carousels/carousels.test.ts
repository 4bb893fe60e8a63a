import type { Carousel, CarouselDetails, CarouselDisplay } from './carousel'
import { capPerAuthor, carouselInput } from './carouselSearch'
import { stepBack, stepForward } from './cardWindow'
import { sortCarousels } from './sortCarousels'
import { convertQueryParamsToObject } from './useListing'

const carousel = (id: string, display: CarouselDisplay = {}): Carousel => ({ id, display })

const carousels = [
  carousel('late', { displayOrder: 70, displayOrderNew: 1 }),
  carousel('zero', { displayOrder: 0, displayOrderNew: 0 }),
  carousel('unplaced'),
  carousel('middle', { displayOrder: 50, displayOrderNew: null }),
  carousel('first', { displayOrder: 10, displayOrderNew: null }),
]

test.each([
  ['people who know the place', false, ['first', 'zero', 'unplaced', 'middle', 'late']],
  ['new people, who see a selection', true, ['late', 'first', 'zero', 'middle']],
])('the order for %s', (_, newUser, order) => {
  expect(sortCarousels({ carousels, newUser }).map(({ id }) => id)).toEqual(order)
})

const everybody = { contentRatingFilters: ['Everyone', 'Teen'] }

test.each<[string, CarouselDetails, object]>([
  ['nothing', {}, { contentType: 'scenario' }],
  ['all time', { daysAgo: 0 }, { contentType: 'scenario' }],
  ['the past week', { daysAgo: 7 }, { contentType: 'scenario', timeRange: '7' }],
  [
    'adventures, some by each author',
    { contentType: 'adventure', notTags: ['horror'], minTotalVotes: 20, limit: 18, maxPerUser: 2 },
    { contentType: 'adventure', notTags: ['horror'], minTotalVotes: 20, limit: 18 },
  ],
  ['what this version does not know', { mood: 'odd' } as CarouselDetails, { contentType: 'scenario' }],
])('a carousel of %s asks for it', (_, details, expected) => {
  expect(carouselInput({ id: 'row', details })).toStrictEqual({
    carouselId: 'row',
    ...everybody,
    ...expected,
  })
})

test.each([
  [false, ['Everyone', 'Teen', 'Mature', 'Unrated']],
  [true, ['Everyone', 'Teen', 'Mature']],
])('unrated stories with safe search %s', (safeSearch, ratings) => {
  const settings = { contentRatingFilters: ['Unrated'], safeSearch }
  expect(carouselInput(carousel('row'), settings).contentRatingFilters).toEqual(ratings)
})

test.each([
  [2, 'AABAC', 'AABC'],
  [1, 'AABAC', 'ABC'],
  [0, 'AABAC', 'AABAC'],
  [undefined, 'AAA', 'AAA'],
])('%s stories of each author', (most, authors, kept) => {
  const stories = [...authors].map((userId) => ({ userId }))
  expect(
    capPerAuthor(stories, most)
      .map(({ userId }) => userId)
      .join(''),
  ).toBe(kept)
})

test.each([
  [undefined, {}],
  ['', {}],
  ['sort=new&&timeRange=30', { sort: 'new', timeRange: '30' }],
  ['tags=&=x&sort', {}],
  ['a=b=c&sort=new&sort=old', { a: 'b', sort: 'old' }],
])('the page behind a heading reads %s', (text, params) => {
  expect(convertQueryParamsToObject(text)).toEqual(params)
})

test.each([
  { first: 0, columns: 4, count: 6, forward: 2, back: 0 },
  { first: 2, columns: 4, count: 6, forward: 0, back: 2 },
  { first: 5, columns: 4, count: 20, forward: 4, back: 4 },
  { first: 0, columns: 4, count: 3, forward: 0, back: 0 },
])('from card $first of $count, $columns at a time', ({ forward, back, ...view }) => {
  expect([stepForward(view), stepBack(view)]).toEqual([forward, back])
})
