import { equal } from '@wry/equality'

import type { Line } from './line'
import { happen, rest } from './time'
import type { Wish, Wishes } from './wishes'

type Facts = Record<string, unknown>

interface Device {
  line: Line
  wishes: Wishes
  /** Everything on the screen: its name, the record that it shows, and what of that. */
  shown: () => (readonly [page: string, record: string, facts: Facts])[]
  /** What the service has of a record, unless that is gone. */
  held: (record: string) => Facts | undefined
  /** Two devices wrote at once into what is sent whole. */
  isExcused?: (wish: Wish) => boolean
  /** Leaves the fields that are sent when they are left. */
  leaveFields?: () => void
  /** Shows these records, and nothing else. */
  open: (records: readonly string[]) => void
}

const sorted = (value: unknown) => (Array.isArray(value) ? [...value].sort() : value)
const areSame = (one: unknown, other: unknown) => equal(sorted(one), sorted(other))

/**
 * Once all has come to rest, the service has every last word and choice, or its person was told and still sees the word;
 * the screen shows what the service has; and nothing is sent for ever. Tells where that isn't so.
 */
export async function judge({ line, wishes, shown, held, isExcused, leaveFields, open }: Device) {
  const problems: string[] = []
  const settle = async (when: string) => (await rest()) || problems.push(`no rest: ${when}`)
  const heldOf = ({ record, field }: Wish) => held(record)?.[field]
  const isHeld = (wish: Wish) => areSame(heldOf(wish), wish.value) || isExcused?.(wish)

  /** What was new, and refused, is still there to be changed. Its person knows. */
  const isRefused = (record: string) =>
    !held(record) &&
    !wishes.at(record, 'itself') &&
    wishes.all().some((wish) => wish.record === record && wishes.isToldOf(wish))

  /** Of lists, the screen shows what is held. `expect` gives undefined for what doesn't matter. */
  function compareScreen(when: string, expect: (wish: Wish) => unknown) {
    for (const [page, record, facts] of shown()) {
      for (const [field, fact] of Object.entries(facts)) {
        const value = Array.isArray(fact) ? fact.filter((one) => !isRefused(one)) : fact
        const wish = alive().find((one) => one.record === record && one.field === field)
        const expected = Array.isArray(value) ? held(record)?.[field] : wish && expect(wish)
        if (expected === undefined || areSame(value, expected)) continue
        problems.push(`wrong on the screen ${when}: ${page} shows ${field} "${value}", not "${expected}"`)
      }
    }
  }

  await happen(() => {
    line.clear()
    leaveFields?.()
  })
  await settle('after the plan')
  /** Some change as people are asked about them. */
  const alive = () => wishes.all().filter(({ record }) => held(record))
  for (const wish of alive()) {
    if (wish.kind === 'word from elsewhere' || isHeld(wish) || wishes.isToldOf(wish)) continue
    problems.push(`untold: ${wish.record} has ${wish.field} "${heldOf(wish)}", not "${wish.value}"`)
  }
  compareScreen('at rest', ({ kind, value }) => (kind === 'word' ? value : undefined))

  const records = [...new Set(alive().map(({ record }) => record))]
  for (const some of [[], records, []]) {
    await happen(() => open(some))
    await settle('opening and closing')
  }
  for (const wish of alive()) {
    if (wish.kind === 'choice' || isHeld(wish)) continue
    problems.push(
      `lost: ${wish.record} has ${wish.field} "${heldOf(wish)}", not the ${wish.kind} "${wish.value}"`,
    )
  }

  await happen(() => open(records))
  await settle('with all open')
  compareScreen('after all', heldOf)
  return problems
}
