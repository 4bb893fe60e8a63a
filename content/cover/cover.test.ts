import { byGenre } from './byGenre'
import { ambienceOpacity, coverDarkness, coverTransform } from './coverMotion'
import { getTempRandomImage } from './getTempRandomImage'

test.each([
  [0, 1, 0, 1.1],
  [230, 0.5, 0.45, 1.05],
  [460, 0, 0.9, 1],
])('%i points down the page', (offset, ambience, darkness, scale) => {
  expect(ambienceOpacity(offset)).toBeCloseTo(ambience)
  expect(coverDarkness(offset)).toBeCloseTo(darkness)
  expect(coverTransform(offset, {})).toEqual([{ translateY: 0 }, { scale: expect.closeTo(scale) }])
  expect(coverTransform(offset, { isCopy: true, isScaled: false })).toEqual([
    { translateY: offset },
    { scale: 1 },
  ])
})

test('a small genre covers as many stories as a big one', () => {
  const genres = Object.keys(byGenre)
  for (const [number, genre] of genres.entries()) {
    const chance = jest.spyOn(Math, 'random').mockReturnValue((number + 0.5) / genres.length)
    const id = getTempRandomImage().split('/').at(-1)
    expect(byGenre[genre].map(({ cloudflareUuid }) => cloudflareUuid)).toContain(id)
    chance.mockRestore()
  }
})
