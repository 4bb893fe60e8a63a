// What is drawn in the window, the topmost last.
import { frame } from '../device.mjs'
import { propsOf } from '../interface/thread.mjs'
import { isClosedPage, isPortal, isPortalHost, isScroller } from '../views/kinds.mjs'
import { within } from '../views/nativeViews.mjs'
import { portals, roots } from '../views/screen.mjs'
import { holderOf, placeOf } from './places.mjs'

const window = { left: 0, top: 0, right: frame.width, bottom: frame.height }

const shared = (a, b) => ({
  left: Math.max(a.left, b.left),
  top: Math.max(a.top, b.top),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
})

/** A view that clips may well hide lines below its edge, such as those of a long text. Nothing is meant to end in mid-line. */
const narrowed = (a, { left, right }) => ({
  ...a,
  left: Math.max(a.left, left),
  right: Math.min(a.right, right),
})

export const boxOf = ({ left, top, width, height }) => ({
  left,
  top,
  right: left + width,
  bottom: top + height,
})

/** What that view does to all that it holds. */
function inside(view, props, place, around) {
  const box = boxOf(place)
  const clip = shared(around.clip, box)
  // A picture's own frame is as round as the view that it fills.
  const fills = Object.keys(clip).every((edge) => Math.abs(clip[edge] - around.clip[edge]) < 1)
  clip.radius = (props.borderTopLeftRadius ?? props.borderRadius) || (fills ? around.clip.radius : 0)
  if (isScroller(view)) return { ...around, clip, reach: boxOf(placeOf(view.children.at(-1))) }
  if (!/hidden|scroll/.test(props.overflow ?? '')) return around
  return { ...around, clip, reach: narrowed(around.reach, box) }
}

/** Each with its place, what is seen of that (`clip`), and where all of it can be brought by scrolling (`reach`). */
export function layers() {
  const list = []
  const draw = (parent, around) => {
    for (const { node: view, isReal, isHolding } of within(parent))
      if (!isPortal(view)) drawOne(view, isReal, isHolding, around)
  }
  const drawOne = (view, isReal, isHolding, around) => {
    const props = propsOf(view)
    if (props.display === 'none' || isClosedPage(view)) return
    const place = placeOf(view)
    const own = { ...around, opacity: around.opacity * (props.opacity ?? 1) }
    if (isReal) list.push({ view, props, place, ...own })
    if (!isHolding) return
    const next = inside(view, props, place, own)
    draw(view, next)
    if (!isPortalHost(view)) return
    for (const portal of portals()) if (holderOf(portal) === view) draw(portal, next)
  }
  const root = { view: 'RootView', props: {}, children: roots() }
  draw(root, { clip: window, reach: window, opacity: 1 })
  return list
}
