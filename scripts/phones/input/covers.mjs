// What lies over a view, so that a finger meets that instead.
import { placeOf } from '../page/places.mjs'
import { isClosedPage, isPortalHost } from '../views/kinds.mjs'
import { within } from '../views/nativeViews.mjs'
import { above, portals, views } from '../views/screen.mjs'

const isAmong = ({ tag }, nodes) => nodes.some((each) => each.tag === tag)

/** All that a view lies in. The last host takes what is open, and is drawn by its own layer, whatever theirs are. */
function pathTo(view, isOpen) {
  if (!isOpen) return above(view)
  const host = views().findLast(isPortalHost)
  return [...above(host), host, ...above(view)]
}

/** Only what fills whatever it stands in. */
const isCover = (view) =>
  !isClosedPage(view) &&
  ['top', 'left', 'right', 'bottom'].every((edge) => view.props[edge] === 0) &&
  view.props.position === 'absolute' &&
  !/none/.test(view.props.pointerEvents ?? '')

/** At that point of the window. */
export function coverOf(view, { x, y }) {
  const isMet = (other) => {
    const { left, top, width, height } = placeOf(other)
    return isCover(other) && x >= left && x <= left + width && y >= top && y <= top + height
  }
  const open = portals()
  const [outermost = view] = above(view)
  const own = open.findIndex(({ children }) => isAmong(outermost, children))
  const path = pathTo(view, own >= 0)
  const lines = [...path, view]
  for (const parent of path) {
    const list = within(parent)
    const indexOf = ({ tag }) => list.findIndex(({ node }) => node.tag === tag)
    // The innermost of those that stand there, since the others are left out.
    const place = lines.map(indexOf).findLast((index) => index >= 0)
    if (place === undefined) continue
    const cover = list
      .slice(place + 1)
      .find(({ node, isReal }) => isReal && !isAmong(node, lines) && isMet(node))
    if (cover) return cover.node
  }
  // What was opened later lies over all of that.
  return open
    .slice(own + 1)
    .flatMap(({ children }) => views(children))
    .find(isMet)
}
