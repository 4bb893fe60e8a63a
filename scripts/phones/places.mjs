// Where the views are in the window, and what the app learns of that.
import { frame, insets } from './device.mjs'
import { layOut, propsOf } from './layout.mjs'
import { above, changesSoFar, onCommand, onSight, roots, tell } from './screen.mjs'
import { standIn } from './standIn.mjs'

let places = new Map()
let laidOutAt

/** Lays out only what somebody asks for. */
function placeIn({ tag }) {
  if (laidOutAt !== changesSoFar()) {
    laidOutAt = changesSoFar()
    places = layOut(roots())
  }
  return places.get(tag)
}

/** What a view lies in on the screen. */
export const holderOf = (view) => placeIn(view)?.around.view

const scrolled = new Map()
/** How far a view's content is pushed up. */
export const noteScroll = ({ tag }, distance) => void scrolled.set(tag, distance)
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

const nowhere = { left: 0, top: 0, width: 0, height: 0, scale: 1, more: 0 }

/** In the window. `more` is what a scroll view holds beyond its height. */
export function placeOf(view) {
  const place = placeIn(view)
  // What has gone is nowhere.
  if (!place) return nowhere
  const around = place.around ? placeOf(place.around.view) : nowhere
  const move = moveOf(view, place)
  const scale = around.scale * move.scale
  const pushed = place.around ? scrollOf(place.around.view) : 0
  const content = view.view.endsWith('ScrollView') ? placeIn(view.children.at(-1)) : undefined
  return {
    left: around.left + around.scale * (place.x + move.x + (place.width * (1 - move.scale)) / 2),
    top: around.top + around.scale * (place.y - pushed + move.y + (place.height * (1 - move.scale)) / 2),
    width: place.width * scale,
    height: place.height * scale,
    scale,
    room: place.room,
    more: content ? Math.max(0, content.height - place.height) : 0,
  }
}

for (const kind of ['RCTScrollView', 'AndroidHorizontalScrollView'])
  onCommand(kind, { scrollTo: (view, x, y) => noteScroll(view, y) })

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
    if (!placeIn(view) || !placeIn(around)) return fail()
    const [inner, outer] = [placeOf(view), placeOf(around)]
    tell(inner.left - outer.left, inner.top - outer.top, inner.width, inner.height)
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
    return [width, height + more]
  },
  getScrollPosition: (view) => [0, scrollOf(view)],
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
  if (toldAt === changesSoFar()) return
  toldAt = changesSoFar()
  placeIn({})
  for (const { view, x, y, width, height } of [...places.values()]) {
    const key = [x, y, width, height].join()
    if (!view.props.onLayout || told.get(view.tag) === key) continue
    told.set(view.tag, key)
    tell(view, 'topLayout', { layout: { x, y, width, height } })
  }
}, 16)
