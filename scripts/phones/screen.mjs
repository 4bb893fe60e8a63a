// What React Native draws on: a tree of views, which is looked at here.
import { callable } from './callable.mjs'
import { tellInterface } from './interface/reanimated.mjs'
import { standIn } from './standIn.mjs'

const surfaces = new Map()
/** The one that shows the app. React Native's numbers for them end with 1. */
let surface = 1
let tellApp
let changes = 0
let tellReadable

/** A node of its own for each change, as the system has it. Worklets take any object that claims every key for its own. */
const node = (facts) => new Proxy(facts, { has: () => true })
const changed = (old, props, children = []) =>
  node({ ...old, props: { ...old.props, ...props }, children: [...children] })

export const fabric = standIn({
  createNode: (tag, view, _, props, handle) => node({ tag, view, props: props ?? {}, handle, children: [] }),
  cloneNode: (old) => changed(old, {}, old.children),
  cloneNodeWithNewProps: (old, props) => changed(old, props, old.children),
  cloneNodeWithNewChildren: (old) => changed(old, {}),
  cloneNodeWithNewChildrenAndProps: (old, props) => changed(old, props),
  createChildSet: () => [],
  appendChild: (parent, child) => void parent.children.push(child),
  appendChildToSet: (set, child) => void set.push(child),
  completeRoot(surface, children) {
    surfaces.set(surface, children)
    changes += 1
    if (tellReadable && texts().length > 0) {
      tellReadable()
      tellReadable = undefined
    }
  },
  registerEventHandler: (handler) => (tellApp = handler),
  dispatchCommand: (view, command, values) => commands.get(view.view)?.[command]?.(view, ...values),
  unstable_DefaultEventPriority: 16,
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_IdleEventPriority: 536870912,
  unstable_getCurrentEventPriority: () => 16,
})

export function show() {
  surface += 10
  callable.AppRegistry().runApplication('main', { rootTag: surface, fabric: true, initialProps: {} })
}
export const takeDown = () => globalThis.RN$stopSurface(surface)

/** Both threads hear of what happens to a view. */
export function tell({ tag, handle }, event, facts) {
  tellInterface(tag, event, facts)
  tellApp(handle, event, { target: tag, ...facts })
}

const commands = new Map()
/** What the app can tell this kind of view to do. */
export const onCommand = (kind, answers) => void commands.set(kind, answers)

/** Calls back at the first text. */
export const whenReadable = (tell) => void (tellReadable = tell)

export const changesSoFar = () => changes

function* within(nodes) {
  for (const each of nodes) {
    yield each
    yield* within(each.children)
  }
}
export const roots = () => [...surfaces.values()].flat()
export const views = () => [...within(roots())]

const watchers = []
/** Shows each view once, soon after it has come to the screen. */
export const onSight = (watch) => void watchers.push(watch)

const seen = new WeakSet()
setInterval(() => {
  for (const view of views()) {
    if (!view.handle || seen.has(view.handle)) continue
    seen.add(view.handle)
    for (const watch of watchers) watch(view)
  }
}, 50)

/** What was drawn elsewhere in React's tree, such as a sheet, lies in nothing of that on the screen. */
export const isDetached = ({ view }) => view === 'PortalView'

/** Whatever a view lies in, the outermost first. */
export function above({ tag }) {
  const seek = (nodes, path) => {
    for (const each of nodes) {
      if (each.tag === tag) return path
      const found = seek(each.children, isDetached(each) ? [] : [...path, each])
      if (found) return found
    }
  }
  return seek(roots(), []) ?? []
}

export const textOf = (each) =>
  each.view === 'RCTRawText' ? each.props.text : each.children.map(textOf).join('')

export const texts = () =>
  views()
    .filter(({ view }) => view === 'RCTText')
    .map(textOf)
export const hasWebView = () => views().some(({ view }) => view === 'RNCWebView')

/** The view that people know by this name: by its label, its hint or its text. The last one lies on top. */
export const find = (name, state = {}) =>
  views().findLast((each) => {
    const { accessibilityLabel, placeholder, accessibilityState } = each.props
    const isCalled = [accessibilityLabel, each.props['aria-label'], placeholder].includes(name)
    const isSo = Object.entries(state).every(([key, value]) => accessibilityState?.[key] === value)
    return isSo && (isCalled || (each.view === 'RCTText' && textOf(each) === name))
  })
