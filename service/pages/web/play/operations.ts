/*
 * Holds the GraphQL texts of the play page, the types of their answers and the functions that send
 * them. Loading goes straight through `ask` and may give null, while every change goes through
 * `play`, which throws when the service refuses. The field lists are shared pieces of query text,
 * spliced into the larger queries, so an adventure has the same fields whether it was loaded or
 * came back from a change.
 */
import { ask } from '../service'

export type StepType = 'do' | 'say' | 'story' | 'continue'

export interface Action {
  id: string
  /**
   * Steps that are read can also be of type 'see', which `takeTurn` does not accept.
   */
  type: StepType | 'see'
  text: string
  imageUrl: string | null
  imageText: string | null
  undoneAt: string | null
  deletedAt: string | null
}

/**
 * Has to be kept in step with `Action` by hand: `ask` merely asserts the answer's type, so a field
 * missing here would be undefined at run time without a compile error.
 */
const ACTION = 'id type text imageUrl imageText undoneAt deletedAt'

export interface Author {
  profile: { title: string | null } | null
}

interface Story {
  id: string
  shortId: string
  title: string | null
  description: string | null
  image: string | null
  user: Author | null
}

export interface Card {
  id: string
  type: string | null
  title: string | null
  keys: string | null
  value: string | null
}

export interface Adventure extends Story {
  isOwner: boolean
  userJoined: boolean
  memory: string | null
  authorsNote: string | null
  storyCards: Card[] | null
  scenario: { shortId: string; title: string | null } | null
}

const ADVENTURE = `id shortId title description image isOwner userJoined memory authorsNote
  user { profile { title } } storyCards { id type title keys value } scenario { shortId title }`

export interface Scenario extends Story {
  type: 'simple' | 'characterCreator' | 'multipleChoice'
  prompt: string | null
  /** The scenario itself with all that can be reached from it. */
  options: { id: string; parentScenarioId: string | null; shortId: string; title: string | null }[]
}

const PLAY_SCENARIO = `query PlayScenario($shortId: String) {
  scenario(shortId: $shortId) {
    id shortId title description image type prompt user { profile { title } }
    options { id parentScenarioId shortId title }
  }
}`

export const loadScenario = async (shortId: string) =>
  (await ask<{ scenario: Scenario | null }>(PLAY_SCENARIO, { shortId })).scenario

const PLAY_ADVENTURE = `query PlayAdventure($shortId: String, $limit: Int, $offset: Int) {
  adventure(shortId: $shortId) { ${ADVENTURE} actionWindow(limit: $limit, offset: $offset, desc: true) { ${ACTION} } }
}`

/** The adventure with a window of its steps, newest first, `offset` steps before the newest. */
export const loadAdventure = async (shortId: string, limit: number, offset = 0) =>
  (
    await ask<{ adventure: (Adventure & { actionWindow: Action[] }) | null }>(PLAY_ADVENTURE, {
      ...{ shortId, limit, offset },
    })
  ).adventure

export interface Played {
  success: boolean
  message: string | null
  adventure: Adventure | null
  actions: Action[] | null
  /** What the storyteller read for the newest step. */
  context: Record<string, unknown> | null
}

const PLAYED = `{ success message adventure { ${ADVENTURE} } actions { ${ACTION} } context }`

/** Changes the story; a refusal becomes an error with the service's reason. */
async function play(name: string, argument: string, type: string, value: unknown) {
  // For `retryTurn` this gives `mutation Play($shortId: String!) { played: retryTurn(shortId:
  // $shortId) … }`. The alias `played` lets one answer type serve every mutation. Name, argument
  // and type become part of the query text, so they are fixed words from the calls below; what the
  // player wrote travels as a variable.
  const query = `mutation Play($${argument}: ${type}!) { played: ${name}(${argument}: $${argument}) ${PLAYED} }`
  const { played } = await ask<{ played: Played }>(query, { [argument]: value })
  // `ask` has already thrown for GraphQL errors. This catches the answer that arrived in good
  // order but says no.
  if (!played.success) throw new Error(played.message ?? 'The story stayed as it was')
  return played
}

/**
 * An option needs only its `shortId`; the two character fields come from the form of a character
 * creator.
 */
export interface Beginning {
  shortId: string
  characterName?: string
  character?: string
}

interface Edit {
  shortId: string
  actionId: string
  text: string
}

export const startAdventure = (input: Beginning) =>
  play('startAdventure', 'input', 'StartAdventureInput', input)
export const takeTurn = (input: { shortId: string; type: StepType; text?: string }) =>
  play('takeTurn', 'input', 'TurnInput', input)
export const retryTurn = (shortId: string) => play('retryTurn', 'shortId', 'String', shortId)
export const undoTurn = (shortId: string) => play('undoTurn', 'shortId', 'String', shortId)
export const redoTurn = (shortId: string) => play('redoTurn', 'shortId', 'String', shortId)
export const editStory = (input: Edit) => play('editStory', 'input', 'EditStoryInput', input)
export const rewindStory = (input: Edit) => play('rewindStory', 'input', 'EditStoryInput', input)

/**
 * A subscription, so it needs the socket behind `follow` and not `ask`, which posts once and reads
 * one answer.
 */
export const PAGE_ACTIONS = `subscription PageActions($shortId: String) { actions(shortId: $shortId) { ${ACTION} } }`
