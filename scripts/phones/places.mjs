// Where the views are. Nothing is laid out: what scrolls consists of rows, all else fills the window, and a view's own style goes
// before that. So lists draw no more than what is seen.
import { above, changesSoFar, isDetached, onSight, roots, tell } from './screen.mjs'
import { standIn } from './standIn.mjs'

const size = { width: 390, height: 844 }
export const insets = { top: 24, left: 0, right: 0, bottom: 24 }
export const frame = { x: 0, y: 0, ...size }
export const dimensions = { ...size, scale: 2, fontScale: 1 }

const rowHeight = 160
const tops = new Map()
const rows = new Set()
let lookedAt = 0

/** Each view begins a little below the one before it, so that touches are some way from each other. */
function lookAgain() {
  let top = 0
  const note = (nodes, isScrolled) => {
    for (const each of nodes) {
      tops.set(each.tag, top++)
      if (isScrolled) rows.add(each.tag)
      note(each.children, !isDetached(each) && (isScrolled || each.view.endsWith('ScrollView')))
    }
  }
  note(roots(), false)
  lookedAt = changesSoFar()
}

export function placeOf({ tag, props }) {
  if (lookedAt !== changesSoFar()) lookAgain()
  const width = props.width > 0 ? props.width : size.width
  const height = props.height > 0 ? props.height : rows.has(tag) ? rowHeight : size.height
  return { top: tops.get(tag) ?? 0, width, height }
}

const scrolled = new Map()
/** How far a view's content is pushed up. There is that much more of it than fits. */
export const noteScroll = ({ tag }, distance) => void scrolled.set(tag, distance)
const scrollOf = ({ tag }) => scrolled.get(tag) ?? 0

/** What views learn when they ask. */
export const measuring = standIn({
  measure(view, tell) {
    const { top, width, height } = placeOf(view)
    tell(0, 0, width, height, 0, top)
  },
  measureInWindow(view, tell) {
    const { top, width, height } = placeOf(view)
    tell(0, top, width, height)
  },
  measureLayout(view, _, fail, tell) {
    const { width, height } = placeOf(view)
    tell(0, 0, width, height)
  },
  getBoundingClientRect(view) {
    const { top, width, height } = placeOf(view)
    return [0, top, width, height]
  },
  getInnerSize(view) {
    const { width, height } = placeOf(view)
    return [width, height]
  },
  getScrollSize(view) {
    const { width, height } = placeOf(view)
    return [width, height + scrollOf(view)]
  },
  getScrollPosition: (view) => [0, scrollOf(view)],
  getParentNode: (view) => above(view).at(-1)?.handle ?? null,
  getTagName: ({ view }) => view.replace(/^(RCT)?/, 'RN:'),
})

/** What they are told unasked. Many draw nothing before that. */
onSight((view) => {
  if (view.view === 'RNCSafeAreaProvider') tell(view, 'topInsetsChange', { insets, frame })
  if (!view.props.onLayout) return
  const { width, height } = placeOf(view)
  tell(view, 'topLayout', { layout: { x: 0, y: 0, width, height } })
})
