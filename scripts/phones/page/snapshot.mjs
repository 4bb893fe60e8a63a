import { frame } from '../device.mjs'
import { isField } from '../views/kinds.mjs'
import { faces } from './fonts.mjs'
import { layers } from './layers.mjs'
import { pushInField, shownLines } from './texts.mjs'
import { smallButtons } from './unreadable.mjs'

/** What is on the screen right now, for a browser to draw (html.mjs). */
export const takeSnapshot = (keyboardHeight) => ({
  ...{ frame, keyboardHeight },
  doubts: smallButtons(),
  faces: faces(),
  layers: layers().map(({ view, props, place, clip, opacity }) => ({
    ...{ isField: isField(view), props, place, clip, opacity },
    lines: shownLines(view, place.room),
    pushed: pushInField(view, place),
  })),
})
