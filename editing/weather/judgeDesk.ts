import { equal } from '@wry/equality'

import type { createLine } from '../../foundation/testing/weather/line'
import { happen, rest } from '../../foundation/testing/weather/time'
import type { keepWishes, Wish } from '../../foundation/testing/weather/wishes'
import { recordOf } from './Desk'
import type { Pages } from './Desk'
import type { createShelf } from './shelf'

interface Desk {
  shelf: ReturnType<typeof createShelf>
  line: ReturnType<typeof createLine>
  wishes: ReturnType<typeof keepWishes>
  pages: Pages
  show: (editors: readonly string[]) => void
}

/** The editors in which each record is to be seen. */
const editorsOf: Record<string, string[]> = {
  inn: ['inn'],
  door: ['door', 'inn'],
  cellar: ['cellar', 'inn'],
  lamp: ['lamp'],
  maud: ['door/maud', 'door'],
  nina: ['door/nina', 'door'],
  wick: ['lamp/wick', 'lamp'],
  tar: ['lamp/tar', 'lamp'],
}

const isList = (field: string) => field === 'choices' || field === 'cards'
const sorted = (value: unknown) => (Array.isArray(value) ? [...value].sort() : value)

/**
 * Once all has come to rest, the service has every last word, or its person was told and still sees it; the screen shows
 * what the service has; and nothing is sent for ever. Tells where that isn't so.
 */
export async function judgeDesk({ shelf, line, wishes, pages, show }: Desk) {
  const problems: string[] = []
  const settle = async (when: string) => (await rest()) || problems.push(`no rest: ${when}`)
  const heldOf = ({ record, field }: Wish) => shelf.held(record)?.[field]

  function isHeld(wish: Wish) {
    if (equal(heldOf(wish), wish.value)) return true
    // Who sends something whole may take back what they couldn't know of.
    const takenBack = shelf.takenBack.get(wish.value)
    return takenBack !== undefined && !line.wasTold(String(wish.value), takenBack)
  }

  /** Of lists, the screen shows what is held. `expect` gives undefined for what doesn't matter. */
  function compareScreen(when: string, expect: (wish: Wish) => unknown) {
    for (const [page, { shown }] of pages) {
      const record = recordOf(page)
      for (const [field, value] of Object.entries(shown)) {
        const wish = alive.find((one) => one.record === record && one.field === field)
        const expected = isList(field) ? shelf.held(record)?.[field] : wish && expect(wish)
        if (expected === undefined || equal(sorted(value), sorted(expected))) continue
        problems.push(`wrong on the screen ${when}: ${page} shows ${field} "${value}", not "${expected}"`)
      }
    }
  }

  await happen(() => {
    line.clear()
    // The titles of choices are sent when their field is left.
    for (const [page, { finish }] of pages) if (page.startsWith('choice ')) finish?.()
  })
  await settle('after the plan')
  const alive = wishes.all().filter(({ record }) => shelf.held(record))
  for (const wish of alive) {
    if (wish.kind === 'word from elsewhere' || isHeld(wish) || wishes.isToldOf(wish)) continue
    problems.push(`untold: ${wish.record} has ${wish.field} "${heldOf(wish)}", not "${wish.value}"`)
  }
  compareScreen('at rest', ({ kind, value }) => (kind === 'word' ? value : undefined))

  const editors = [...new Set(alive.flatMap(({ record }) => editorsOf[record]))]
  for (const open of [[], editors, []]) {
    await happen(() => show(open))
    await settle('opening and closing the editors')
  }
  for (const wish of alive) {
    if (wish.kind === 'choice' || isHeld(wish)) continue
    problems.push(
      `lost: ${wish.record} has ${wish.field} "${heldOf(wish)}", not the ${wish.kind} "${wish.value}"`,
    )
  }

  await happen(() => show(editors))
  await settle('with the editors open')
  compareScreen('after all', heldOf)
  return problems
}
