// Fingers on the glass. None lifts off just where it came down: each press moves by a pixel.
import { now, pause, setTimeout } from '../clock.mjs'
import { frame } from '../device.mjs'
import { isSideways, placeOf, scrollOf } from '../page/places.mjs'
import { scrollTo, tellOfScroll, tellsOfMomentum } from '../page/scrolling.mjs'
import { isIOS } from '../thisPhone.mjs'
import { isScroller } from '../views/kinds.mjs'
import { above, responderTag, tell } from '../views/screen.mjs'
import { coverOf } from './covers.mjs'
import { pan, tap } from './gestures.mjs'
import { acceptCorrection } from './keyboard.mjs'

/** Where they touch a view, from its corner. */
const start = { x: 5, y: 5 }

/** What a finger meets there: some views leave all touches to themselves, some to what lies around or behind them. */
function touched(view) {
  const path = [...above(view), view]
  const end = path.findIndex(({ props }) => /^(none|box-only)$/.test(props.pointerEvents))
  const met = end < 0 ? path : path.slice(0, path[end].props.pointerEvents === 'none' ? end : end + 1)
  return met.findLast(({ props }) => props.pointerEvents !== 'box-none') ?? view
}

/** What React Native tells of one finger. The view where it came down hears of it to the end, wherever it goes. */
function fingerOn(place) {
  const view = touched(place)
  const { left, top } = placeOf(view)
  let { x, y } = start
  const report = (event, isOnGlass) => {
    const place = { pageX: left + x, pageY: top + y, locationX: x, locationY: y }
    const finger = { identifier: 0, target: view.tag, timestamp: now(), ...place }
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

/** Where a finger comes down that is to press a view. What is out of sight is pressed at the window's edge. */
function pointOn(view) {
  const { left, top } = placeOf(view)
  return {
    x: Math.min(Math.max(left + start.x, 0), frame.width),
    y: Math.min(Math.max(top + start.y, 0), frame.height),
  }
}

/** In milliseconds: whoever has closed something waits until it is gone. */
const PATIENCE = 2000

export async function press(view) {
  const coverNow = () => coverOf(view, pointOn(view))
  const end = now() + PATIENCE
  while (coverNow() && now() < end) await pause(50)
  const cover = coverNow()
  if (cover) throw new Error(`Something lies over it: ${cover.props.accessibilityLabel ?? cover.view}`)
  const finger = fingerOn(view)
  await pause(60)
  finger.move({ y: 1 })
  await pause(60)
  finger.lift()
  tap(view, start)
  setTimeout(acceptCorrection, 5)
}

/** What a finger may stray before a scroll view follows it. */
const slack = isIOS ? 10 : 8

const scrollerAround = (view, way = 'y') =>
  above(view).findLast((each) => isScroller(each) && isSideways(each) === (way === 'x'))

/** What the system scrolls under a finger: nothing while a view around the scroll view has the finger by React's word. */
function scrollerUnder(view, way) {
  const scroller = scrollerAround(view, way)
  const mayScroll =
    scroller &&
    scroller.props.scrollEnabled !== false &&
    placeOf(scroller).more > 0 &&
    !above(scroller).some((each) => each.tag === responderTag() && (isIOS || !isScroller(each)))
  return mayScroll ? scroller : undefined
}

/** Android takes the finger from React then, iPhones go on telling it. */
function startScrolling(scroller, finger) {
  const start = scrollOf(scroller)
  tellOfScroll(scroller, 'topScrollBeginDrag')
  if (!isIOS) finger.lose()
  return {
    follow: (distance) => scrollTo(scroller, start - distance),
    end() {
      tellOfScroll(scroller, 'topScrollEndDrag')
      if (!tellsOfMomentum(scroller)) return
      tellOfScroll(scroller, 'topMomentumScrollBegin')
      tellOfScroll(scroller, 'topMomentumScrollEnd')
    },
  }
}

/** Goes that far in steps, a pixel in about a millisecond. */
export async function drag(view, { x = 0, y = 0 }) {
  const finger = fingerOn(view)
  const steps = Math.ceil(Math.hypot(x, y) / 16)
  const way = Math.abs(x) > Math.abs(y) ? 'x' : 'y'
  let gesture
  let scrolling
  let isDecided = false
  let place
  for (let step = 1; step <= steps; step++) {
    await pause(16)
    const [translationX, translationY] = [(x * step) / steps, (y * step) / steps]
    const distance = way === 'x' ? translationX : translationY
    place = { translationX, translationY, x: start.x + translationX, y: start.y + translationY }
    if (gesture) {
      gesture.move(place)
      continue
    }
    // The system decides before React has heard of the same move.
    const mayScroll = !isDecided && Math.abs(distance) > slack && scrollerUnder(view, way)
    if (!scrolling || isIOS) finger.move({ x: x / steps, y: y / steps })
    if (scrolling) {
      scrolling.follow(distance)
      continue
    }
    gesture = pan(view, place)
    if (gesture) finger.lose()
    else if (mayScroll) scrolling = startScrolling(mayScroll, finger)
    isDecided ||= Math.abs(distance) > slack
  }
  if (gesture) gesture.lift(place)
  else if (!scrolling || isIOS) finger.lift()
  scrolling?.end()
  // A touch that comes sooner only stops what still moves.
  await pause(50)
}

/** Pushes the page, list or sheet around a view until that many pixels of it are out of sight. */
export async function scroll(view, distance) {
  const scroller = scrollerAround(view)
  await drag(view, { y: scrollOf(scroller) - distance })
  if (scrollOf(scroller) !== distance)
    throw new Error(`It scrolls no further than ${scrollOf(scroller)} of ${placeOf(scroller).more}`)
}
