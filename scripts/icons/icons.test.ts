/*
 * Checks the built icon font by reading its binary tables directly. Text becomes letter glyphs
 * through the character map, then the ligature table joins them, and the tests compare the glyph
 * numbers that remain. A name added to icons.json fails here until the font is built again.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import icons from './icons.json'

const font = readFileSync(join(__dirname, '../../assets/fonts/AmbrelIcons-Regular.ttf'))
const number = (at: number) => font.readUInt16BE(at)

function tableStart(tag: string) {
  const record = font.indexOf(tag, 12, 'latin1')
  return font.readUInt32BE(record + 8)
}

function letterGlyphs(text: string) {
  const characterMap = tableStart('cmap')
  // Skips a header of 4 bytes and two encoding records of 8; the table found there holds one byte
  // per character code.
  const macintosh = characterMap + 4 + 8 * 2
  const glyphs = characterMap + font.readUInt32BE(macintosh + 4) + 6
  return [...text].map((letter) => font[glyphs + letter.charCodeAt(0)])
}

/** The glyphs on screen: as a text engine does, the first ligature that fits takes its letters. */
function draw(text: string) {
  const substitutions = tableStart('GSUB')
  const lookups = substitutions + number(substitutions + 8)
  const lookup = lookups + number(lookups + 2)
  const subtable = lookup + number(lookup + 6)
  // Only the first ligature set is read, which suffices because names all start with "w_".
  const ligatures = subtable + number(subtable + 6)
  const letters = letterGlyphs(text)
  for (let index = 0; index < number(ligatures); index++) {
    const ligature = ligatures + number(ligatures + 2 + 2 * index)
    const length = number(ligature + 2)
    const rest = letters.slice(1, length)
    // The stored length counts the first letter, but the list leaves it out. Text shorter than the
    // ligature fails the length check.
    if (rest.length === length - 1 && rest.every((glyph, i) => glyph === number(ligature + 4 + 2 * i)))
      return [number(ligature), ...letters.slice(length)]
  }
  return letters
}

test('every icon name is drawn as one glyph of its own, also where a shorter name begins it', () => {
  const drawn = Object.keys(icons).map((name) => [name, draw(`w_${name}`)] as const)
  expect(drawn.filter(([, glyphs]) => glyphs.length !== 1)).toEqual([])
  // Names sharing one glyph would make the set smaller.
  expect(new Set(drawn.map(([, [glyph]]) => glyph)).size).toBe(drawn.length)
})

test('an upper-case label shows its icon', () => {
  expect(draw('W_ARROW_LEFT')).toEqual(draw('w_arrow_left'))
})

test('icons are drawn by a feature that letter spacing leaves on', () => {
  const substitutions = tableStart('GSUB')
  const feature = substitutions + number(substitutions + 6) + 2
  expect(font.toString('latin1', feature, feature + 4)).toBe('ccmp')
})
