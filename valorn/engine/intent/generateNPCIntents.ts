/*
 * Builds the request for what the nearby NPCs do and hands it to askForIntents, which sends it and
 * reads the answer. The state it describes holds the place, the party, the players with their
 * pending input, and a limited draw of living NPCs. Six summaries go along besides the recent
 * story.
 */
import type { RunAITask } from '../ai/aiTask'
import { isPartyMember } from '../characters/findCharacter'
import { getNearbyNPCs } from '../npcs/roster'
import { getRelationshipLevel } from '../npcs/relationships'
import { getWeightedRandomElements } from '../picks'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import { getPendingCommand } from '../turn/turnRecords'
import { askForIntents } from './askForIntents'
import { npcIntentInstructions } from './intentInstructions'

const maxActingNPCs = 10

/** What the NPCs around the party do this turn. */
export function generateNPCIntents(gameState: GameState, runAITask: RunAITask) {
  return askForIntents(gameState, runAITask, {
    task: 'generateNPCIntents',
    instructions: npcIntentInstructions,
    getRelevantState,
    summaryCount: 6,
  })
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
  // Only the status rules an NPC out here. One with 0 hit points that is not marked dead can still
  // be drawn, and is then shown with canAct false.
  const candidates = Object.values(getNearbyNPCs(gameState)).filter(({ status }) => status !== 'dead')
  // The weights are relative: a companion at 5 is twice as likely to be drawn as a detailed NPC at
  // 2.5, and five times as likely as a stranger at 1.
  return getWeightedRandomElements(candidates, maxActingNPCs, ({ name, detailType }) => {
    if (isPartyMember(gameState, name)) return 5
    return detailType === 'detailed' ? 2.5 : 1
  })
}

function formatNPCData(npc: NPC) {
  const isKnown = npc.detailType === 'detailed'
  // Members left undefined vanish when the state is turned into JSON, so a stranger is sent
  // without basic info, personality or abilities.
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
