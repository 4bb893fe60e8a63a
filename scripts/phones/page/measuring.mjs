// What the app learns of the views' places.
import { setInterval } from '../clock.mjs'
import { frame, insets } from '../device.mjs'
import { standIn } from '../standIn.mjs'
import { isSafeArea, isScroller } from '../views/kinds.mjs'
import { ancestorsOf, onSight, tell } from '../views/screen.mjs'
import { allLaidOut, isSideways, laidOut, placeOf, pushIn, sizesSoFar } from './places.mjs'

/** Where it would be if nothing had been moved or scrolled, which React Native leaves out there (DOM.cpp). */
function restOf({ x, y, around }) {
  const outer = around ? restOf(around) : { x: 0, y: 0 }
  return { x: outer.x + x, y: outer.y + y }
}

/** When it asks. */
export const measuring = standIn({
  measure(view, tell) {
    const { x = 0, y = 0 } = laidOut(view) ?? {}
    const { left, top, width, height } = placeOf(view)
    tell(x, y, width, height, left, top)
  },
  measureInWindow(view, tell) {
    const { left, top, width, height } = placeOf(view)
    tell(left, top, width, height)
  },
  measureLayout(view, around, fail, tell) {
    const [inner, outer] = [laidOut(view), laidOut(around)]
    if (!inner || !outer) return fail()
    const [from, to] = [restOf(outer), restOf(inner)]
    tell(to.x - from.x, to.y - from.y, inner.width, inner.height)
  },
  getBoundingClientRect(view) {
    const { left, top, width, height } = placeOf(view)
    return [left, top, width, height]
  },
  getInnerSize(view) {
    const { width, height } = placeOf(view)
    return [width, height]
  },
  getScrollSize(view) {
    const { width, height, more } = placeOf(view)
    return isSideways(view) ? [width + more, height] : [width, height + more]
  },
  getScrollPosition: (view) => Object.values(pushIn(view)),
  /** 16 is the web's number for what lies inside. */
  compareDocumentPosition: (view, other) => (ancestorsOf(other).some(({ tag }) => tag === view.tag) ? 16 : 0),
  getParentNode: (view) => ancestorsOf(view).at(-1)?.handle ?? null,
  getTagName: ({ view }) => view.replace(/^(RCT)?/, 'RN:'),
})

onSight((view) => {
  if (isSafeArea(view)) tell(view, 'topInsetsChange', { insets, frame })
})

const listeners = []
/** Hears of each scroll view that was given another height, and which one it had before. */
export const onResize = (listen) => void listeners.push(listen)

const heights = new Map()
function noteHeight(view, height) {
  const before = heights.get(view.tag) ?? height
  heights.set(view.tag, height)
  if (before !== height) for (const listen of listeners) listen(view, before)
}

/** Unasked: the first time, and whenever it is another place. */
const told = new Map()
let toldAt
setInterval(() => {
  if (toldAt === sizesSoFar()) return
  toldAt = sizesSoFar()
  for (const { view, x, y, width, height } of [...allLaidOut().values()]) {
    if (isScroller(view)) noteHeight(view, height)
    const key = [x, y, width, height].join()
    if (!view.props.onLayout || told.get(view.tag) === key) continue
    told.set(view.tag, key)
    tell(view, 'topLayout', { layout: { x, y, width, height } })
  }
}, 16)
