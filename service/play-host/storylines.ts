import { now } from '../clock'
import { numberOf } from '../content/records'
import type { Adventure } from '../content/records'
import { scenarios } from '../content/stories'
import { publish } from '../graphql/live'
import { Table } from '../table'
import { tell } from './storyteller'

export type StepType = 'do' | 'say' | 'story' | 'continue' | 'see'

export interface Step {
  type: StepType
  text: string
  /** Of a "see" step. */
  imageUrl?: string
  imageText?: string
}

export interface Action extends Step {
  /** A number as text; ascending numbers are story order. */
  id: string
  adventureId: string
  createdAt: string
  undoneAt?: string | null
  deletedAt?: string | null
}

/** The steps of each adventure that somebody has looked into since the start. */
const storylines = new Table<{ id: string; actions: Action[] }>('storylines', () => [])

const MOST_ACTIONS = 100_000

const actionId = (adventure: Adventure, position: number) =>
  String(Number(numberOf(`actions of ${adventure.id}`)) * MOST_ACTIONS + position)

/** Texts that follow each other without an input between them are paragraphs of one story. */
const isTold = ({ type }: Step) => type === 'story' || type === 'continue'

function asActions(adventure: Adventure, steps: Step[], before: Action[], timeOf: (index: number) => string) {
  return steps.map((step, index): Action => {
    const previous = steps[index - 1] ?? before.at(-1)
    return {
      ...step,
      text: isTold(step) && previous && isTold(previous) ? `\n\n${step.text}` : step.text,
      id: actionId(adventure, before.length + index),
      adventureId: adventure.id,
      createdAt: timeOf(index),
    }
  })
}

/** Minutes from one step to the next. */
const PACE = 2

function played(adventure: Adventure) {
  const steps = tell(adventure, scenarios.get(adventure.scenarioId))
  const end = Date.parse(adventure.editedAt)
  return asActions(adventure, steps, [], (index) =>
    new Date(end - (steps.length - 1 - index) * PACE * 60_000).toISOString(),
  )
}

/** All that happened, oldest first, undone steps too. */
export function actionsOf(adventure: Adventure) {
  const known = storylines.get(adventure.id)
  if (known) return known.actions
  const actions = adventure.chapters === undefined ? [] : played(adventure)
  return storylines.add({ id: adventure.id, actions }).actions
}

export const isVisible = ({ undoneAt, deletedAt }: Action) => !undoneAt && !deletedAt

/** What can be read, oldest first. */
export const storyOf = (adventure: Adventure) => actionsOf(adventure).filter(isVisible)

function changed(adventure: Adventure, actions: Action[]) {
  adventure.actionCount = storyOf(adventure).length
  adventure.editedAt = now()
  publish('actions', adventure.id, actions)
  return actions
}

/** Goes on with the story, for everybody who plays it. */
export function addActions(adventure: Adventure, steps: Step[]) {
  const actions = actionsOf(adventure)
  const next = asActions(adventure, steps, actions, now)
  actions.push(...next)
  return changed(adventure, next)
}

/** Edits, undoes or brings back steps. */
export function changeActions(adventure: Adventure, ids: string[], fields: Partial<Step & Action>) {
  const actions = actionsOf(adventure).filter(({ id }) => ids.includes(id))
  for (const action of actions) Object.assign(action, fields)
  return changed(adventure, actions)
}

/** Gives a copy of an adventure its own copy of what can be read in the first. */
export function copyStory(from: Adventure, to: Adventure) {
  const actions = storyOf(from).map((action, index) => ({
    ...action,
    id: actionId(to, index),
    adventureId: to.id,
  }))
  storylines.add({ id: to.id, actions })
}
