// Where the views are. Nothing is laid out: what scrolls consists of rows, all else fills the window, and a view's own style goes
// before that. So lists draw no more than what is seen.
import { above, changesSoFar, isDetached, isThere, onSight, roots, tell } from './screen.mjs'
import { standIn } from './standIn.mjs'
import { visit } from './start.mjs'
import { visits } from './visits.mjs'

const size = visits[visit].isTablet ? { width: 1180, height: 820 } : { width: 390, height: 844 }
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
  // What has gone is nowhere.
  if (!isThere(tag)) return { top: 0, width: 0, height: 0, more: 0 }
  const width = props.width > 0 ? props.width : size.width
  const height = props.height > 0 ? props.height : rows.has(tag) ? rowHeight : size.height
  return { top: tops.get(tag) ?? 0, width, height, more: contents.get(tag) ?? 0 }
}

const contents = new Map()
/** There is at least that much more of a view's content than fits. */
export const noteMore = ({ tag }, distance) =>
  void contents.set(tag, Math.max(distance, contents.get(tag) ?? 0))

const scrolled = new Map()
/** How far a view's content is pushed up. */
export const noteScroll = ({ tag }, distance) => void scrolled.set(tag, distance)
export const scrollOf = ({ tag }) => scrolled.get(tag) ?? 0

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
  measureLayout(view, around, fail, tell) {
    if (!isThere(view.tag) || !isThere(around.tag)) return fail()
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
    const { width, height, more } = placeOf(view)
    return [width, height + more]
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
