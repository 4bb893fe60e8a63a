// The line that somebody types in, and what the systems do to show it. An iPhone's field scrolls only what stands in it, while
// Android also asks whatever scrolls around it.
import { isSideways, placeOf, scrollOf } from '../page/places.mjs'
import { scrollTo, slideTo } from '../page/scrolling.mjs'
import { measureText, shownLines } from '../page/texts.mjs'
import { isIOS } from '../thisPhone.mjs'
import { isTypedIn } from '../views/fields.mjs'
import { isLongField, isScroller } from '../views/kinds.mjs'
import { above } from '../views/screen.mjs'

const edgesOf = ({ top, height }) => ({ top, bottom: top + height })

/** Who has typed is at the text's end, who has only touched the field in the first line that shows. */
function lineOf(field, { top, scale, head, space, room } = placeOf(field)) {
  const { height } = measureText(field, room)
  const text = Math.min(height, space)
  const line = Math.min(shownLines(field, room).at(-1).height, space)
  const start = head + (isLongField(field) ? 0 : (space - text) / 2)
  return edgesOf({ top: top + scale * (start + (isTypedIn(field) ? text - line : 0)), height: scale * line })
}

const scrollersAround = (view) => above(view).filter((each) => isScroller(each) && !isSideways(each))

/** Until all of it shows, or as much as there is room for (ScrollView.java). */
function wayTo({ top, bottom }, frame) {
  const isTooHigh = bottom - top > frame.bottom - frame.top
  if (bottom > frame.bottom && top > frame.top) return isTooHigh ? top - frame.top : bottom - frame.bottom
  if (top < frame.top && bottom < frame.bottom) return isTooHigh ? bottom - frame.bottom : top - frame.top
  return 0
}

function reveal(edges, scroller, go) {
  const way = wayTo(edges, edgesOf(placeOf(scroller)))
  if (way !== 0 && scroller.props.scrollsChildToFocus !== false) go(scroller, scrollOf(scroller) + way)
}

/** At each letter Android asks for the line, as far as the field was high before. */
export function showLine(field, placeBefore) {
  if (isIOS) return
  for (const scroller of scrollersAround(field)) reveal(lineOf(field, placeBefore), scroller, slideTo)
}

/** Once it has the focus. */
export function showField(field) {
  if (isIOS) return
  for (const scroller of scrollersAround(field)) reveal(edgesOf(placeOf(field)), scroller, scrollTo)
}

/** What has the focus stays in sight when the scroll view gives way to the keyboard. */
export function keepInSight(field, scroller, heightBefore) {
  if (isIOS || !scrollersAround(field).some(({ tag }) => tag === scroller.tag)) return
  const [edges, { top }] = [edgesOf(placeOf(field)), placeOf(scroller)]
  if (edges.bottom >= top && edges.top <= top + heightBefore) reveal(edges, scroller, slideTo)
}

/** Whether a part of it is out of sight, or lies below that height of the window. */
export function isLineHidden(field, end) {
  const line = lineOf(field)
  // Letters leave a little of their line free.
  const slack = (line.bottom - line.top) / 4
  const frames = [{ top: 0, bottom: end }, ...scrollersAround(field).map((each) => edgesOf(placeOf(each)))]
  return frames.some(({ top, bottom }) => line.top + slack < top || line.bottom - slack > bottom)
}
