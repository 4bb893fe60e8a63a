import { pagePadding } from './pagePadding'

const page = { topInset: 24, paddingTop: 8, paddingBottom: 0 }

test.each([
  ['a phone', true, { paddingTop: 96, paddingBottom: 192 }],
  ['a tablet', false, { paddingTop: 112, paddingBottom: 208 }],
])('a page keeps clear of its bar on %s', (_, isMobile, padding) => {
  expect(pagePadding({ isMobile, ...page })).toEqual(padding)
})
