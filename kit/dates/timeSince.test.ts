/*
 * Checks the wording against a fixed now, so the results do not depend on the clock.
 */
import { timeSince } from './timeSince'

// Months count 30 days and years 365; 3 days 23 hours gives 3 days.
test.each([
  ['2026-03-10T12:00:00Z', 'just now'],
  ['2026-03-10T11:59:01Z', '59 seconds ago'],
  ['2026-03-10T11:59:00Z', '1 minute ago'],
  ['2026-03-10T14:00:00+01:00', 'in 1 hour'],
  ['2026-03-06T13:00:00.000Z', '3 days ago'],
  ['2026-02-08T12:00:00Z', '1 month ago'],
  ['2023-03-11T12:00:00Z', '3 years ago'],
])('%s is %s at noon on 10 March 2026', (moment, words) => {
  expect(timeSince(moment, Date.parse('2026-03-10T12:00:00Z'))).toBe(words)
})
