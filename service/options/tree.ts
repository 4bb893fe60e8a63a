import type { Scenario } from '../content/records'
import { scenarios } from '../content/stories'

/** In the order in which players are asked. */
const byNumber = (a: Scenario, b: Scenario) => Number(a.id) - Number(b.id)

const allChoicesOf = ({ id }: Scenario) =>
  scenarios
    .all()
    .filter(({ parentScenarioId }) => parentScenarioId === id)
    .sort(byNumber)

/** What a scenario or an option lets one choose from. */
export const choicesOf = (scenario: Scenario) => allChoicesOf(scenario).filter(({ deletedAt }) => !deletedAt)

const gather = (scenario: Scenario, choices: typeof choicesOf): Scenario[] => [
  scenario,
  ...choices(scenario).flatMap((choice) => gather(choice, choices)),
]

/** The scenario itself and whatever can be reached from it. */
export const treeOf = (scenario: Scenario) => gather(scenario, choicesOf)

/** The same with what was deleted from it. */
export const wholeTreeOf = (scenario: Scenario) => gather(scenario, allChoicesOf)

/** From the root, through the options that were chosen, to this one. */
export function wayTo(scenario: Scenario): Scenario[] {
  const parent = scenarios.get(scenario.parentScenarioId)
  return parent ? [...wayTo(parent), scenario] : [scenario]
}

/** An option has choices for an opening if, and only if, it has choices: a late save must not say otherwise. */
export function typeOf(scenario: Scenario): Scenario['type'] {
  if (!scenario.parentScenarioId) return scenario.type
  if (choicesOf(scenario).length > 0) return 'multipleChoice'
  return scenario.type === 'multipleChoice' ? 'simple' : scenario.type
}
