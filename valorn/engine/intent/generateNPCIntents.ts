import { answerText, user, type RunAITask } from '../ai/aiTask'
import { isPartyMember } from '../characters/findCharacter'
import { getNearbyNPCs } from '../npcs/roster'
import { getRelationshipLevel } from '../npcs/relationships'
import { getWeightedRandomElements } from '../picks'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { IntentResults } from '../records/turnResults'
import { getPendingCommand } from '../turn/turnRecords'
import { npcIntentInstructions } from './intentInstructions'
import { createDefaultIntentResult, hasDevCommand, processIntentResponse } from './intentRules'

const maxActingNPCs = 10

/** What the NPCs around the party do this turn. Never fails. */
export async function generateNPCIntents(gameState: GameState, runAITask: RunAITask): Promise<IntentResults> {
  const { devLogging, devModels } = gameState.gameSettings
  if (hasDevCommand(gameState)) return createDefaultIntentResult()
  try {
    const answer = await runAITask({
      task: 'generateNPCIntents',
      instructions: npcIntentInstructions,
      messages: [
        user(
          `Here is the current state of the game in JSON:\n${JSON.stringify(getRelevantState(gameState), null, 2)}`,
        ),
        user('JSON Result:'),
        user(
          ['Past Story Summary:', ...gameState.summaries.slice(-6).map(({ summary }) => summary)].join('\n'),
        ),
        user(['Recent Story:', ...gameState.messages.slice(-2)].join('\n')),
      ],
      devMode: devModels,
    })
    if (devLogging) console.log('NPC intents response', answer)
    return processIntentResponse(answerText(answer))
  } catch (error) {
    if (devLogging) console.error('Error in generateNPCIntents:', error)
    return createDefaultIntentResult()
  }
}

function getRelevantState(gameState: GameState) {
  const { partyState, players } = gameState
  return {
    currentLocation: partyState.currentLocation,
    playerParty: partyState.partyMembers,
    players: Object.entries(players).map(([key, player]) => ({
      name: player.characterName,
      class: player.class.name,
      statuses: player.statusEffects,
      action: getPendingCommand(gameState, key)?.input,
    })),
    actingNPCs: getNPCSelection(gameState).map(formatNPCData),
  }
}

/** Of a crowd the companions most likely act, then those whom the party knows. */
function getNPCSelection(gameState: GameState) {
  const candidates = Object.values(getNearbyNPCs(gameState)).filter(({ status }) => status !== 'dead')
  return getWeightedRandomElements(candidates, maxActingNPCs, ({ name, detailType }) => {
    if (isPartyMember(gameState, name)) return 5
    return detailType === 'detailed' ? 2.5 : 1
  })
}

function formatNPCData(npc: NPC) {
  const isKnown = npc.detailType === 'detailed'
  return {
    name: npc.name,
    currentHP: `${npc.hpCurrent}/${npc.hpMax}`,
    status: npc.status || undefined,
    basicInfo: isKnown ? npc.basicInfo : undefined,
    personality: isKnown ? npc.personality : undefined,
    abilities: isKnown ? npc.abilities : undefined,
    canAct: npc.hpCurrent > 0,
    relationshipToPlayer: npc.relationship ? getRelationshipLevel(npc.relationship) : undefined,
  }
}
