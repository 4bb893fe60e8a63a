// What stands in fields. They keep by themselves what somebody types, until the app writes something else there.
import { isField } from './kinds.mjs'
import { onCommand, views } from './screen.mjs'

/** By the fields' tags: the text, what the app had written there before, and how often somebody has typed. */
const typed = new Map()
let writes = 0
export const writesSoFar = () => writes

export const eventCountOf = ({ tag }) => typed.get(tag)?.eventCount ?? 0
export const isTypedIn = (field) => eventCountOf(field) > 0

function write({ tag }, text, eventCount) {
  const { props } = views().find((each) => each.tag === tag)
  typed.set(tag, { text, before: props.text, eventCount })
  writes += 1
}
export const typeIn = (field, text) => write(field, text, eventCountOf(field) + 1)

export function textIn({ tag, props }) {
  const own = typed.get(tag)
  return (own && own.before === props.text ? own.text : props.text) ?? ''
}

onCommand(isField, {
  /** The app's word doesn't count if it hasn't heard of the last one typed. */
  setTextAndSelection(field, eventCount, text) {
    if (text !== null && eventCount >= eventCountOf(field)) write(field, text, eventCountOf(field))
  },
})
