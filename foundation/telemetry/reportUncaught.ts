import { platform } from '../platform/platform'
import { crashReporter } from './crashReporter'
import { sendErrorEvent } from './sendErrorEvent'

/** A line of a stack that tells a place in the code. Safari and Firefox write "press@entry.js:1:20". */
const place = /^(\s+at .+|\S*@\S+):\d+:\d+\)?$/

/** What kind of failure it is, and where. Its message may hold what somebody typed, or a link that lets somebody in. */
function describe(thrown: unknown) {
  if (!(thrown instanceof Error)) return { message: `Thrown ${typeof thrown}`, stack: [] }
  const { name, code = '', message, stack } = thrown as Error & { code?: string }
  // It begins with the message, which may look like a place.
  const lines = String(stack).replace(message, '').split('\n')
  return { message: `${name} ${code}`.trim(), stack: lines.filter((line) => place.test(line)) }
}

/** Of a line of the crash reporter, what happened: the details behind it tell of people and their stories. */
const event = /^(User event: \w+|Error: qmr[\w.]+)/

/** What was reported since the start. A timer may fail at each turn, and the report itself as well. */
const reported = new Set<string>()
/** One fault may come by many ways. */
const MOST_REPORTS = 20

/** Reports a failure that nobody caught, without anything private. One of another kind has a `code` of its own in `details`. */
export function reportUncaught(thrown: unknown, details: Record<string, unknown> = {}) {
  const { message, stack } = describe(thrown)
  const failure = [message, ...stack].join('\n')
  if (reported.has(failure) || reported.size === MOST_REPORTS) return
  reported.add(failure)
  void sendErrorEvent({
    message,
    extensions: {
      code: 'UNCAUGHT_ERROR',
      stack,
      lastLines: crashReporter.lastLines().flatMap((line) => event.exec(line)?.[0] ?? []),
      ...details,
    },
    path: ['uncaught', platform],
  })
}
