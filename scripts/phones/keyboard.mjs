// Fields, and the keyboard that comes with them. It stays until the app puts it away: no press elsewhere takes the focus from a
// field.
import { setImmediate, setTimeout } from 'node:timers'

import { callable } from './callable.mjs'
import { tellInterfaceOfKeyboard } from './interface/reanimated.mjs'
import { frame } from './places.mjs'
import { onCommand, onSight, tell } from './screen.mjs'
import { system } from './start.mjs'

const isIOS = system === 'ios'
const isField = ({ view }) => /TextInput/.test(view)
const height = 300

function moveKeyboard(state) {
  const isOpen = state === 'open'
  const endCoordinates = {
    screenX: 0,
    screenY: frame.height - (isOpen ? height : 0),
    width: frame.width,
    height: isOpen ? height : 0,
  }
  const announce = (...names) => {
    for (const name of names)
      callable
        .RCTDeviceEventEmitter()
        .emit(`keyboard${name}`, { easing: 'keyboard', duration: 250, endCoordinates })
  }
  const change = isOpen ? 'Show' : 'Hide'
  tellInterfaceOfKeyboard(state, endCoordinates.height)
  // Android only tells when it's done.
  if (isIOS) announce('WillChangeFrame', `Will${change}`)
  setTimeout(() => announce(...(isIOS ? ['DidChangeFrame'] : []), `Did${change}`), 50)
}

let focused
export const isKeyboardOpen = () => focused !== undefined
const eventCounts = new Map()
const factsOf = ({ tag, props }, text = props.text ?? '') => ({ text, eventCount: eventCounts.get(tag) ?? 0 })

function leave(field) {
  const events = isIOS ? ['topEndEditing', 'topBlur'] : ['topBlur', 'topEndEditing']
  for (const event of events) tell(field, event, factsOf(field))
}

function focus(field) {
  if (focused?.tag === field.tag) return
  const before = focused
  focused = field
  if (before) leave(before)
  tell(field, 'topFocus', factsOf(field))
  if (!before) moveKeyboard('open')
}

function blur(field) {
  if (focused?.tag !== field.tag) return
  focused = undefined
  leave(field)
  moveKeyboard('closed')
}

const commands = {
  focus: (field) => void setImmediate(() => focus(field)),
  blur: (field) => void setImmediate(() => blur(field)),
}
for (const kind of ['AndroidTextInput', 'RCTSinglelineTextInputView', 'RCTMultilineTextInputView'])
  onCommand(kind, commands)

onSight((view) => {
  if (isField(view) && view.props.autoFocus) focus(view)
})

function change(field, text) {
  eventCounts.set(field.tag, (eventCounts.get(field.tag) ?? 0) + 1)
  tell(field, 'topChange', factsOf(field, text))
}

/** What an iPhone would rather write. It does so as soon as something else is pressed, and that hears of its press first. */
let offered
export function acceptCorrection() {
  if (offered && isIOS) change(...offered)
  offered = undefined
}

/** Into the field that was pressed, in place of what is there. Answers with what the next press makes of it. */
export function type(field, text, correction = text) {
  focus(field)
  change(field, text)
  offered = correction !== text && [field, correction]
  return isIOS ? correction : text
}
