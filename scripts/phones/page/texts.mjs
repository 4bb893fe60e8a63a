// Texts as the systems set them: in lines, with the app's own fonts.
import { isIOS, letters } from '../thisPhone.mjs'
import { isTypedIn, textIn } from '../views/fields.mjs'
import { isField, isLongField, isText, isWords } from '../views/kinds.mjs'
import { heightOf, widthOf } from './fonts.mjs'

/** Of a text that nobody has given one: Android's dark theme has its own. */
const color = isIOS ? 0xff000000 : 0xb3ffffff

const inherited = [
  ...['color', 'fontFamily', 'fontSize', 'fontStyle', 'fontWeight', 'letterSpacing', 'lineHeight'],
  ...['allowFontScaling', 'maxFontSizeMultiplier', 'textDecorationLine'],
  ...['textShadowColor', 'textShadowOffset', 'textShadowRadius', 'textTransform'],
]

function cased(text, { textTransform }) {
  if (textTransform === 'uppercase') return text.toUpperCase()
  // An iPhone leaves no other letter of a word large.
  if (textTransform === 'capitalize')
    return (isIOS ? text.toLowerCase() : text).replace(/(?<![\w'])[a-z]/g, (letter) => letter.toUpperCase())
  return text
}

/** A text follows the system's letters as far as it says. The space between them stays on iPhones, and has no limit on Android. */
function grown(style) {
  const { allowFontScaling = true, maxFontSizeMultiplier, fontSize = 14, lineHeight, letterSpacing } = style
  const scale = allowFontScaling ? Math.min(letters, maxFontSizeMultiplier || Infinity) : 1
  const spread = allowFontScaling && !isIOS ? letters : 1
  return {
    ...style,
    fontSize: fontSize * scale,
    lineHeight: lineHeight && lineHeight * scale,
    letterSpacing: letterSpacing && letterSpacing * spread,
  }
}

/** What is written in a view, piece by piece, each with the style that it has from there and from around it. */
export function piecesOf(view, around = { color }) {
  const { props, children } = view
  const own = inherited.filter((name) => props[name] != null).map((name) => [name, props[name]])
  const style = { ...around, ...Object.fromEntries(own) }
  if (isWords(view)) return [{ text: cased(String(props.text), style), style: grown(style) }]
  if (isField(view)) {
    const text = textIn(view)
    if (text) return [{ text, style: grown(style) }]
    const hint = { ...style, color: props.placeholderTextColor ?? color }
    return [{ text: props.placeholder || ' ', style: grown(hint) }]
  }
  return children.flatMap((child) => piecesOf(child, style))
}

/** A line may end after a space and after a dash. */
const words = /[^ \n–—-]*[ –—-]*\n?/g

/** A word that is wider than the room is broken anywhere. */
const partsOf = (text, style, room) =>
  text.match(words).flatMap((word) => (widthOf(word.trimEnd(), style) > room ? [...word] : [word]))

/** `width` leaves out the spaces at a line's end, which may hang out. */
export function linesOf(pieces, room = Infinity) {
  const lines = []
  const begin = (height = 0) => lines.push({ pieces: [], end: 0, width: 0, height })
  begin()
  for (const { text, style } of pieces) {
    for (const word of partsOf(text, style, room)) {
      const width = widthOf(word.trimEnd(), style)
      if (lines.at(-1).end > 0 && lines.at(-1).end + width > room + 0.01) begin()
      const line = lines.at(-1)
      line.pieces.push({ text: word, style })
      line.width = line.end + width
      line.end += widthOf(word, style)
      line.height = Math.max(line.height, heightOf(style))
      if (word.endsWith('\n')) begin(heightOf(style))
    }
  }
  return lines
}

/** Those that a view has room for. The last one holds all that is left, for an ellipsis. */
export function shownLines(view, room) {
  if (!isText(view) && !isField(view)) return undefined
  const lines = linesOf(piecesOf(view), isField(view) && !isLongField(view) ? Infinity : room)
  const shown = lines.slice(0, view.props.numberOfLines || Infinity)
  const left = lines.slice(shown.length).flatMap(({ pieces }) => pieces)
  return shown.map((line, each) =>
    each < shown.length - 1 ? line : { ...line, isCut: left.length > 0, pieces: [...line.pieces, ...left] },
  )
}

const sumOf = (lines) => lines.reduce((sum, { height }) => sum + height, 0)

/** How phones ask: at most that wide. */
export function measureText(view, room) {
  const lines = shownLines(view, room)
  const width = lines.at(-1).isCut ? room : Math.max(...lines.map(({ width }) => width))
  return { width, height: sumOf(lines) }
}

/** How far a field has pushed its text out of sight, so that its end shows, where somebody types. */
export const pushInField = (view, { room, space }) =>
  isField(view) && isTypedIn(view) ? Math.max(0, sumOf(shownLines(view, room)) - space) : 0
