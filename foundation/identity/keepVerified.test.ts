import { keepVerified } from './keepVerified'

const mira = { uid: 'mira', email: 'mira@quillmere.test', emailVerified: true }

test.each([
  ['the same address', {}, true],
  ['a new address', { email: 'mira@elsewhere.test' }, false],
  ['another person', { uid: 'tobias' }, false],
])('what another window knows of %s', (_, change, isVerified) => {
  const session = { ...mira, ...change, emailVerified: false }
  expect(keepVerified(session, mira)).toEqual({ ...session, emailVerified: isVerified })
  expect(keepVerified(session, null)).toEqual(session)
})
