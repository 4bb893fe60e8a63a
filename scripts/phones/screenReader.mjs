// Presses as TalkBack and VoiceOver do: whatever they stop at, wherever it lies.
import { speechOf, tell, views } from './screen.mjs'
import { system } from './start.mjs'

const isStop = ({ view, props }) => view !== 'RCTText' && (props.accessible || props.focusable)

/** The view that is stopped at under this name. The last one lies on top. */
export const findStop = (name) => views().findLast((each) => isStop(each) && speechOf(each).includes(name))

export function pressByReader(stop) {
  // Android clicks what it has stopped at. iOS asks that first, and otherwise touches its middle.
  if (system === 'android') tell(stop, 'topClick', { target: stop.tag })
  else if (stop.props.onAccessibilityTap) tell(stop, 'topAccessibilityTap', { target: stop.tag })
  else throw new Error('It leaves the press to whatever lies in its middle')
}
