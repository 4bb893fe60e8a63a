import { slugify } from './slugify'

test.each([
  ['Héllo Wörld', 'hello-world'],
  ["Don't Stop!", 'dont-stop'],
  ['Rock & Roll', 'rock-and-roll'],
  ['  The   Long - Road ', 'the-long-road'],
  ['!!!', 'untitled'],
  ['東京', 'untitled'],
  ['', 'untitled'],
  [null, 'untitled'],
])('%j becomes %s', (title, slug) => {
  expect(slugify(title)).toBe(slug)
})
