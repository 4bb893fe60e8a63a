import { mayRead } from '../content/rights'
import { adventureAt, scenarioAt } from '../content/stories'
import type { Adventure } from '../content/records'
import type { Person } from '../foundation/people'
import type { Context } from '../graphql/context'
import { refused } from '../graphql/answers'
import { wayTo } from '../options/tree'
import { startAdventure } from '../play-host/play'
import { storyOf } from '../play-host/storylines'
import type { Action, StepType } from '../play-host/storylines'
import { contextOf } from './context'
import { editStep, mayPlay, redoTurn, retryTurn, rewind, takeTurn, undoTurn } from './turns'

const played = (adventure: Adventure, actions: Action[]) => ({
  success: true,
  adventure,
  actions,
  context: contextOf(adventure),
})

interface Turn {
  shortId: string
  type: StepType
  text?: string
}

interface Edit {
  shortId: string
  actionId: string
  text: string
}

/** Changes an adventure for somebody who plays it; `nothing` says why it stayed as it was. */
function change(
  shortId: string,
  person: Person,
  act: (adventure: Adventure) => Action[],
  nothing = 'There is nothing to change',
) {
  const adventure = adventureAt(shortId)
  if (!adventure || !mayPlay(person, adventure)) return refused("You don't play in this adventure")
  const actions = act(adventure)
  return actions.length ? played(adventure, actions) : refused(nothing)
}

const LONGEST_INPUT = 4000

function take({ shortId, type, text = '' }: Turn, person: Person) {
  if (!['do', 'say', 'story', 'continue'].includes(type)) return refused(`There is no way to "${type}"`)
  if (type !== 'continue' && !text.trim()) return refused('Say what happens first')
  if (text.length > LONGEST_INPUT) return refused('That is too long for one turn')
  return change(shortId, person, (adventure) => takeTurn(adventure, person, type, text.trim()))
}

interface Beginning {
  shortId: string
  characterName?: string
  character?: string
}

/** "You are Wren, a retired knight." */
function introduction({ characterName, character }: Beginning) {
  const words = [characterName, character].map((text) => text?.trim().replace(/[.\s]+$/, '')).filter(Boolean)
  return words.length ? `You are ${words.join(', ')}.` : ''
}

function begin(input: Beginning, person: Person) {
  const chosen = scenarioAt(input.shortId)
  if (!chosen || !mayRead(person, chosen)) return refused('There is no such scenario')
  const way = wayTo(chosen)
  const opening = [introduction(input), ...way.slice(0, -1).map(({ prompt }) => prompt)]
    .concat(chosen.prompt || chosen.description)
    .filter(Boolean)
    .join('\n\n')
  const adventure = startAdventure(way[0], person, { opening, plot: chosen })
  adventure.title = way.map(({ title }) => title).join(': ')
  adventure.players[0].characterName = input.characterName?.trim() || undefined
  return played(adventure, storyOf(adventure))
}

interface Given<Input> {
  input: Input
}

export const resolvers = {
  Mutation: {
    startAdventure: (_: unknown, { input }: Given<Beginning>, { person }: Context) => begin(input, person),
    takeTurn: (_: unknown, { input }: Given<Turn>, { person }: Context) => take(input, person),
    retryTurn: (_: unknown, { shortId }: Edit, { person }: Context) =>
      change(shortId, person, retryTurn, 'There is nothing to tell in another way'),
    undoTurn: (_: unknown, { shortId }: Edit, { person }: Context) =>
      change(shortId, person, undoTurn, 'This is where the story begins'),
    redoTurn: (_: unknown, { shortId }: Edit, { person }: Context) =>
      change(shortId, person, redoTurn, 'There is nothing to bring back'),
    editStory: (_: unknown, { input }: Given<Edit>, { person }: Context) =>
      change(input.shortId, person, (adventure) => editStep(adventure, input.actionId, input.text)),
    rewindStory: (_: unknown, { input }: Given<Edit>, { person }: Context) =>
      change(input.shortId, person, (adventure) => rewind(adventure, input.actionId, input.text)),
  },
}
