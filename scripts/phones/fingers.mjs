// Fingers on the glass. None lifts off just where it came down: each press moves by a pixel.
import { performance } from 'node:perf_hooks'
import { setTimeout } from 'node:timers'
import { setTimeout as pause } from 'node:timers/promises'

import { pan, tap } from './gestures.mjs'
import { acceptCorrection } from './keyboard.mjs'
import { noteScroll, placeOf } from './places.mjs'
import { above, tell } from './screen.mjs'

/** Where they touch a view, from its corner. */
const start = { x: 5, y: 5 }

/** What React Native tells of one finger. The view where it came down hears of it to the end, wherever it goes. */
function fingerOn(view) {
  const { top } = placeOf(view)
  let { x, y } = start
  const report = (event, isOnGlass) => {
    const place = { pageX: x, pageY: top + y, locationX: x, locationY: y }
    const finger = { identifier: 0, target: view.tag, timestamp: performance.now(), ...place }
    const touches = isOnGlass ? [{ ...finger }] : []
    tell(view, event, { ...finger, touches, targetTouches: touches, changedTouches: [{ ...finger }] })
  }
  report('topTouchStart', true)
  return {
    move(way) {
      x += way.x ?? 0
      y += way.y ?? 0
      report('topTouchMove', true)
    },
    lift: () => report('topTouchEnd', false),
    /** Something native goes on with it alone. */
    lose: () => report('topTouchCancel', false),
  }
}

export async function press(view) {
  const finger = fingerOn(view)
  await pause(60)
  finger.move({ y: 1 })
  await pause(60)
  finger.lift()
  tap(view, start)
  setTimeout(acceptCorrection, 5)
}

/** Goes that far in steps, a pixel in about a millisecond. */
export async function drag(view, { x = 0, y = 0 }) {
  const finger = fingerOn(view)
  const steps = Math.ceil(Math.hypot(x, y) / 16)
  let gesture
  let place
  for (let step = 1; step <= steps; step++) {
    await pause(16)
    const [translationX, translationY] = [(x * step) / steps, (y * step) / steps]
    place = { translationX, translationY, x: start.x + translationX, y: start.y + translationY }
    if (gesture) {
      gesture.move(place)
      continue
    }
    finger.move({ x: x / steps, y: y / steps })
    gesture = pan(view, place)
    if (gesture) finger.lose()
  }
  if (gesture) gesture.lift(place)
  else finger.lift()
}

/** Pushes the page, list or sheet around a view that many pixels up. */
export async function scroll(view, distance) {
  const scroller = above(view).findLast((each) => each.view.endsWith('ScrollView'))
  const { width, height } = placeOf(scroller)
  const at = (y) => ({
    contentOffset: { x: 0, y },
    contentSize: { width, height: height + distance },
    layoutMeasurement: { width, height },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
  })
  const finger = fingerOn(view)
  finger.move({ y: -10 })
  tell(scroller, 'topScrollBeginDrag', at(0))
  finger.lose()
  for (let step = 1; step <= 4; step++) {
    await pause(16)
    tell(scroller, 'topScroll', at((distance * step) / 4))
  }
  noteScroll(scroller, distance)
  tell(scroller, 'topScrollEndDrag', at(distance))
  tell(scroller, 'topMomentumScrollBegin', at(distance))
  tell(scroller, 'topMomentumScrollEnd', at(distance))
}
