// Lays out what React has drawn as phones do: by Yoga, with the rules that React Native sets there (YogaStylableProps.cpp).
import { dimensions, frame } from '../device.mjs'
import { propsOf } from '../interface/thread.mjs'
import { isElsewhere, isField, isPortalHost, isText } from '../views/kinds.mjs'
import { measureText } from './texts.mjs'

// Yoga would come through Node's `fetch`, which is still getting ready when all that is Node's is taken away (phone.mjs).
delete globalThis.fetch
const { default: Yoga } = await import('yoga-layout')

const config = Yoga.Config.create()
config.setUseWebDefaults(false)
config.setPointScaleFactor(dimensions.scale)
config.setErrata(Yoga.ERRATA_ALL)

const sides = ['Left', 'Top', 'Right', 'Bottom', 'Start', 'End', 'Horizontal', 'Vertical']
const edgeOf = (side) => Yoga[`EDGE_${side.toUpperCase()}`]

/** Other lengths, such as "12px", are dropped on phones. */
const isLength = (value) => typeof value === 'number' || /^-?[\d.]+%?$/.test(value)

const length = (setter) => (yoga, value) => isLength(value) && yoga[setter](value)
const edge = (setter, side) => (yoga, value) =>
  (isLength(value) || (value === 'auto' && setter === 'setMargin')) && yoga[setter](side, value)
const around = (setter, nameOf) => ({
  [nameOf('')]: edge(setter, Yoga.EDGE_ALL),
  ...Object.fromEntries(sides.map((side) => [nameOf(side), edge(setter, edgeOf(side))])),
})
/** `wrap-reverse` is `WRAP_WRAP_REVERSE`. A word that Yoga doesn't know leaves things as they are. */
const word = (setter, kind) => (yoga, value) => {
  const known = Yoga[`${kind}_${value.toUpperCase().replaceAll('-', '_')}`]
  if (known !== undefined) yoga[setter](known)
}

/** What Yoga learns of a view's props. */
const rules = {
  width: length('setWidth'),
  height: length('setHeight'),
  minWidth: length('setMinWidth'),
  minHeight: length('setMinHeight'),
  maxWidth: length('setMaxWidth'),
  maxHeight: length('setMaxHeight'),
  aspectRatio: length('setAspectRatio'),
  flex: length('setFlex'),
  flexGrow: length('setFlexGrow'),
  flexShrink: length('setFlexShrink'),
  flexBasis: length('setFlexBasis'),
  flexDirection: word('setFlexDirection', 'FLEX_DIRECTION'),
  flexWrap: word('setFlexWrap', 'WRAP'),
  alignItems: word('setAlignItems', 'ALIGN'),
  alignSelf: word('setAlignSelf', 'ALIGN'),
  alignContent: word('setAlignContent', 'ALIGN'),
  justifyContent: word('setJustifyContent', 'JUSTIFY'),
  position: word('setPositionType', 'POSITION_TYPE'),
  display: word('setDisplay', 'DISPLAY'),
  overflow: word('setOverflow', 'OVERFLOW'),
  boxSizing: word('setBoxSizing', 'BOX_SIZING'),
  gap: edge('setGap', Yoga.GUTTER_ALL),
  rowGap: edge('setGap', Yoga.GUTTER_ROW),
  columnGap: edge('setGap', Yoga.GUTTER_COLUMN),
  ...around('setMargin', (side) => `margin${side}`),
  ...around('setPadding', (side) => `padding${side}`),
  ...around('setBorder', (side) => `border${side}Width`),
  ...around('setPosition', (side) => (side ? side.toLowerCase() : 'inset')),
}

/** The last one of the name takes what is teleported. */
const hostOf = ({ props }, places) =>
  [...places.values()].findLast(({ view }) => isPortalHost(view) && view.props.name === props.hostName)

const roundUp = (points) => Math.ceil(points * dimensions.scale) / dimensions.scale

/** Yoga says so when there is none. */
const limit = (most) => (Number.isNaN(most) ? Infinity : most)

/** Lays out the whole tree. Answers with a place for each view: what it lies in, its frame there, and the room for its text. */
export function layOut(children) {
  const places = new Map()
  const elsewhere = []

  const build = (view, around) => {
    const yoga = Yoga.Node.create(config)
    for (const [name, value] of Object.entries(propsOf(view))) if (value != null) rules[name]?.(yoga, value)
    const place = { view, around, yoga }
    places.set(view.tag, place)
    if (isText(view) || isField(view)) {
      yoga.setMeasureFunc((mostWidth, _, mostHeight) => {
        const { width, height } = measureText(view, limit(mostWidth))
        return {
          width: Math.min(roundUp(width), limit(mostWidth)),
          height: Math.min(roundUp(height), limit(mostHeight)),
        }
      })
      return place
    }
    for (const child of view.children) {
      const built = build(child, place)
      if (isElsewhere(child)) elsewhere.push(built)
      else yoga.insertChild(built.yoga, yoga.getChildCount())
    }
    return place
  }

  const { width, height } = frame
  const window = build({ tag: 0, view: 'RootView', props: { width, height }, children })
  window.yoga.calculateLayout(width, height)
  for (const place of elsewhere) {
    place.around = hostOf(place.view, places) ?? window
    const { width, height } = place.around.yoga.getComputedLayout()
    place.yoga.setWidth(width)
    place.yoga.setHeight(height)
    place.yoga.calculateLayout(width, height)
  }
  for (const place of places.values()) {
    const { left, top, width, height } = place.yoga.getComputedLayout()
    const taken = (edge) => place.yoga.getComputedPadding(edge) + place.yoga.getComputedBorder(edge)
    const room = width - taken(Yoga.EDGE_LEFT) - taken(Yoga.EDGE_RIGHT)
    const head = taken(Yoga.EDGE_TOP)
    const space = height - head - taken(Yoga.EDGE_BOTTOM)
    Object.assign(place, { x: left, y: top, width, height, room, head, space })
  }
  for (const { yoga } of [window, ...elsewhere]) yoga.freeRecursive()
  return places
}
