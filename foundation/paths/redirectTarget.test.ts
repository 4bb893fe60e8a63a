import { redirectTarget } from './redirectTarget'

test.each([
  ['/settings', '/settings'],
  ['/search?searchTerm=a%2Fb&tags=x#top', '/search?searchTerm=a%2Fb&tags=x#top'],
  ['/profile/100%25', '/profile/100%25'],
  ['/discover?sort=top', '/(tabs)/discover?sort=top'],
  [undefined, '/'],
  ['', '/'],
  ['settings', '/'],
  ['https://evil.test/settings', '/'],
  ['javascript:alert(1)', '/'],
  ['//evil.test', '/'],
  ['/\\evil.test', '/'],
  ['/\t/evil.test', '/'],
  ['/settings/..//evil.test', '/'],
])('%j leads to %s', (redirect, target) => {
  expect(redirectTarget(redirect)).toBe(target)
})

test('a tablet has no tabs to return to', () => {
  expect(redirectTarget('/discover', false)).toBe('/discover')
})
