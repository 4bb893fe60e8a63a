import { phoneOf, startPhone } from '../phones/startPhone.mjs'

const middle = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

/** How much of its code a phone runs before there is something to read, and what that takes of this processor's time. */
export async function benchPhone() {
  const phone = { ...phoneOf('android'), kept: [], visit: '/settings' }
  const starts = []
  for (let run = 0; run < 5; run++) starts.push((await startPhone(phone)).start)
  return {
    'modules that a phone runs before its first text': starts[0].modules,
    '  processor time until then': `${Math.round(middle(starts.map(({ milliseconds }) => milliseconds)))} ms`,
  }
}
