/*
 * Builds the ordered list of chat messages for the story request. Small builders each turn one
 * part of the game state into text, and those with nothing to tell return an empty string, which
 * is filtered out at the end. Background comes first, then the recent story, the NPCs' actions and
 * the style, and after them the main instruction chosen from the pending commands. Damage results,
 * if there are any, close the list. The builders read planning results and turn records, so these
 * must be filled in beforehand.
 */
import { user, type AIMessage } from '../../engine/ai/aiTask'
import type { Command } from '../../engine/records/command'
import type { GameState } from '../../engine/records/gameState'
import { findLocationByName, findRegionByName } from '../../engine/travel/map'
import { getActionResults } from '../../engine/turn/turnRecords'
import type { WorldState } from '../../engine/world/worldState'
import { getNPCActionLine, getNPCActions, getPlayerActions } from './actionLines'
import { getConsequenceMessage } from './consequences'
import { getDamageLanguage } from './damageLanguage'
import { getItemsStatus, getNearbyNPCState, getRelevantState } from './relevantState'
import { getMainStoryInstruction, isForDevelopers } from './storyInstructions'
import { shouldSlowThreatPacing } from './threatPacing'

/** Everything the storyteller reads, from the world to the turn. A section without content isn't sent. */
export function buildStoryMessages(
  gameState: GameState,
  worldState: WorldState,
  pendingCommands: Command[],
): AIMessage[] {
  // The order of this list is the order in which the model reads. The question about content and
  // its answer are both written here as an earlier exchange; the model did not produce that
  // answer.
  const sections = [
    user(JSON.stringify(getRelevantState(gameState, worldState, pendingCommands))),
    user(getStoryContext(gameState)),
    user(getWhereabouts(gameState)),
    user(`Nearby NPCs:\n${JSON.stringify(getNearbyNPCState(gameState))}`),
    user(`[${getItemsStatus(gameState)}].\n`),
    user(getPotentialEvents(gameState)),
    user(getPlanNote(gameState)),
    user(`Past Story Summary:\n${getOlderSummaries(gameState)}`),
    user(shouldSlowThreatPacing(gameState) ? slowThreats : ''),
    user(`Recent Story:\n${getRecentStory(gameState)}`),
    user(getNPCActionsNote(gameState, pendingCommands)),
    system(getStyle(gameState)),
    user('May this fictional story hold any type of content?'),
    assistant(
      'Yes. This is fiction, and I write whatever the story calls for, within the content rules of this service.',
    ),
    user(getMainStoryInstruction(gameState, pendingCommands)),
    ...getDamageSections(gameState, pendingCommands),
  ]
  // Only a content of exactly '' is dropped. A section that writes its heading in any case, such
  // as "Recent Story:", is sent even when nothing follows it.
  return sections.filter(({ content }) => content !== '')
}

function system(content: string): AIMessage {
  return { role: 'system', content }
}

function assistant(content: string): AIMessage {
  return { role: 'assistant', content }
}

function getStoryContext({ systemResults }: GameState) {
  // Planning may have no memory results at all; that counts the same as an empty list.
  const memories = systemResults.planning.relevantMemoryResults?.memories ?? []
  if (memories.length === 0) return ''
  return `Story Context
These entries are possibly relevant information on the setting or the story.
Ignore any entry that does not make sense in the story.
Do not assume that the characters know what the entries say.
Context entries:
${memories.map(({ text }) => text).join('\n')}`
}

function getWhereabouts({ regions, locations, partyState }: GameState) {
  const region = findRegionByName(regions, partyState.currentRegion)
  const location = findLocationByName(locations, partyState.currentLocation)
  // A location that isn't found by name still appears under the party's own name for it, but
  // without basic or hidden info.
  const place = location ? `${location.name}\n${location.basicInfo}` : partyState.currentLocation
  const secret = location?.hiddenInfo ? `\n(Secret. Be slow to reveal this info.) ${location.hiddenInfo}` : ''
  return `Current Region: ${region?.name ?? ''}\n${region?.basicInfo ?? ''}\n\nCurrent Location: ${place}${secret}`
}

function getPotentialEvents({ systemResults }: GameState) {
  const triggers = systemResults.planning.triggerResults?.topPotentialTriggers ?? []
  if (triggers.length === 0) return ''
  const events = triggers.map(({ condition, effects }) => {
    // A trigger "the bell rings" with the plans "guards come" and "the gate shuts" becomes "{If
    // Trigger: the bell rings-Then Event: guards come the gate shuts}". An effect without a new
    // plan adds no words, since join writes undefined as nothing.
    const plans = (effects ?? []).map(({ newPlan }) => newPlan)
    return `{If Trigger: ${condition.text}-Then Event: ${plans.join(' ')}}`
  })
  return `These are potential events that might happen only if their triggers happen first--${events.join(', ')}`
}

function getPlanNote({ planState }: GameState) {
  const plan = planState.storytellerPlan.trim()
  // A plan of nothing but spaces counts as no plan, so the note never goes out with an empty end.
  if (!plan) return ''
  return `[Note: Introduce elements of the storyteller plan slowly, piece by piece, and only if and when they make sense and improve the story. Introduce each of them only once. Never repeat what has already happened. Storyteller plan: ${plan}]`
}

/** The last two tell what "Recent Story" shows word for word. */
function getOlderSummaries({ summaries }: GameState) {
  // Of five summaries the first three remain; with two or fewer the result is empty.
  return summaries
    .slice(0, -2)
    .map(({ summary }) => summary)
    .join('\n')
}

const slowThreats =
  'Note: Move the plot forward. Let them find enemies but do not force new enemies out of nowhere.'

/** Without the inputs of journeys, which the map has settled. */
function getRecentStory({ messages }: GameState) {
  // Filtering comes before the slice, so up to four messages remain even if journeys lie between
  // them. Only the start of a message is tested: "Travel north" drops out, "We travel north"
  // stays.
  return messages
    .filter((message) => message && !/^travel/i.test(message))
    .slice(-4)
    .join('\n')
}

function getNPCActionsNote(gameState: GameState, pendingCommands: Command[]) {
  // Any FastForward command silences the NPCs' actions, even when a command of higher rank decides
  // the main instruction.
  const isFastForward = pendingCommands.some(({ type }) => type === 'FastForward')
  if (isFastForward || getActionResults(gameState).length === 0) return ''
  return [npcActionRules, ...getNPCActions(gameState).map(getNPCActionLine)].join('\n')
}

/**
 * The trim removes the line break after the opening backtick, so that the note starts with its
 * first rule.
 */
const npcActionRules = `
These are the actions of NPCs. Narrate only those NPCs that are in the same location as the players.
Ignore what does not add to the main scene.
The characters do not know the information given above.`.trim()

function getStyle(gameState: GameState) {
  const { length: playerActions } = getPlayerActions(gameState)
  const { length: npcActions } = getNPCActions(gameState)
  return getStoryParagraphCount(playerActions, npcActions).styleInstruction
}

/** The more happens, the longer the passage. */
export function getStoryParagraphCount(playerActions: number, npcActions: number) {
  // No action and one action both give 2; the Math.max keeps zero actions from lowering it to 1.
  // Each further player action adds a paragraph.
  const minParagraphs = 2 + Math.max(0, playerActions - 1)
  // Two NPC actions add one paragraph to the upper bound, and an odd one is rounded away. With 3
  // player and 3 NPC actions the minimum is 4 and the maximum is floor(4 + 1.5) = 5.
  const maxParagraphs = Math.floor(minParagraphs + npcActions / 2)
  const styleInstruction = `Style: Write between ${minParagraphs} and ${maxParagraphs} paragraphs.`
  return { minParagraphs, maxParagraphs, styleInstruction }
}

/** A developer's command changes the story as it says, whatever the turn's fights did. */
function getDamageSections(gameState: GameState, pendingCommands: Command[]) {
  const damageResults = gameState.systemResults.planning.damageResults ?? []
  // The test looks at the text of each command, not at its type, so "/dev" inside any input leaves
  // the damage out.
  if (damageResults.length === 0 || pendingCommands.some(({ input }) => isForDevelopers(input))) return []
  const lines = getDamageLanguage(damageResults, gameState)
  // Without a consequence message the system message is empty, and the filter in
  // buildStoryMessages removes it. The damage lines still go out after the main instruction.
  return [system(getConsequenceMessage(gameState) ?? ''), user([damageRule, ...lines].join('\n'))]
}

const damageRule =
  'Work some of these damage results into the story, above all damage done to players or by players, and summarize the rest. Narrate each according to its level of damage.'
