import { platform } from '../platform/platform'
import { crashReporter } from './crashReporter'
import { sendErrorEvent } from './sendErrorEvent'

/** How each line of a stack ends that tells a place in the code. */
const place = /:\d+:\d+\)?$/

/** What the engine itself says of a fault. Any other message may hold what somebody typed. */
const isOfEngine = ({ name }: Error) => /^(Type|Range|Reference)Error$/.test(name)

function describe(thrown: unknown) {
  if (!(thrown instanceof Error)) return { message: `Thrown ${typeof thrown}`, stack: [] }
  const { name, code = '', stack = '' } = thrown as Error & { code?: string }
  return {
    message: isOfEngine(thrown) ? String(thrown) : `${name} ${code}`.trim(),
    stack: stack.split('\n').filter((line) => place.test(line)),
  }
}

/** What was reported since the start. A timer may fail at each turn, and the report itself as well. */
const reported = new Set<string>()

/** Reports a failure that nobody caught, without anything private. */
export function reportUncaught(thrown: unknown) {
  const { message, stack } = describe(thrown)
  const failure = [message, ...stack].join('\n')
  if (reported.has(failure)) return
  reported.add(failure)
  // Of each line only what happened: the details behind it tell of people and their stories.
  const lastLines = crashReporter.lastLines().map((line) => line.split(' - ')[0])
  void sendErrorEvent({
    message,
    extensions: { code: 'UNCAUGHT_ERROR', stack, lastLines },
    path: ['uncaught', platform],
  })
}
