import type { RunAITask } from '../../engine/ai/aiTask'
import {
  findCharacterKey,
  findPlayer,
  getShownName,
  isPartyMember,
} from '../../engine/characters/findCharacter'
import { healAllCharacters } from '../../engine/characters/longRest'
import { updateMemoryState } from '../../engine/memory/storyMemory'
import { updateNPCState } from '../../engine/npcs/updateNPCState'
import type { GameState } from '../../engine/records/gameState'
import type {
  ItemUpdateResults,
  LocationUpdateResults,
  MiscUpdateResults,
  NewNPCResults,
  NPCUpdateResults,
  PartyChange,
  PastSummaryResults,
  RecentSummaryResults,
  ResourceUpdateResults,
} from '../../engine/records/stateUpdates'
import type { SendEvent } from '../../engine/turn/phase'
import { getPendingCommands } from '../../engine/turn/turnRecords'
import type { WorldState } from '../../engine/world/worldState'
import { updateStatus } from './downedPlayers'
import { generateLearnedAbility } from './generateLearnedAbility'
import { updateItemState } from './itemUpdates'
import { updateLocationState } from './locationUpdates'
import { updateCharacterResources } from './resourceUpdates'
import { updateActionState } from './updateActionState'
import { updateCharacterState } from './updateCharacterState'

/** What the AI read from the story, one member for each request. */
export interface StateUpdates {
  itemUpdateResults: ItemUpdateResults
  miscUpdateResults: MiscUpdateResults
  recentSummaryResults: RecentSummaryResults
  pastSummaryResults?: PastSummaryResults
  resourceUpdateResults: ResourceUpdateResults
  npcUpdateResults: NPCUpdateResults
  newNPCResults: NewNPCResults
  locationUpdateResults: LocationUpdateResults
}

/** A plan is forgotten after this many turns. */
const planLifetime = 8
const turnsBetweenTips = 5

/** Applies the updates in a fixed order. Each step sees what those before it have done. */
export async function applyStateUpdates(
  gameState: GameState,
  /** The state before the phase, for comparison. */
  received: GameState,
  worldState: WorldState,
  updates: StateUpdates,
  runAITask: RunAITask,
  sendEvent: SendEvent,
): Promise<GameState> {
  applyEntityUpdates(gameState, worldState, updates)
  applyPartyAndPlanUpdates(gameState, updates)
  await applyCharacterUpdates(gameState, worldState, updates, runAITask, sendEvent)
  await applyAbilityUpdates(gameState, worldState, updates, runAITask)
  applyUIUpdates(gameState)
  updateTimeAndDay(gameState, received, updates)
  return checkRepetitiveActions(gameState, received)
}

function applyEntityUpdates(gameState: GameState, worldState: WorldState, updates: StateUpdates) {
  const { itemUpdateResults, locationUpdateResults, npcUpdateResults, newNPCResults } = updates
  updateItemState(gameState, worldState, itemUpdateResults)
  updateLocationState(gameState, worldState, locationUpdateResults)
  return updateNPCState(gameState, worldState, npcUpdateResults, newNPCResults, locationUpdateResults)
}

function applyPartyAndPlanUpdates(gameState: GameState, { npcUpdateResults }: StateUpdates) {
  for (const change of npcUpdateResults.modelResult.partyChanges) changeParty(gameState, change)

  const { planState, engineState } = gameState
  if (engineState.ticks - planState.lastPlanTick > planLifetime) {
    planState.previousPlan = planState.storytellerPlan
    planState.storytellerPlan = ''
  }
  return gameState
}

/** Players stay in the party whatever the story says. */
function changeParty(gameState: GameState, { characterName, changeType }: PartyChange) {
  const { partyState, uiState } = gameState
  const key = findCharacterKey(gameState, characterName)
  const isMember = isPartyMember(gameState, characterName)
  const shownName = getShownName(gameState, characterName)
  if (changeType === 'add' && key !== undefined && !isMember) {
    partyState.partyMembers.push(key)
    uiState.gameMessage += `\n\n${shownName} has joined the party.`
  }
  if (changeType === 'remove' && isMember && !findPlayer(gameState, characterName)) {
    partyState.partyMembers = partyState.partyMembers.filter(
      (member) => member !== characterName && (!key || findCharacterKey(gameState, member) !== key),
    )
    uiState.gameMessage += `\n\n${shownName} has left the party.`
  }
}

async function applyCharacterUpdates(
  gameState: GameState,
  worldState: WorldState,
  updates: StateUpdates,
  runAITask: RunAITask,
  sendEvent: SendEvent,
) {
  const { miscUpdateResults, resourceUpdateResults, recentSummaryResults, pastSummaryResults } = updates
  const { longRest, majorEvent } = miscUpdateResults.modelResult
  updateCharacterResources(gameState, worldState, miscUpdateResults, resourceUpdateResults)
  updateCharacterState(gameState, worldState, miscUpdateResults, sendEvent)
  updateScene(gameState, miscUpdateResults)
  if (longRest) healAllCharacters(gameState, worldState)
  updateMemoryState(
    gameState,
    worldState,
    recentSummaryResults,
    pastSummaryResults,
    sendEvent,
    miscUpdateResults,
  )
  await updateStatus(gameState, resourceUpdateResults, runAITask)
  updateActionState(gameState, worldState)
  if (majorEvent?.type && majorEvent.description) gameState.pastUpdates.majorEvents.push(majorEvent)
  return gameState
}

/** What the AI left out stays as it is. */
function updateScene({ pastUpdates, partyState }: GameState, { modelResult }: MiscUpdateResults) {
  const { threatLevel, currentScene, musicMood, currentMode, timeOfDay, restrainedPlayers } = modelResult
  pastUpdates.threatLevels.push(threatLevel ?? '')
  if (currentScene) pastUpdates.scenes.push(currentScene)
  partyState.musicMood = musicMood ?? partyState.musicMood
  partyState.currentMode = currentMode ?? partyState.currentMode
  partyState.timeOfDay = timeOfDay ?? partyState.timeOfDay
  partyState.restrainedPlayers = restrainedPlayers ?? partyState.restrainedPlayers
}

/** Tells the players at once what they learned. The perk follows when the AI has written it. */
async function applyAbilityUpdates(
  gameState: GameState,
  worldState: WorldState,
  { miscUpdateResults }: StateUpdates,
  runAITask: RunAITask,
) {
  const { learnedAbilities = [] } = miscUpdateResults.modelResult
  const perks = learnedAbilities.map(async (ability) => {
    const player = findPlayer(gameState, ability.characterName)?.player
    if (!player) return
    gameState.uiState.gameMessage += `\n\n${player.characterName} is ready to learn a new ability: ${ability.abilityName}\n${ability.description}\n\nUnlock it in the character menu with a perk point.`
    gameState.pastUpdates.learnedAbilities.push(ability)
    return { player, results: await generateLearnedAbility(gameState, worldState, runAITask, ability) }
  })
  for (const perk of await Promise.all(perks)) {
    if (perk?.results) perk.player.availableCustomPerks.push(perk.results.newPerk)
  }
  return gameState
}

function applyUIUpdates(gameState: GameState) {
  const { engineState, uiState } = gameState
  const [tip, ...others] = uiState.remainingTips
  if (tip === undefined || engineState.ticks % turnsBetweenTips !== 0) return gameState
  if (uiState.gameMessage.includes('Tip')) return gameState
  uiState.gameMessage += `\n\nTip: ${tip}`
  uiState.remainingTips = others
  return gameState
}

const late = ['afternoon', 'evening', 'night', 'midnight']
const early = ['dawn', 'morning', 'noon']

/** Without a number of days from the AI, a morning after an evening is the next day. */
function updateTimeAndDay(gameState: GameState, received: GameState, { miscUpdateResults }: StateUpdates) {
  const { partyState } = gameState
  const { daysPassed = 0, timeOfDay = partyState.timeOfDay } = miscUpdateResults.modelResult
  const isNextDay = late.includes(received.partyState.timeOfDay) && early.includes(timeOfDay)
  partyState.day = (partyState.day ?? 0) + (daysPassed > 0 ? daysPassed : Number(isNextDay))
  partyState.timeOfDay = timeOfDay
  return gameState
}

function checkRepetitiveActions(gameState: GameState, received: GameState) {
  const { uiState } = gameState
  if (checkForRepetitiveAction(received) && !uiState.gameMessage.includes('Repetitive actions')) {
    uiState.gameMessage +=
      '\n\nTip: Repetitive actions will lead to repetitive results, try changing up your actions to move the story forward.\n\n'
  }
  return gameState
}

/** Whether somebody does the same as in one of the last three turns. */
function checkForRepetitiveAction(gameState: GameState) {
  // The last two messages are this turn's own.
  const before = gameState.messages.slice(-8, -2).map((message) => message.trim())
  return getPendingCommands(gameState).some(
    ({ type, input }) => type === 'Action' && input !== '' && before.includes(input.trim()),
  )
}
