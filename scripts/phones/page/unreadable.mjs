// What surely nobody can read on the page, however they scroll.
import { isPicture, isText } from '../views/kinds.mjs'
import { textOf } from '../views/screen.mjs'
import { boxOf, layers } from './layers.mjs'
import { linesOf, piecesOf } from './texts.mjs'

const edges = ['left', 'top', 'right', 'bottom']

/** What may be lost at an edge: letters begin a little inside of their line. */
const slack = 1.5

const channels = (color) => {
  const bits = color >>> 0
  return { rgb: [(bits >> 16) & 255, (bits >> 8) & 255, bits & 255], alpha: (bits >>> 24) / 255 }
}

const over = (ground, { rgb, alpha }, opacity) =>
  ground.map((value, each) => value + (rgb[each] - value) * alpha * opacity)

const solidity = ({ props, opacity }) =>
  props.backgroundColor == null ? 0 : channels(props.backgroundColor).alpha * opacity

/** As the guidelines for accessible pages reckon it: from 1, where there is none, to 21. */
function contrast(one, other) {
  const light = (rgb) => {
    const [red, green, blue] = rgb.map((value) => {
      const share = value / 255
      return share <= 0.04 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
    })
    return 0.05 + 0.2126 * red + 0.7152 * green + 0.0722 * blue
  }
  const [dark, bright] = [light(one), light(other)].toSorted((a, b) => a - b)
  return bright / dark
}

const isWithin = (inner, outer, by = 0) =>
  inner.left >= outer.left - by &&
  inner.right <= outer.right + by &&
  inner.top >= outer.top - by &&
  inner.bottom <= outer.bottom + by

/** By its middle: an icon's line may be higher than the button around it. */
function isUnder({ left, right, top, bottom }, { place, clip }) {
  const [x, y] = [(left + right) / 2, (top + bottom) / 2]
  const middle = { left: x, right: x, top: y, bottom: y }
  return isWithin(middle, boxOf(place)) && isWithin(middle, clip)
}

/** The colour that a text stands on, unless that's a picture. */
function groundOf(box, below) {
  const ground = below.findLast((each) => isUnder(box, each) && (isPicture(each) || solidity(each) === 1))
  if (!ground || isPicture(ground)) return undefined
  return below
    .slice(below.indexOf(ground))
    .filter((each) => each.props.backgroundColor != null && isUnder(box, each))
    .reduce((rgb, { props, opacity }) => over(rgb, channels(props.backgroundColor), opacity), [0, 0, 0])
}

const hangingOut = 'hangs out of the window, or of what scrolls there'

function faultOf(layer, below) {
  const { view, props, place, reach, opacity } = layer
  const pieces = piecesOf(view)
  // What is a point wide, give or take a pixel, is there for screen readers.
  if (!textOf(view).trim() || opacity === 0 || place.width / place.scale < 2) return undefined

  const box = boxOf(place)
  if (!isWithin(box, reach, slack)) return hangingOut

  const height = place.height / place.scale
  const lines = linesOf(pieces, place.room)
  const isCut =
    lines.reduce((sum, line) => sum + line.height, 0) > height + lines[0].height / 3 ||
    lines.some((line) => line.width > place.room + slack)
  if (!props.numberOfLines && isCut) return 'is cut off'

  // What is scrolled out of sight stands on nothing.
  const ground = isUnder(box, layer) && groundOf(box, below)
  const isFaint = ({ text, style }) =>
    text.trim() && contrast(over(ground, channels(style.color), opacity), ground) < 1.5
  if (ground && pieces.some(isFaint)) return 'has the colour of its ground'
}

const isButton = ({ props, opacity }) =>
  opacity > 0 && /button|link|tab$|checkbox|radio|combobox/.test(props.accessibilityRole ?? props.role)

const nameOf = ({ view, props }) =>
  props.accessibilityLabel ?? props['aria-label'] ?? textOf(view).slice(0, 60)

/** In words, for each text and button. */
export function unreadable() {
  const all = layers()
  return all.flatMap((layer, index) => {
    const isLost = isButton(layer) && !isWithin(boxOf(layer.place), layer.reach, slack)
    const fault = isText(layer.view) ? faultOf(layer, all.slice(0, index)) : isLost && hangingOut
    const [left, top] = [layer.place.left, layer.place.top].map(Math.round)
    return fault ? [`"${nameOf(layer)}" ${fault} (at ${left}, ${top})`] : []
  })
}

const slopOf = ({ hitSlop }) =>
  typeof hitSlop === 'number' ? Object.fromEntries(edges.map((edge) => [edge, hitSlop])) : hitSlop

/** What a finger may miss: no certain fault, so only those hear of it who look at the picture. */
export function smallButtons() {
  return layers()
    .filter(isButton)
    .flatMap(({ view, props, place }) => {
      const { left = 0, top = 0, right = 0, bottom = 0 } = slopOf(props) ?? {}
      const [width, height] = [left + place.width + right, top + place.height + bottom].map(Math.round)
      return width < 40 || height < 40
        ? [`"${nameOf({ view, props })}" is small for a finger: ${width} × ${height}`]
        : []
    })
}
