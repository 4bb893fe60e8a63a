// The fonts that the app has loaded, and how much room texts take in them.
import { readFileSync } from 'node:fs'

import opentype from 'opentype.js'

import { standIn } from '../standIn.mjs'

// eslint-disable-next-line import/no-named-as-default-member -- Node finds only the default export.
const { parse } = opentype

const files = new Map()
export const fontsModule = standIn({
  getLoadedFonts: () => [...files.keys()],
  loadAsync: async (name, file) => void files.set(name, file),
})

/** Under the names that styles have for them. */
export const faces = () => [...files]

/** A family that the app lacks is drawn in the system's own, which is about as wide. */
const fileOf = (family) => files.get(family) ?? 'assets/fonts/IBMPlexSans-Medium.ttf'

const opened = new Map()
function fontOf({ fontFamily }) {
  const file = fileOf(fontFamily)
  if (!opened.has(file)) {
    const font = parse(readFileSync(file).buffer, { lowMemory: true })
    opened.set(file, { font, widths: new Map() })
  }
  return opened.get(file)
}

const sizeOf = ({ fontSize = 14 }) => fontSize

export function heightOf(style) {
  const { ascender, descender, unitsPerEm } = fontOf(style).font
  return style.lineHeight ?? ((ascender - descender) / unitsPerEm) * sizeOf(style)
}

export function widthOf(text, style) {
  const { font, widths } = fontOf(style)
  if (!widths.has(text))
    widths.set(text, { width: font.getAdvanceWidth(text, 1), glyphs: font.stringToGlyphs(text).length })
  const { width, glyphs } = widths.get(text)
  return width * sizeOf(style) + glyphs * (style.letterSpacing ?? 0)
}
