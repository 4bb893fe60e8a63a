import { frame } from './device.mjs'
import { faces } from './fonts.mjs'
import { layers } from './layers.mjs'
import { shownLines } from './texts.mjs'

/** What paint.mjs needs to draw the page elsewhere. */
export const pictureOf = () => ({
  frame,
  faces: faces(),
  layers: layers().map(({ view, props, place, clip, opacity }) => ({
    ...{ kind: view.view, props, place, clip, opacity },
    lines: shownLines(view, place.width / place.scale),
  })),
})
