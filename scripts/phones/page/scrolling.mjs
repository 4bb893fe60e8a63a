// What scrolls, at the app's or the system's word or under a finger, and what it tells of that.
import { clearTimeout, setImmediate, setTimeout } from '../clock.mjs'
import { isIOS } from '../thisPhone.mjs'
import { isScroller } from '../views/kinds.mjs'
import { onCommand, tell } from '../views/screen.mjs'
import { isSideways, placeOf, pushIn, pushTo, scrollOf } from './places.mjs'

export function tellOfScroll(view, event) {
  const { width, height, more } = placeOf(view)
  tell(view, event, {
    contentOffset: pushIn(view),
    contentSize: isSideways(view) ? { width: width + more, height } : { width, height: height + more },
    layoutMeasurement: { width, height },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
    ...(!isIOS && { responderIgnoreScroll: true }),
  })
}

/** Android tells of momentum only where somebody asks for it. */
export const tellsOfMomentum = ({ props }) => isIOS || props.sendMomentumEvents

const sliding = new Map()

/** No further than to the content's end. What slid there stops. */
export function scrollTo(view, distance) {
  clearTimeout(sliding.get(view.tag))
  sliding.delete(view.tag)
  const next = Math.min(placeOf(view).more, Math.max(0, distance))
  if (next === scrollOf(view)) return
  pushTo(view, next)
  tellOfScroll(view, 'topScroll')
}

/** Takes some 300 milliseconds. */
export function slideTo(view, distance, steps = 5) {
  const next = scrollOf(view) + (distance - scrollOf(view)) / steps
  const timer = setTimeout(() => {
    scrollTo(view, next)
    if (steps > 1) slideTo(view, distance, steps - 1)
    else if (tellsOfMomentum(view)) tellOfScroll(view, 'topMomentumScrollEnd')
  }, 60)
  clearTimeout(sliding.get(view.tag))
  sliding.set(view.tag, timer)
}

export const isSliding = () => sliding.size > 0

onCommand(isScroller, {
  scrollTo: (view, x, y, isAnimated) =>
    void setImmediate(() => (isAnimated ? slideTo : scrollTo)(view, isSideways(view) ? x : y)),
})
