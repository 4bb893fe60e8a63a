import type { Operations } from '../../graphql/operations'
import type { Chance } from './chance'
import type { Fate, Line } from './line'
import type { Plan } from './tryPlans'

type LinePlan = Plan<Line['deeds']>

const ways = [10, 40, 300, 900, 1500, 3000, 6000]
const pauses = [10, 100, 300, 600, 990, 1010, 1100, 2500, 6000]
const fates: readonly Fate[] = [
  'failed',
  'droppedBefore',
  'droppedAfter',
  'swallowedBefore',
  'swallowedAfter',
  'unavailable',
  'timedOut',
  'cutShort',
]

/** A line that is as slow and as bad as chance will have it, for requests of these names. */
export function inventWeather({ draw, pick }: Chance, requests: readonly (keyof Operations)[]) {
  const slowest = pick([1, 3, 5, ways.length])
  const badness = pick([0, 0, 0.2, 0.5])

  const way = () => pick(ways.slice(0, slowest))
  const wait = () => ['wait', pick(pauses)] as const
  function trip() {
    const name = pick(requests)
    // Only a change can be refused.
    const possible = name.startsWith('Get') ? fates : [...fates, 'refused' as const]
    const fate = draw() < badness ? pick(possible) : undefined
    return ['trip', name, { there: way(), back: way(), fate }] as const
  }

  return {
    wait,
    start: [['wait', 300], ...Array.from({ length: 3 * requests.length }, trip)] as LinePlan,
    /** What happens between the deeds of people, each with its weight. */
    events: [
      [6, () => [wait()]],
      [5, () => [trip()]],
      [3 * badness, () => [[pick(['tunnel', 'restart'] as const)], wait(), ['light']]],
    ] as [weight: number, act: () => LinePlan][],
  }
}
