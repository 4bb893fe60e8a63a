import { newChance } from './chance'
import type { Chance } from './chance'
import { happen, rest, wait } from './time'

/** Something that somebody does, or that happens to them: the name of a deed, and what it is given. */
type Act<Deeds> = {
  [Name in keyof Deeds]: Deeds[Name] extends (...given: infer Given) => void
    ? readonly [Name, ...Given]
    : never
}[keyof Deeds]

export type Plan<Deeds> = readonly (Act<Deeds> | readonly ['wait', number])[]

/** Where plans are played. Each begins with a new one. */
export interface Stage<Deeds> {
  deeds: Deeds
  /** Lets all come to rest, and tells what is wrong then: its kind, a colon, and the facts. */
  judge: () => Promise<string[]>
  close: () => void
}

interface Trial<Deeds> {
  /** `note` writes into the log that comes with a failure. */
  begin: (note: (what: string) => void) => Stage<Deeds>
  /** Plans that went wrong once, by what happens in them. */
  known: Record<string, Plan<Deeds>>
  invent: (chance: Chance) => Plan<Deeds>
}

/** What the clock shows. It goes on from plan to plan, since the app remembers when the line last came back. */
let now = Date.now()

/** "1-5000". */
const [first, last] = (process.env.PLANS ?? '1-40').split('-').map(Number)
const seeds = Array.from({ length: last - first + 1 }, (_, place) => first + place)

/**
 * Tests that play plans of what people do while the line is bad: those that went wrong once, and some that chance
 * invents. `PLANS=1-5000` plays more of these. One that fails is told in as few acts as show the fault, which can be
 * kept among the known ones.
 */
export function tryPlans<Deeds extends object>({ begin, known, invent }: Trial<Deeds>) {
  const { random } = Math
  beforeEach(() => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] })
    for (const kind of ['debug', 'warn', 'error'] as const) jest.spyOn(console, kind).mockReturnValue()
  })
  afterEach(() => {
    Math.random = random
    jest.useRealTimers()
  })

  async function play(plan: Plan<Deeds>) {
    jest.setSystemTime(now)
    Math.random = newChance(1).draw
    const log: string[] = []
    const began = Date.now()
    const note = (what: string) => log.push(`${String(Date.now() - began).padStart(7)} ${what}`)

    const { deeds, judge, close } = begin(note)
    for (const [name, ...given] of plan as unknown as readonly [string, ...unknown[]][]) {
      note(`${name} ${given.map((one) => JSON.stringify(one)).join(' ')}`)
      if (name === 'wait') await wait(given[0] as number)
      else await happen(() => (deeds as Record<string, (...given: unknown[]) => void>)[name](...given))
    }
    note('The plan is over.')
    const problems = await judge()
    await happen(close)
    await rest()
    now = Date.now()
    jest.clearAllTimers()
    // Spies remember all their calls.
    jest.clearAllMocks()
    return { problems, log }
  }

  async function shorten(plan: Plan<Deeds>, problem: string) {
    let shortest = plan
    for (let size = plan.length; size >= 1; size = Math.floor(size / 2)) {
      for (let from = 0; from < shortest.length;) {
        const shorter = [...shortest.slice(0, from), ...shortest.slice(from + size)]
        const { problems } = await play(shorter)
        if (problems.some((one) => kindOf(one) === kindOf(problem))) shortest = shorter
        else from += size
      }
    }
    return shortest
  }

  async function expectToHold(plan: Plan<Deeds>, isLong = false) {
    const { problems } = await play(plan)
    if (problems.length === 0) return
    const shortest = isLong ? await shorten(plan, problems[0]) : plan
    const { log, problems: last } = await play(shortest)
    const acts = shortest.map((one) => JSON.stringify(one)).join(',\n')
    throw new Error([...last, '', acts, '', ...log].join('\n'))
  }

  test.each(Object.entries(known))('%s', (_, plan) => expectToHold(plan))
  test.each(seeds)('plan %i', (seed) => expectToHold(invent(newChance(seed)), true), 600_000)
}

/** So that a plan that is shortened goes on showing the same fault. */
const kindOf = (problem: string) => problem.split(':')[0]
