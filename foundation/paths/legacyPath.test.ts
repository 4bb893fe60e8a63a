import { legacyPath } from './legacyPath'

const ann = { username: 'ann' }

test.each([
  ['scenarioView', { publicId: 'X' }, '/scenario/X/deprecatedLink'],
  ['adventureView', { publicId: 'X' }, '/adventure/X/deprecatedLink'],
  ['scenarioPlay', { publicId: 'X' }, '/scenario/X/deprecatedLink/play'],
  ['adventurePlay', { publicId: 'X' }, '/adventure/X/deprecatedLink/play'],
  ['scenarioView', { publicId: '../../signin?a' }, '/scenario/..%2F..%2Fsignin%3Fa/deprecatedLink'],
  ['adventurePlay', {}, '/'],
  ['profile', { username: 'ben', signedIn: ann }, '/profile/ben'],
  ['profile', { username: 'a/b' }, '/profile/a%2Fb'],
  ['profile', { signedIn: ann }, '/profile/ann'],
  ['profile', { signedIn: { username: null } }, '/profile/'],
  ['profile', {}, '/signin'],
  ['loginRegister', { publicId: 'X' }, '/signin'],
  ['elsewhere', { publicId: 'X' }, '/'],
])('/main/%s with %j leads to %s', (legacyScreen, link, path) => {
  expect(legacyPath({ legacyScreen, ...link })).toBe(path)
})
