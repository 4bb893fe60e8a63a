// What TalkBack and VoiceOver find on the screen, and press.
import { movedProps } from './interface/thread.mjs'
import { isDetached, roots, tell, textOf } from './screen.mjs'
import { system } from './start.mjs'

const isIOS = system === 'ios'

function isHidden(view) {
  const { display, accessibilityElementsHidden, importantForAccessibility } = view.props
  if ((movedProps(view).display ?? display) === 'none') return true
  return isIOS ? accessibilityElementsHidden : importantForAccessibility === 'no-hide-descendants'
}

const isStop = ({ view, props }) =>
  /TextInput/.test(view) || (!/Text|Scroll/.test(view) && (props.accessible || (!isIOS && props.focusable)))

/** What is read out for a view: its own name, or else the texts inside it. */
function speechOf(view) {
  const { accessibilityLabel, placeholder, text } = view.props
  const name = accessibilityLabel || placeholder || text
  if (name) return [name]
  if (view.view === 'RCTText') return [textOf(view)]
  return view.children.filter((child) => !isHidden(child)).flatMap(speechOf)
}

/** Whatever they stop at. On an iPhone nothing is found inside of that. */
function* stops(nodes = roots(), isLost = false) {
  for (const each of nodes) {
    const isGone = !isDetached(each) && (isLost || isHidden(each))
    if (!isGone && isStop(each)) yield each
    yield* stops(each.children, isGone || (isIOS && isStop(each)))
  }
}

/** What is said at each stop, from the page's head on. */
export const spoken = () => [...stops()].map((stop) => speechOf(stop).join(', '))

/** How somebody presses that: at a stop of its own, or as an action that another stop offers. The last one lies on top. */
export function pressOf(name) {
  const all = [...stops()]
  const stop = all.findLast((each) => speechOf(each).includes(name))
  if (stop) return () => activate(stop)
  const actionOf = ({ props }) => props.accessibilityActions?.find(({ label }) => label === name)
  const offering = all.findLast(actionOf)
  if (!offering) return undefined
  return () => tell(offering, 'topAccessibilityAction', { actionName: actionOf(offering).name })
}

function activate(stop) {
  // Android clicks what it has stopped at. iOS asks that first, and otherwise touches its middle.
  if (!isIOS) tell(stop, 'topClick', {})
  else if (stop.props.onAccessibilityTap) tell(stop, 'topAccessibilityTap', {})
  else throw new Error('It leaves the press to whatever lies in its middle')
}
