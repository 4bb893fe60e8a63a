import type { Scenario } from '../../story-record/editFields'

/** One choice of a multiple-choice scenario, and a scenario of its own. */
export type ScenarioOption = NonNullable<Scenario['options']>[number]

/** The root, or one of its options. */
export type Node = Pick<ScenarioOption, 'id' | 'shortId' | 'title' | 'prompt'>

/** What a player chooses from at `node`, in order. `options` is the whole tree. */
export const childrenOf = ({ id }: Pick<Node, 'id'>, options: Scenario['options']) =>
  (options ?? [])
    .filter(({ parentScenarioId, deletedAt }) => parentScenarioId === id && !deletedAt)
    .sort((a, b) => Number(a.id) - Number(b.id))

/** The options on the way through the tree, up to the first that has gone meanwhile. */
export function optionsAlong(path: readonly string[], root: Scenario) {
  const way: ScenarioOption[] = []
  for (const id of path) {
    const next = childrenOf(way.at(-1) ?? root, root.options).find((option) => option.id === id)
    if (!next) break
    way.push(next)
  }
  return way
}

export type Deletion = 'one' | 'both' | undefined

/** What may be deleted at `node`, so that nobody is left with a single choice or loses more than they see. */
export function deletionAt(node: Pick<Node, 'id'>, root: Scenario): Deletion {
  const choices = childrenOf(node, root.options)
  if (choices.length > 2) return 'one'
  const areLeaves = choices.every((choice) => childrenOf(choice, root.options).length === 0)
  return choices.length === 2 && areLeaves && node.id !== root.id ? 'both' : undefined
}
