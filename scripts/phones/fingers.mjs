// Fingers on the glass. None lifts off just where it came down: each press moves by a pixel.
import { performance } from 'node:perf_hooks'
import { setTimeout } from 'node:timers'
import { setTimeout as pause } from 'node:timers/promises'

import { pan, tap } from './gestures.mjs'
import { acceptCorrection } from './keyboard.mjs'
import { noteScroll, placeOf, scrollOf } from './places.mjs'
import { above, coverOf, responderTag, tell } from './screen.mjs'
import { system } from './start.mjs'

const isIOS = system === 'ios'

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
  const cover = coverOf(view)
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

const scrollerAround = (view) =>
  above(view).findLast(
    (each) => each.view.endsWith('ScrollView') && !/Horizontal/.test(each.view) && !each.props.horizontal,
  )

/** What the system scrolls under a finger: nothing while a view around the scroll view has the finger by React's word. */
function scrollerUnder(view) {
  const scroller = scrollerAround(view)
  const mayScroll =
    scroller &&
    scroller.props.scrollEnabled !== false &&
    placeOf(scroller).more > 0 &&
    !above(scroller).some((each) => each.tag === responderTag() && (isIOS || !/ScrollView/.test(each.view)))
  return mayScroll ? scroller : undefined
}

/** Android takes the finger from React then, iPhones go on telling it. */
function startScrolling(scroller, finger) {
  const { width, height, more } = placeOf(scroller)
  const start = scrollOf(scroller)
  const at = (y) => ({
    contentOffset: { x: 0, y },
    contentSize: { width, height: height + more },
    layoutMeasurement: { width, height },
    contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
    zoomScale: 1,
    ...(!isIOS && { responderIgnoreScroll: true }),
  })
  tell(scroller, 'topScrollBeginDrag', at(start))
  if (!isIOS) finger.lose()
  let now = start
  return {
    follow(distance) {
      const next = Math.min(more, Math.max(0, start - distance))
      if (next === now) return
      now = next
      noteScroll(scroller, now)
      tell(scroller, 'topScroll', at(now))
    },
    end() {
      tell(scroller, 'topScrollEndDrag', at(now))
      if (!isIOS && !scroller.props.sendMomentumEvents) return
      tell(scroller, 'topMomentumScrollBegin', at(now))
      tell(scroller, 'topMomentumScrollEnd', at(now))
    },
  }
}

/** Goes that far in steps, a pixel in about a millisecond. */
export async function drag(view, { x = 0, y = 0 }) {
  const finger = fingerOn(view)
  const steps = Math.ceil(Math.hypot(x, y) / 16)
  let gesture
  let scrolling
  let isDecided = false
  let place
  for (let step = 1; step <= steps; step++) {
    await pause(16)
    const [translationX, translationY] = [(x * step) / steps, (y * step) / steps]
    place = { translationX, translationY, x: start.x + translationX, y: start.y + translationY }
    if (gesture) {
      gesture.move(place)
      continue
    }
    // The system decides before React has heard of the same move.
    const mayScroll = !isDecided && Math.abs(translationY) > slack && scrollerUnder(view)
    if (!scrolling || isIOS) finger.move({ x: x / steps, y: y / steps })
    if (scrolling) {
      scrolling.follow(translationY)
      continue
    }
    gesture = pan(view, place)
    if (gesture) finger.lose()
    else if (mayScroll) scrolling = startScrolling(mayScroll, finger)
    isDecided ||= Math.abs(translationY) > slack
  }
  if (gesture) gesture.lift(place)
  else if (!scrolling || isIOS) finger.lift()
  scrolling?.end()
}

/** Pushes the page, list or sheet around a view until that many pixels of it are out of sight. */
export async function scroll(view, distance) {
  const scroller = scrollerAround(view)
  await drag(view, { y: scrollOf(scroller) - distance })
  if (scrollOf(scroller) !== distance)
    throw new Error(`It scrolls no further than ${scrollOf(scroller)} of ${placeOf(scroller).more}`)
}
