// Where the views are in the window, and what the app learns of that.
import { setImmediate } from 'node:timers'

import { frame, insets } from '../device.mjs'
import { resizesSoFar } from '../interface/thread.mjs'
import { standIn } from '../standIn.mjs'
import { system } from '../thisPhone.mjs'
import { above, changesSoFar, onCommand, onSight, roots, tell } from '../views/screen.mjs'
import { layOut, propsOf } from './yoga.mjs'

let places = new Map()
let laidOutAt

/** The interface's thread gives things other sizes, too, such as a dialog while the keyboard opens. */
const sizesSoFar = () => changesSoFar() + resizesSoFar()

/** Lays out only what somebody asks for. */
function placeIn({ tag }) {
  if (laidOutAt !== sizesSoFar()) {
    laidOutAt = sizesSoFar()
    places = layOut(roots())
  }
  return places.get(tag)
}

/** What a view lies in on the screen. */
export const holderOf = (view) => placeIn(view)?.around.view

/** React Native lines up what a scroll view pushes sideways. */
export const isSideways = ({ children }) => children.at(-1)?.props.flexDirection === 'row'

const scrolled = new Map()
/** How far a view's content is pushed, up or sideways. */
export const scrollOf = ({ tag }) => scrolled.get(tag) ?? 0

/** What has moved or stretched it, around its middle. */
function moveOf(view, { width, height }) {
  const move = { x: 0, y: 0, scale: 1 }
  const share = (way, size) => (typeof way === 'string' ? (parseFloat(way) / 100) * size : way)
  for (const { translateX = 0, translateY = 0, scale = 1 } of propsOf(view).transform ?? []) {
    move.x += move.scale * share(translateX, width)
    move.y += move.scale * share(translateY, height)
    move.scale *= scale
  }
  return move
}

/** What a scroll view pushes out of sight of all that it holds. */
const pushIn = (view) => (isSideways(view) ? { x: scrollOf(view), y: 0 } : { x: 0, y: scrollOf(view) })

const nowhere = { left: 0, top: 0, width: 0, height: 0, scale: 1, more: 0 }

/** In the window. `more` is what a scroll view holds beyond its height, or beyond its width if it pushes that sideways. */
export function placeOf(view) {
  const place = placeIn(view)
  // What has gone is nowhere.
  if (!place) return nowhere
  const around = place.around ? placeOf(place.around.view) : nowhere
  const move = moveOf(view, place)
  const scale = around.scale * move.scale
  const pushed = place.around ? pushIn(place.around.view) : { x: 0, y: 0 }
  const content = view.view.endsWith('ScrollView') ? placeIn(view.children.at(-1)) : place
  const size = isSideways(view) ? 'width' : 'height'
  return {
    left: around.left + around.scale * (place.x - pushed.x + move.x + (place.width * (1 - move.scale)) / 2),
    top: around.top + around.scale * (place.y - pushed.y + move.y + (place.height * (1 - move.scale)) / 2),
    width: place.width * scale,
    height: place.height * scale,
    scale,
    room: place.room,
    more: Math.max(0, content[size] - place[size]),
  }
}

/** What a scroll view tells of itself. */
export function scrollFacts(view) {
  const { width, height, more } = placeOf(view)
  const { x, y } = pushIn(view)
  return {
    contentOffset: { x, y },
    contentSize: isSideways(view) ? { width: width + more, height } : { width, height: height + more },
    layoutMeasurement: { width, height },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
    ...(system === 'android' && { responderIgnoreScroll: true }),
  }
}

/** No further than to the content's end. */
export function scrollTo(view, distance) {
  const next = Math.min(placeOf(view).more, Math.max(0, distance))
  if (next === scrollOf(view)) return
  scrolled.set(view.tag, next)
  tell(view, 'topScroll', scrollFacts(view))
}

for (const kind of ['RCTScrollView', 'AndroidHorizontalScrollView'])
  onCommand(kind, {
    scrollTo: (view, x, y) => void setImmediate(() => scrollTo(view, isSideways(view) ? x : y)),
  })

/** Where it would be if nothing had been moved or scrolled, which React Native leaves out there (DOM.cpp). */
function restOf({ x, y, around }) {
  const outer = around ? restOf(around) : { x: 0, y: 0 }
  return { x: outer.x + x, y: outer.y + y }
}

/** What views learn when they ask. */
export const measuring = standIn({
  measure(view, tell) {
    const { x = 0, y = 0 } = placeIn(view) ?? {}
    const { left, top, width, height } = placeOf(view)
    tell(x, y, width, height, left, top)
  },
  measureInWindow(view, tell) {
    const { left, top, width, height } = placeOf(view)
    tell(left, top, width, height)
  },
  measureLayout(view, around, fail, tell) {
    const [inner, outer] = [placeIn(view), placeIn(around)]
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
  compareDocumentPosition: (view, other) => (above(other).some(({ tag }) => tag === view.tag) ? 16 : 0),
  getParentNode: (view) => above(view).at(-1)?.handle ?? null,
  getTagName: ({ view }) => view.replace(/^(RCT)?/, 'RN:'),
})

/** What they are told unasked: the first time, and whenever it is another place. */
onSight((view) => {
  if (view.view === 'RNCSafeAreaProvider') tell(view, 'topInsetsChange', { insets, frame })
})

const told = new Map()
let toldAt
setInterval(() => {
  if (toldAt === sizesSoFar()) return
  toldAt = sizesSoFar()
  placeIn({})
  for (const { view, x, y, width, height } of [...places.values()]) {
    const key = [x, y, width, height].join()
    if (!view.props.onLayout || told.get(view.tag) === key) continue
    told.set(view.tag, key)
    tell(view, 'topLayout', { layout: { x, y, width, height } })
  }
}, 16)
