/*
 * Checks the pictures mostly from outside, over HTTP: their sizes, the theme sheet's cross-origin
 * header and colour, and the 404 for bad paths. Two tests go below that, to the SVG text of a
 * drawing and to the scenes of the catalogue. One service is started before the tests and closed
 * after them.
 */
import sharp from 'sharp'
import { coverImageCategories } from '../../images/coverImageCategories'
import { startTestService } from '../testing/testService'
import { catalogued } from './landscape/catalogued'
import { pictureOf } from './pictures'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
afterAll(() => service.close())

async function picture(path: string) {
  const response = await fetch(service.url + path)
  return Buffer.from(await response.arrayBuffer())
}

test.each([
  ['a cover', '/images/cover-fantasy-17/public', { width: 1536, height: 2048, hasAlpha: false }],
  ['its thumbnail', '/images/cover-fantasy-17/thumb', { width: 768, height: 1024 }],
  ['a small avatar', '/avatars/5f2c1a7e-93d4-4a11-8c3e-0b5de1f2aa10/avatarSmall', { width: 96, height: 96 }],
  ['an avatar of old', '/static/avatars/avatar12.jpg', { width: 512, height: 512 }],
  ['a picture by name', '/images/quick-start-chest/public', { width: 384, height: 384, hasAlpha: true }],
])('%s has the size of its variant', async (_, path, size) => {
  expect(await sharp(await picture(path)).metadata()).toMatchObject(size)
})

test('the sheet of a theme may be read by the client, and has a colour for the story', async () => {
  const response = await fetch(`${service.url}/images/theme-tide-low/theme`)
  expect(response.headers.get('access-control-allow-origin')).toBe('*')
  const sheet = sharp(Buffer.from(await response.arrayBuffer()))
  expect(await sheet.metadata()).toMatchObject({ width: 1440, height: 1440 })
  // Cuts out a single pixel as raw bytes for red, green, blue and alpha, hence the 255 at the end
  // for opaque.
  const dot = await sheet.extract({ left: 32, top: 608, width: 1, height: 1 }).raw().toBuffer()
  expect([...dot]).toEqual([0x3b, 0x2a, 0x1c, 255])
})

test('an id keeps its picture, and another id has another', () => {
  // Comparing the SVG text reveals a random choice that doesn't follow from the id.
  const draw = (id: string) => pictureOf(id).drawing.toString()
  expect(draw('cover-sea-1')).toBe(draw('cover-sea-1'))
  expect(draw('cover-sea-1')).not.toBe(draw('cover-sea-2'))
})

test.each(Object.entries(coverImageCategories))('no two covers of %s look the same', (_, entries) => {
  // Looks are joined to text such as "castle at violetDusk" because a Set would count equal
  // objects as different.
  const looks = entries.map(({ cloudflareUuid }) => Object.values(catalogued(cloudflareUuid)!).join(' at '))
  expect(new Set(looks).size).toBe(entries.length)
})

// An unknown variant, an empty id, and a name that every plain object inherits.
test.each(['/images/cover-sea-1/huge', '/images//public', '/images/cover-sea-1/toString'])(
  '%s is no picture',
  async (path) => {
    expect((await fetch(service.url + path)).status).toBe(404)
  },
)
