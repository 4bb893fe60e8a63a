/*
 * Checks which counters cardMetrics gives for each view and screen width, in their order, and how
 * hexToRgb reads a colour.
 */
import { cardMetrics, type CardView } from './cardMetrics'
import { adventure, scenario } from './fakeStories'
import { hexToRgb } from './hexToRgb'

const phone = true
/**
 * Both fields are needed: published decides on the lock, publishedAt on the votes, bookmarks and
 * comments.
 */
const draft = { published: false, publishedAt: null }

test.each([
  ['a scenario', scenario(), 'grid', phone, 'thumbsup 12, play 1500, comment 3'],
  ['a scenario', scenario(), 'list', phone, 'thumbsup 12, play 1500'],
  ['a scenario', scenario(), 'compact', phone, 'thumbsup 12, play 1500, bookmark 5, comment 3'],
  ['a scenario', scenario(), 'grid', !phone, 'thumbsup 12, play 1500, bookmark 5'],
  ['a scenario', scenario(), 'list', !phone, 'thumbsup 12, play 1500, bookmark 5, comment 3'],
  ['a draft', scenario(draft), 'grid', phone, 'lock PRIVATE'],
  ['an unlisted story', adventure({ ...draft, unlisted: true }), 'grid', phone, 'lock UNLISTED, list 40'],
  ['a game of three', adventure({ ...draft, playerCount: 3 }), 'grid', phone, 'lock MULTI, list 40'],
] as const)('what %s counts in the view %#', (_, story, view: CardView, isMobile, expected) => {
  // Writes each counter as icon and amount, so isOwn is not compared here.
  const counters = cardMetrics(story, view, isMobile).map(({ icon, amount }) => `${icon} ${amount}`)
  expect(counters.join(', ')).toBe(expected)
})

// The short form "#abc" has three digits where six are needed, so it counts as unreadable and
// gives black.
test.each([
  ['#1B1F22', { red: 27, green: 31, blue: 34 }],
  ['1b1f22', { red: 27, green: 31, blue: 34 }],
  ['#abc', { red: 0, green: 0, blue: 0 }],
])('the channels of %s', (text, channels) => {
  expect(hexToRgb(text)).toEqual(channels)
})
