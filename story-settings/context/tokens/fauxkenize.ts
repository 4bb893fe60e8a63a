import { wordEndings } from './wordEndings'

const LONGEST_ENDING = Math.max(...[...wordEndings].map(({ length }) => length))

/** The first that fits wins. A piece takes along the one white space before it. */
const pieces = new RegExp(
  [
    String.raw`\s?\b[A-Za-z0-9]+\b`,
    String.raw`\s?['’][A-Za-z]{1,2}\b`, // what an apostrophe cuts off: 's, 're
    String.raw`\s?[\w.%+-]+@[A-Za-z0-9.-]+\.[A-Za-z]{2,4}`,
    String.raw`\s?[\uD800-\uDBFF][\uDC00-\uDFFF]`, // emoji, in two code units
    String.raw`\s?[.,;!?'"‘’“”–—-]+`,
    String.raw`\s?\S`,
    String.raw`\n+\r`,
  ].join('|'),
  'g',
)

const lineEnd = /[\n\r\u2028\u2029]/

/** Cuts a text about as a language model does. Only for show: nothing may be counted by it. */
export const fauxkenize = (text: string) => (text.match(pieces) ?? []).flatMap(cutEnding)

function cutEnding(piece: string) {
  if (lineEnd.test(piece)) return [piece]
  for (let length = Math.min(LONGEST_ENDING, piece.length); length > 0; length--) {
    const ending = piece.slice(-length)
    if (wordEndings.has(ending)) return [piece.slice(0, -length), ending]
  }
  return [piece]
}
