import { frame } from '../device.mjs'
import { faces } from './fonts.mjs'
import { layers } from './layers.mjs'
import { isField, shownLines } from './texts.mjs'
import { smallButtons } from './unreadable.mjs'

/** What html.mjs needs to draw the page elsewhere. */
export const pictureOf = () => ({
  frame,
  doubts: smallButtons(),
  faces: faces(),
  layers: layers().map(({ view, props, place, clip, opacity }) => ({
    ...{ isField: isField(view), props, place, clip, opacity },
    lines: shownLines(view, place.room),
  })),
})
