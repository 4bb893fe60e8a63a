/*
 * Checks how a route becomes the address of the play page, and which addresses, once a hosted page
 * goes there, belong to a page of the client instead. In the second and third tables `undefined`
 * means that the hosted page stays, and a path means that the client shows it.
 */
import { pageBesideGame, pageBesideWebApp, playPageAddress } from './pageAddress'

const base = 'https://play.quillmere.test/'
const inn = { contentType: 'scenario', shortId: 'abc', title: 'the-inn' }

// A missing title and an empty one differ: the default `new-adventure` replaces only `undefined`,
// while an empty title goes through the slug and becomes `untitled`. Any flag that isn't empty
// counts as set, so `yes` gives `quick=true`.
test.each([
  ['a story', inn, 'scenario/abc/the-inn/play?nativeWebView=true'],
  [
    'a story without a title',
    { ...inn, title: undefined },
    'scenario/abc/new-adventure/play?nativeWebView=true',
  ],
  ['a story with an empty one', { ...inn, title: '' }, 'scenario/abc/untitled/play?nativeWebView=true'],
  [
    'a link with flags',
    { ...inn, thirdPerson: '1', quick: 'yes' },
    'scenario/abc/the-inn/play?nativeWebView=true&quick=true&thirdPerson=On',
  ],
  ['a link with empty flags', { ...inn, quick: '' }, 'scenario/abc/the-inn/play?nativeWebView=true'],
  [
    'an id that would lead elsewhere',
    { ...inn, shortId: '../x' },
    'scenario/..%2Fx/the-inn/play?nativeWebView=true',
  ],
])('the play page of %s', (_, route, address) => {
  expect(playPageAddress(base, route)).toBe(base + address)
})

// The name that begins alike fails because the base ends with a slash, where that address goes on
// with `.evil`.
test.each([
  ['its own', playPageAddress(base, inn), undefined],
  ['another game', `${base}adventure/def/crypt/play`, undefined],
  ['a story card', `${base}scenario/abc/the-inn/story-card/5?edit=1`, undefined],
  [
    'its own, with flags that this route lacks',
    `${playPageAddress(base, inn)}&quick=true`,
    '/scenario/abc/the-inn/play?nativeWebView=true&quick=true',
  ],
  ['an editor', `${base}scenario/abc/the-inn/edit?tab=plot&new`, '/scenario/abc/the-inn/edit?tab=plot&new'],
  ['text as it stands', `${base}search?term=dark%20wood`, '/search?term=dark%20wood'],
  ['a site whose name begins alike', 'https://play.quillmere.test.evil/play', '/'],
])('from the play page, %s', (_, address, path) => {
  expect(pageBesideGame(address, base, inn, true)).toBe(path)
})

// `settings/safety-settings` begins with the native `settings`, yet it stays in the web app.
test('paths of the tablet are compared whole', () => {
  expect(pageBesideWebApp(`${base}settings/safety-settings`, base, true)).toBeUndefined()
  expect(pageBesideWebApp(`${base}settings/linked-accounts?a=b`, base, true)).toBe(
    '/settings/linked-accounts?a=b',
  )
  expect(pageBesideWebApp('https://elsewhere.test/signin', base, true)).toBe('/')
})
