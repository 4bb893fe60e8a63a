/*
 * Carries out what a player can do to a story: take, undo, redo or retry a turn, edit a step or
 * rewind. Steps aren't removed but marked: `undoneAt` hides a step that may return, `deletedAt`
 * one that redo no longer offers. Each operation returns the actions it changed or added, and an
 * empty list when there was nothing to do. Hidden continuations still matter, because their texts
 * are handed to `continueStory` along with the visible story.
 */
import type { Character } from '../content/catalogue'
import { plays, owns } from '../content/rights'
import { scenarios } from '../content/stories'
import type { Adventure, StoryCard } from '../content/records'
import type { Person } from '../foundation/people'
import { playing } from '../play-host/play'
import { inputText } from '../play-host/storyteller'
import { actionsOf, addActions, changeActions, isVisible, storyOf } from '../play-host/storylines'
import type { Action, Step, StepType } from '../play-host/storylines'
import { now } from '../clock'
import { toldOf } from '../valorn/storyteller/english'
import { continueStory } from './storyteller/continueStory'

export const mayPlay = (person: Person, adventure: Adventure) =>
  owns(person, adventure) || plays(person, adventure)

/** Cards name people as "Maud (f): the landlady". */
function castIn(cards: StoryCard[]) {
  return cards.flatMap(({ title, value, deletedAt }): Character[] => {
    // "Maud (f): the landlady" gives `f` and "the landlady"; the name comes from the card's title.
    // Cards without this pattern add nobody to the cast.
    const [, gender, description] = /\(([fmn])\): (.*)/.exec(value) ?? []
    return gender && !deletedAt ? [{ name: title, gender: gender as Character['gender'], description }] : []
  })
}

const isInput = ({ type }: Step) => type === 'do' || type === 'say'

/** Steps that the player took back. They can return until the story goes on without them. */
const undoneIn = (adventure: Adventure) =>
  actionsOf(adventure).filter(({ undoneAt, deletedAt }) => undoneAt && !deletedAt)

const idsOf = (actions: Action[]) => actions.map(({ id }) => id)

/** What comes of `story`, told in a way that wasn't tried at this place before. */
function continuationOf(adventure: Adventure, story: Step[]): Step {
  const scenario = scenarios.get(adventure.scenarioId)
  const all = actionsOf(adventure)
  // This index divides the hidden continuations: those after the last visible step were tried at
  // this very place and count as rejected, earlier ones as forgotten. With no visible step it is
  // -1, and all of them are rejected.
  const last = all.findLastIndex(isVisible)
  const gone = (action: Action) => !isVisible(action) && action.type === 'continue'
  return {
    type: 'continue',
    text: continueStory({
      seed: adventure.id,
      genre: adventure.genre,
      cast: castIn(adventure.storyCards.length ? adventure.storyCards : (scenario?.storyCards ?? [])),
      setting: [
        scenario?.title,
        scenario?.description,
        scenario?.prompt,
        adventure.title,
        adventure.description,
      ]
        .filter(Boolean)
        .join('\n'),
      story,
      rejected: all
        .slice(last + 1)
        .filter(gone)
        .map(({ text }) => text),
      forgotten: all
        .slice(0, last + 1)
        .filter(gone)
        .map(({ text }) => text),
    }),
  }
}

function dropUndone(adventure: Adventure) {
  const undone = idsOf(undoneIn(adventure))
  return undone.length ? changeActions(adventure, undone, { deletedAt: now() }) : []
}

/** Where several people play, or a scenario wants it so, players are told of by their characters' names. */
function nameOf(adventure: Adventure, person: Person) {
  const present = adventure.players.filter(({ deletedAt }) => !deletedAt)
  const player = present.find(({ userId }) => userId === person.id)
  // Undefined means that the player is told of as "you", as happens to somebody playing alone
  // without `thirdPerson`.
  return adventure.thirdPerson || present.length > 1 ? player?.characterName : undefined
}

const anybody = { he: 'they', him: 'them', his: 'their' }

/** "Who are you?" is said, whatever button was pressed; and phones begin every text with a capital. */
function inputOf(type: StepType, wording: string, name?: string): Step[] {
  if (type === 'continue') return []
  if (type === 'story') return [{ type, text: wording }]
  // A question mark at the end or quotation marks around the whole text turn a "do" into speech.
  // The marks are stripped because `inputText` puts its own around the words.
  if (type === 'say' || /^["“].*["”]$|\?$/s.test(wording)) {
    const said = inputText('say', wording.replace(/^["“](.*)["”]$/s, '$1'))
    // A function as replacement keeps a `$` in the name from being read as a replacement pattern.
    return [{ type: 'say', text: name ? said.replace('You say', () => `${name} says`) : said }]
  }
  // "Open the door" becomes "open the door", but "I" and "TV" keep their capitals, since no small
  // letter follows the first one.
  const text = wording.replace(/^\p{Lu}(?=\p{Ll})/u, (letter) => letter.toLowerCase())
  return [{ type: 'do', text: name ? `> ${toldOf(name, anybody, text)}.` : inputText('do', text) }]
}

export function takeTurn(adventure: Adventure, person: Person, type: StepType, text: string) {
  // Must come before the new steps are added, or a later redo could bring old steps back into a
  // story that went on without them.
  const dropped = dropUndone(adventure)
  const input = inputOf(type, text, nameOf(adventure, person))
  const continuation = continuationOf(adventure, [...storyOf(adventure), ...input])
  playing(person, adventure)
  return [...dropped, ...addActions(adventure, [...input, continuation])]
}

/** The steps that one turn added: what the player did, and what came of it. The opening is nobody's turn. */
function turnAt(story: Action[], end: number) {
  // For opening, do, continue and `end` 2, `start` is 1 and both later steps are returned. For
  // `end` 0 the result is empty, which protects the opening. `end` must be a valid index.
  const start = story[end].type === 'continue' && end > 1 && isInput(story[end - 1]) ? end - 1 : end
  return start > 0 ? story.slice(start, end + 1) : []
}

export function undoTurn(adventure: Adventure) {
  const story = storyOf(adventure)
  const turn = story.length ? turnAt(story, story.length - 1) : []
  return turn.length ? changeActions(adventure, idsOf(turn), { undoneAt: now() }) : []
}

export function redoTurn(adventure: Adventure) {
  // Undone steps come in story order, so the earliest turn returns first and no gap arises before
  // it.
  const [first, second] = undoneIn(adventure)
  if (!first) return []
  const turn = isInput(first) && second?.type === 'continue' ? [first, second] : [first]
  return changeActions(adventure, idsOf(turn), { undoneAt: null })
}

export function retryTurn(adventure: Adventure) {
  const last = storyOf(adventure).at(-1)
  if (last?.type !== 'continue') return []
  // The old continuation has to be hidden before `continuationOf` runs: only then does it lie
  // behind the last visible step and get passed on as rejected. It is deleted, not undone, so redo
  // can't bring it back beside the new one.
  const dropped = [...dropUndone(adventure), ...changeActions(adventure, [last.id], { deletedAt: now() })]
  return [...dropped, ...addActions(adventure, [continuationOf(adventure, storyOf(adventure))])]
}

export const editStep = (adventure: Adventure, actionId: string, text: string) =>
  changeActions(adventure, [actionId], { text })

/** The steps after this one can be brought back like any undone ones. */
export function rewind(adventure: Adventure, actionId: string, text: string) {
  // Ids are compared as numbers because as strings "10" would come before "9".
  const later = storyOf(adventure).filter(({ id }) => Number(id) > Number(actionId))
  return [
    ...changeActions(adventure, [actionId], { text }),
    ...changeActions(adventure, idsOf(later), { undoneAt: now() }),
  ]
}
