// Where the views are. Nothing is laid out: what scrolls consists of rows, all else fills the window, and a view's own style goes
// before that. So lists draw no more than what is seen.
import { changesSoFar, roots, tellApp, views } from './screen.mjs'
import { standIn } from './standIn.mjs'

const size = { width: 390, height: 844 }
export const insets = { top: 24, left: 0, right: 0, bottom: 24 }
export const frame = { x: 0, y: 0, ...size }
export const dimensions = { ...size, scale: 2, fontScale: 1 }

const rowHeight = 160
const rows = new Set()
let lookedAt = 0

function isRow(tag) {
  const note = (nodes, isScrolled) => {
    for (const each of nodes) {
      if (isScrolled) rows.add(each.tag)
      note(each.children, isScrolled || each.view.endsWith('ScrollView'))
    }
  }
  if (lookedAt !== changesSoFar()) note(roots(), false)
  lookedAt = changesSoFar()
  return rows.has(tag)
}

function placeOf({ tag, props }) {
  const width = props.width > 0 ? props.width : size.width
  const height = props.height > 0 ? props.height : isRow(tag) ? rowHeight : size.height
  return { x: 0, y: 0, width, height }
}
const numbersOf = (view) => Object.values(placeOf(view))

/** What views learn when they ask. */
export const measuring = standIn({
  measure: (view, tell) => tell(...numbersOf(view), 0, 0),
  measureInWindow: (view, tell) => tell(...numbersOf(view)),
  measureLayout: (view, _, fail, tell) => tell(...numbersOf(view)),
  getBoundingClientRect: numbersOf,
})

/** What they are told once they are on the screen. Many draw nothing before that. */
const told = new WeakSet()
setInterval(() => {
  for (const each of views()) {
    const { view, tag, handle, props } = each
    if (!handle || told.has(handle)) continue
    told.add(handle)
    if (view === 'RNCSafeAreaProvider') tellApp(handle, 'topInsetsChange', { insets, frame })
    else if (props.onLayout) tellApp(handle, 'topLayout', { layout: placeOf(each), target: tag })
  }
}, 50)
