// What surely nobody can read on the page, however they scroll.
import { boxOf, layers } from './layers.mjs'
import { textOf } from './screen.mjs'
import { isText, linesOf, piecesOf } from './texts.mjs'

const channels = (color) => {
  const bits = color >>> 0
  return { rgb: [(bits >> 16) & 255, (bits >> 8) & 255, bits & 255], alpha: (bits >>> 24) / 255 }
}

const over = (ground, { rgb, alpha }, opacity = 1) =>
  ground.map((value, each) => value + (rgb[each] - value) * alpha * opacity)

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

const isPicture = ({ view, props }) =>
  /Image|Gradient|SVG|WebView|Blur/.test(view.view) || props.experimental_backgroundImage?.length

const holds = (outer, { left, right, top, bottom }) => {
  const [x, y] = [(left + right) / 2, (top + bottom) / 2]
  return outer.left <= x && outer.right >= x && outer.top <= y && outer.bottom >= y
}

/** The colour that a text stands on, unless that's a picture. */
function groundOf(layer, below) {
  const box = boxOf(layer.place)
  const colors = []
  for (const each of below.toReversed()) {
    if (!holds(boxOf(each.place), box) || !holds(each.clip, box)) continue
    if (isPicture(each)) return undefined
    if (each.props.backgroundColor == null) continue
    const color = channels(each.props.backgroundColor)
    colors.unshift([color, each.opacity])
    if (color.alpha * each.opacity === 1)
      return colors.reduce((ground, next) => over(ground, ...next), [0, 0, 0])
  }
  return undefined
}

function faultOf(layer, below) {
  const { view, place, reach, props, opacity } = layer
  const box = boxOf(place)
  const pieces = piecesOf(view).filter(({ text }) => text.trim())
  if (pieces.length === 0 || opacity === 0) return undefined

  const slack = 1.5
  if (
    box.right < reach.left + slack ||
    box.left > reach.right - slack ||
    box.bottom < reach.top + slack ||
    box.top > reach.bottom - slack
  )
    return 'lies outside of the window'
  if (
    box.left < reach.left - slack ||
    box.right > reach.right + slack ||
    box.top < reach.top - slack ||
    box.bottom > reach.bottom + slack
  )
    return 'hangs out of what shows it'

  const lines = linesOf(piecesOf(view), place.width / place.scale)
  const height = lines.reduce((sum, line) => sum + line.height, 0)
  if (!props.numberOfLines && height > place.height / place.scale + slack)
    return `is cut off below: ${height} in ${place.height}`
  if (
    !props.numberOfLines &&
    Math.max(...lines.map(({ width }) => width)) > place.width / place.scale + slack
  )
    return 'is cut off at its side'

  const ground = groundOf(layer, below)
  const isFaint = ({ style }) => contrast(over(ground, channels(style.color), opacity), ground) < 1.5
  if (ground && pieces.some(isFaint))
    return `has the colour of its ground: ${pieces.map(({ style }) => style.color && channels(style.color).rgb)} on ${ground.map(Math.round)}`
}

/** In words, for each text. */
export function unreadable() {
  const all = layers()
  return all.flatMap((layer, index) => {
    const fault = isText(layer.view) && faultOf(layer, all.slice(0, index))
    return fault
      ? [`"${textOf(layer.view)}" ${fault} [${Object.values(boxOf(layer.place)).map(Math.round)}]`]
      : []
  })
}
