// What is drawn in the window, the topmost last.
import { frame } from './device.mjs'
import { propsOf } from './layout.mjs'
import { within } from './nativeViews.mjs'
import { holderOf, placeOf } from './places.mjs'
import { roots, views } from './screen.mjs'

const isScroller = ({ view }) => view.endsWith('ScrollView')

const window = { left: 0, top: 0, right: frame.width, bottom: frame.height }

const shared = (a, b) => ({
  left: Math.max(a.left, b.left),
  top: Math.max(a.top, b.top),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
})

export const boxOf = ({ left, top, width, height }) => ({
  left,
  top,
  right: left + width,
  bottom: top + height,
})

/** Each with its place, what is seen of that (`clip`), and what could be seen by scrolling (`reach`). */
export function layers() {
  const list = []
  const isHidden = (view, props) =>
    props.display === 'none' || (view.view === 'RNSScreen' && props.activityState === 0)

  const draw = (parent, around) => {
    for (const { node: view, isReal, isHolding } of within(parent)) {
      if (view.view === 'PortalView' && view.props.hostName) continue
      drawOne(view, isReal, isHolding, around)
    }
  }
  const drawOne = (view, isReal, isHolding, around) => {
    const props = propsOf(view)
    if (isHidden(view, props)) return
    const place = placeOf(view)
    const opacity = around.opacity * (props.opacity ?? 1)
    if (isReal) list.push({ view, props, place, ...around, opacity })
    if (!isHolding) return
    const clips = isScroller(view) || /hidden|scroll/.test(props.overflow ?? '')
    const box = boxOf(place)
    const inside = clips
      ? {
          clip: shared(around.clip, box),
          reach: isScroller(view) ? boxOf(placeOf(view.children.at(-1))) : shared(around.reach, box),
          opacity,
        }
      : { ...around, opacity }
    draw(view, inside)
    if (view.view === 'PortalHostView')
      for (const portal of views())
        if (portal.view === 'PortalView' && holderOf(portal) === view) draw(portal, inside)
  }
  draw({ view: 'RootView', props: {}, children: roots() }, { clip: window, reach: window, opacity: 1 })
  return list
}
