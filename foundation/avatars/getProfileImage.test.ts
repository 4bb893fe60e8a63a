/*
 * Checks the avatar catalogue as a whole, then the lookup by file name, then the address that a
 * profile's picture turns into.
 */
import { config } from '../config/config'
import { avatarCatalogue } from './catalogue'
import { getProfileImage } from './getProfileImage'
import { profileAvatar } from './profileAvatar'

// The 204 are 130 numbered files, 17 with names of their own, 12 portraits and 45 monthly rewards.
test('the catalogue has 204 avatars, each with a file name and an id of its own', () => {
  const distinct = (values: string[]) => new Set(values).size
  expect(distinct(avatarCatalogue.map((avatar) => avatar.profileImage))).toBe(204)
  expect(distinct(avatarCatalogue.map((avatar) => avatar.cloudflareUuid))).toBe(204)
  for (const { cloudflareUuid } of avatarCatalogue) {
    expect(cloudflareUuid).toMatch(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/)
  }
})

test.each([
  'avatar1.jpg',
  'avatar25.jpeg',
  'avatar78.jpeg',
  'avatar104.jpeg',
  'avatar111.jpg',
  'avatar133.png',
  'avatar79_zombie_man.jpeg',
  'foxgirl.webp',
  'january-2024-avatar-1.png',
  'march-2025-avatar-3.png',
])('%s is found', (name) => {
  expect(getProfileImage(name)).toMatch(/\/avatars\/[0-9a-f-]{36}$/)
})

// Names are compared exactly, so another ending, a capital or a space misses. The numbers 26, 79
// and 80 are gaps in the plain series, and the rewards end with March 2025. `%j` puts quotes
// around the name, which makes the space visible in the title.
test.each([
  'avatar1.jpeg',
  'Avatar1.jpg',
  ' avatar1.jpg',
  'avatar26.jpeg',
  'avatar79.jpeg',
  'avatar80.jpeg',
  'april-2025-avatar-1.png',
  '',
  undefined,
])('%j is not', (name) => {
  expect(getProfileImage(name)).toBeUndefined()
})

const legacyFolder = `${config.STATIC_IMAGE_HOST}/avatars/`

// A known file gets its new address with the variant, and an unknown one an empty text. The bare
// folder, an address from elsewhere and null come back unchanged.
test.each([
  [`${legacyFolder}avatar1.jpg`, `${getProfileImage('avatar1.jpg')}/avatarLarge`],
  [`${legacyFolder}nobody.jpg`, ''],
  [legacyFolder, legacyFolder],
  ['https://images.test/abc/thumb', 'https://images.test/abc/thumb'],
  [null, null],
])('a profile with the picture %s shows %s', (thumbImageUrl, shown) => {
  expect(profileAvatar(thumbImageUrl, 'avatarLarge')).toBe(shown)
})
