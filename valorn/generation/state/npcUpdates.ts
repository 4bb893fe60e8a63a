/*
 * Asks the AI two questions about a turn, what happened to the known NPCs and who is new, and
 * turns its loose answers into typed results. Each question takes the same path: a state is picked
 * from the game, buildRequest adds the story, the task runs, and a reader parses the text between
 * the tags and normalizes names, choices and numbers. The results are returned and not applied
 * here. When something fails on the way, the error is logged and empty lists are returned, so a
 * bad answer doesn't stop the turn.
 */
import { answerText, user, type AITaskParams, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readName,
  readNumber,
  readOneOrMoreTexts,
  readRecord,
  readRecords,
  readText,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { getPartyAverageLevel } from '../../engine/characters/findCharacter'
import { nameMatch } from '../../engine/characters/names'
import { getNearbyNPCs, getRecentlyNearbyNPCs } from '../../engine/npcs/roster'
import type { GameState } from '../../engine/records/gameState'
import type {
  NewNPCResults,
  NPCUpdate,
  NPCUpdateResults,
  PartyChange,
} from '../../engine/records/stateUpdates'
import { roundHalfUp } from '../../engine/rounding'
import type { WorldState } from '../../engine/world/worldState'
import { newNPCInstructions, npcChangeTypes, npcUpdateInstructions } from './npcInstructions'
import { getCurrentStory, getPastStory } from './storySoFar'

/** What the story did to the NPCs, without what combat has settled. Never fails. */
export async function generateNPCUpdates(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<NPCUpdateResults> {
  const { devLogging } = gameState.gameSettings
  try {
    // The request is built inside the try as well, so an error while the state or the story is
    // gathered also ends in the defaults.
    const answer = await runAITask(
      buildRequest(gameState, {
        task: 'generateNPCUpdates',
        instructions: npcUpdateInstructions,
        state: getUpdateState(gameState),
        tag: '<npc-updates>',
      }),
    )
    // Logged before it is parsed, so that an answer which makes readNPCUpdates throw can still be
    // seen.
    if (devLogging) console.log('NPC Updates Response', answer)
    const results = readNPCUpdates(gameState, answerText(answer))
    if (devLogging) console.log('Filtered NPC Updates', results.modelResult.npcUpdates)
    return results
  } catch (error) {
    console.error(error)
    console.log('Returning default updates')
    return { modelResult: { npcUpdates: [], partyChanges: [], followNPCs: [] } }
  }
}

/** Who is on the scene without being known to the game yet. Never fails. */
export async function generateNewNPCs(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<NewNPCResults> {
  try {
    const answer = await runAITask(
      buildRequest(gameState, {
        task: 'generateNewNPCs',
        instructions: newNPCInstructions,
        state: getNewNPCState(gameState, worldState),
        tag: '<new-npcs>',
      }),
    )
    if (gameState.gameSettings.devLogging) console.log('New NPCs Response', answer)
    // A list that is missing from the answer leaves its key out of the result, whereas a failure
    // gives both keys with empty lists. Callers have to cope with both.
    return readNewNPCs(gameState, answerText(answer))
  } catch (error) {
    console.error(error)
    console.log('Returning default updates')
    return { modelResult: { newNPCs: [], newNPCTypes: [] } }
  }
}

function buildRequest(
  gameState: GameState,
  { task, instructions, state, tag }: { task: string; instructions: string; state: object; tag: string },
): AITaskParams {
  // The state has to stay the first message, behind a single line break, because the tests read it
  // from there. The last message repeats the opening tag that the answer should begin with, so the
  // tag must fit the one in the instructions and the one the reader looks for.
  return {
    task,
    type: 'text',
    instructions,
    messages: [
      user(`Here is the current state of the game in JSON:\n${JSON.stringify(state)}`),
      user(`Past Story Summary:\n${getPastStory(gameState, 4)}`),
      user(`Current Story:\n${getCurrentStory(gameState)}`),
      user(tag),
    ],
    devMode: gameState.gameSettings.devModels,
  }
}

function getUpdateState(gameState: GameState) {
  // Hit points are included because the AI has to judge damage and healing. The combat results are
  // turned into text of their own, so they arrive as a string within the JSON; when there are
  // none, the key disappears.
  return {
    players: describePlayers(gameState),
    nearbyNPCs: Object.values(getNearbyNPCs(gameState)).map(({ name, hpCurrent, hpMax, status }) => ({
      name,
      hpCurrent,
      hpMax,
      status,
    })),
    recentlyNearbyNPCs: nameRecentlyNearbyNPCs(gameState),
    party: gameState.partyState.partyMembers,
    damageEntries: JSON.stringify(gameState.systemResults.planning.damageResults),
  }
}

function getNewNPCState(gameState: GameState, { worldConfig }: WorldState) {
  // Hit points are left out here, since the AI only has to see who is known already. The existing
  // types tell it when no new type is needed.
  return {
    players: describePlayers(gameState),
    nearbyNPCs: Object.values(getNearbyNPCs(gameState)).map(({ name, status }) => ({ name, status })),
    npcTypes: Object.values(gameState.npcTypes).map(({ name, description }) => ({ name, description })),
    races: Object.keys(worldConfig.races),
    recentlyNearbyNPCs: nameRecentlyNearbyNPCs(gameState),
    party: gameState.partyState.partyMembers,
  }
}

function describePlayers({ players }: GameState) {
  // The level gives the AI the yardstick for the levels of newcomers. Answers may copy the whole
  // label, so a change to this format needs the same change in the pattern of readCharacterName.
  return Object.values(players).map(
    ({ characterName, characterLevel }) => `${characterName} (level ${characterLevel})`,
  )
}

function nameRecentlyNearbyNPCs(gameState: GameState) {
  return getRecentlyNearbyNPCs(gameState, gameState.engineState.ticks).map(({ name }) => name)
}

/** Fails when there is no list of updates. */
function readNPCUpdates({ systemResults }: GameState, text: string): NPCUpdateResults {
  const updates = readRecord(parseJsonResponse(text, 'npc-updates'))
  // partyChanges is not taken here, because it may also come from a second pair of tags. Those are
  // spread over this record afterwards and win when both have it.
  const { npcUpdates, followNPCs } = updates
  if (!Array.isArray(npcUpdates)) throw new Error('The answer has no list of NPC updates')
  // Some answers put the party's changes between tags of their own.
  const { partyChanges } = { ...updates, ...readRecord(parseJsonResponse(text, 'party-changes')) }

  const damage = systemResults.planning.damageResults ?? []
  // Keeps combat results from being applied twice. If Mira hit "bandit 1", her damage to it is
  // dropped, and so is its death, whoever is named as the source. Damage from a rock stays, and so
  // do other changes such as healing.
  const isSettled = ({ changeType, characterName, source }: NPCUpdate) =>
    damage.some(
      (entry) =>
        nameMatch(entry.target, characterName) &&
        (changeType === 'died' || (changeType === 'damage' && nameMatch(entry.source, source))),
    )
  // Each update is read before it is filtered, because isSettled compares exact change types and
  // names without a level: a raw "Died" would slip through.
  return {
    modelResult: {
      npcUpdates: readRecords(npcUpdates)
        .map(readNPCUpdate)
        .filter((update) => !isSettled(update)),
      partyChanges: readRecords(partyChanges).map(readPartyChange),
      followNPCs: readOneOrMoreTexts(followNPCs),
    },
  }
}

/** The requests call players "Mira (level 3)", and so do some answers. */
function readCharacterName(answer: unknown) {
  // The pattern is tied to the end of the name, so "Mira (level 6)" becomes "Mira", while brackets
  // elsewhere stay.
  return readName(answer).replace(/ \(level \d+\)$/i, '')
}

function readNPCUpdate({ characterName, changeType, changeValue, source }: AnswerRecord): NPCUpdate {
  // A number is tried first, so "5" becomes 5, and a new name for "rename" stays text. The ??
  // keeps an amount of 0, and || turns empty text into undefined. An unknown change type is passed
  // on as text, not dropped.
  return {
    characterName: readCharacterName(characterName),
    changeType: readChoice(changeType, npcChangeTypes) ?? readText(changeType),
    changeValue: readNumber(changeValue) ?? (readText(changeValue) || undefined),
    source: readChoice(source, ['leftLocation', 'correction']) ?? (readCharacterName(source) || undefined),
  }
}

function readPartyChange({ characterName, changeType }: AnswerRecord): PartyChange {
  return {
    characterName: readCharacterName(characterName),
    changeType: readChoice(changeType, ['add', 'remove']) ?? readText(changeType),
  }
}

/** An NPC without a level that can be read gets the party's. */
function readNewNPCs(gameState: GameState, text: string): NewNPCResults {
  const { newNPCs, newNPCTypes } = readRecord(parseJsonResponse(text, 'new-npcs'))
  // Spreading false adds nothing, which is how a missing list leaves its key out. The level is
  // rounded after the fallback, so this covers a fraction in the answer as well as one in the
  // party's average.
  return {
    modelResult: {
      ...(Array.isArray(newNPCs) && {
        newNPCs: readRecords(newNPCs).map(({ characterName, type, level }) => ({
          characterName: readCharacterName(characterName),
          type: readName(type),
          level: roundHalfUp(readNumber(level) ?? getPartyAverageLevel(gameState)),
        })),
      }),
      ...(Array.isArray(newNPCTypes) && {
        newNPCTypes: readRecords(newNPCTypes).map((type) => ({
          name: readName(type.name),
          description: readText(type.description),
          vulnerabilities: readOneOrMoreTexts(type.vulnerabilities),
          immunities: readOneOrMoreTexts(type.immunities),
          resistances: readOneOrMoreTexts(type.resistances),
        })),
      }),
    },
  }
}
