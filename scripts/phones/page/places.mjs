// Where the views are in the window, also once something was scrolled or moved.
import { propsOf, resizesSoFar } from '../interface/thread.mjs'
import { writesSoFar } from '../views/fields.mjs'
import { isScroller } from '../views/kinds.mjs'
import { changesSoFar, roots } from '../views/screen.mjs'
import { layOut } from './yoga.mjs'

let places = new Map()
let laidOutAt

/**
 * The interface's thread gives things other sizes, too, such as a dialog while the keyboard opens, and so does what somebody types.
 */
export const sizesSoFar = () => changesSoFar() + resizesSoFar() + writesSoFar()

/** Everything as it was laid out, each in the one around it. Only done anew for somebody who asks. */
export function allLaidOut() {
  if (laidOutAt !== sizesSoFar()) {
    laidOutAt = sizesSoFar()
    places = layOut(roots())
  }
  return places
}
export const laidOut = ({ tag }) => allLaidOut().get(tag)

/** What a view lies in on the screen. */
export const holderOf = (view) => laidOut(view)?.around.view

/** React Native lines up what a scroll view pushes sideways. */
export const isSideways = ({ children }) => children.at(-1)?.props.flexDirection === 'row'

const scrolled = new Map()
/** How far a view's content is pushed, up or sideways. */
export const scrollOf = ({ tag }) => scrolled.get(tag) ?? 0
export const pushTo = ({ tag }, distance) => void scrolled.set(tag, distance)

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
export const pushIn = (view) => (isSideways(view) ? { x: scrollOf(view), y: 0 } : { x: 0, y: scrollOf(view) })

const nowhere = { left: 0, top: 0, width: 0, height: 0, scale: 1, more: 0 }

/**
 * In the window. `more` is what a scroll view holds beyond its height, or beyond its width if it pushes that sideways. A text has
 * `room` between the sides, and `space` from `head` on.
 */
export function placeOf(view) {
  const place = laidOut(view)
  // What has gone is nowhere.
  if (!place) return nowhere
  const around = place.around ? placeOf(place.around.view) : nowhere
  const move = moveOf(view, place)
  const scale = around.scale * move.scale
  const pushed = place.around ? pushIn(place.around.view) : { x: 0, y: 0 }
  const content = isScroller(view) ? laidOut(view.children.at(-1)) : place
  const size = isSideways(view) ? 'width' : 'height'
  return {
    left: around.left + around.scale * (place.x - pushed.x + move.x + (place.width * (1 - move.scale)) / 2),
    top: around.top + around.scale * (place.y - pushed.y + move.y + (place.height * (1 - move.scale)) / 2),
    width: place.width * scale,
    height: place.height * scale,
    scale,
    ...{ room: place.room, head: place.head, space: place.space },
    more: Math.max(0, content[size] - place[size]),
  }
}
