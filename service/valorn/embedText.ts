import { seededRandom } from '../random'

const LENGTH = 768
const PLACES = 4

/** Words that say little about what a text is about. */
const small = new Set(
  'a an and are as at be been but by for from had has have he her him his i in is it its me my no not of on one or our she so that the their them they this to up was we were what when which who will with you your'.split(
    ' ',
  ),
)

/** "divers" and "diving" are close to "dive". */
const stem = (word: string) =>
  word.length < 5 ? word.replace(/s$/, '') : word.replace(/(ings?|ers?|ed|es|s|e|ly)$/, '')

const marks = new Map<string, [place: number, weight: number][]>()

/** Where a word leaves its mark in the vector. Few words share more than one place. */
function marksOf(word: string) {
  let known = marks.get(word)
  if (!known) {
    const random = seededRandom(`word ${word}`)
    known = Array.from({ length: PLACES }, () => [random.whole(0, LENGTH - 1), random.chance(0.5) ? 1 : -1])
    marks.set(word, known)
  }
  return known
}

/** Texts that share words, above all telling ones, get vectors that point the same way. */
export function embedText(text: string) {
  const words = text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? []
  const counts = new Map<string, number>([[' any text', 0.05]])
  for (const word of words) {
    const weight = small.has(word) ? 0.1 : 1
    const root = stem(word)
    counts.set(root, (counts.get(root) ?? 0) + weight)
  }

  const vector = new Array<number>(LENGTH).fill(0)
  for (const [word, count] of counts) {
    for (const [place, sign] of marksOf(word)) vector[place] += sign * Math.sqrt(count)
  }
  const length = Math.hypot(...vector)
  return vector.map((value) => Number((value / length).toFixed(4)))
}
