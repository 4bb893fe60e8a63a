import { coverImageCategories } from './coverImageCategories'
import { coverCategories, displayWords, shownCovers } from './shownCovers'

const counts = { scifi: 38, fantasy: 51, actionAdventure: 49, horror: 27, drama: 53, misc: 53, worlds: 53 }

test('the catalogue has its 324 covers, each once, in the order of its categories', () => {
  const all = shownCovers('all')
  expect(Object.fromEntries(coverCategories.map((key) => [key, shownCovers(key).length]))).toEqual(counts)
  expect(new Set(all).size).toBe(324)
  expect(all.slice(0, 38)).toEqual(coverImageCategories.scifi.map(({ cloudflareUuid }) => cloudflareUuid))
  expect(all.every((id) => /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/.test(id))).toBe(true)
  expect(shownCovers('upload')).toEqual([])
})

test('a category narrows what a search has found', () => {
  const found = [
    { cloudflareUuid: 'a dragon', genre: 'fantasy' },
    { cloudflareUuid: 'a ghost', genre: 'horror' },
  ]
  expect(shownCovers('all', found)).toEqual(['a dragon', 'a ghost'])
  expect(shownCovers('horror', found)).toEqual(['a ghost'])
  expect(shownCovers('drama', found)).toEqual([])
})

test('a category is read as words', () => {
  expect(displayWords('actionAdventure')).toBe('action Adventure')
  expect(displayWords('horror')).toBe('horror')
})
