/*
 * Picks at most one nearby NPC per call, asks the AI to describe it and turns the answer into
 * detail records with embeddings. The choice comes first, since without a name no request is sent.
 * Prompt and answer are tied together by the npc-details tag: buildMessages ends by opening it,
 * and readNPCDetails parses by it. An answer without a usable list makes the reader throw, which
 * the catch in generateNPCDetails turns into an empty list. The details are handed back to the
 * caller and not stored here.
 */
import { answerText, user, type AIMessage, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readName,
  readOneOrMoreTexts,
  readRecord,
  readRecords,
  readText,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { findKey } from '../../engine/characters/names'
import { generateEmbedding, getEmbeddingUUID } from '../../engine/memory/embeddings'
import { getNearbyNPCs, getNPCMemoryText } from '../../engine/npcs/roster'
import type { GameState } from '../../engine/records/gameState'
import type { NPCDetail, NPCDetailsResults } from '../../engine/records/turnResults'
import { getIntents } from '../../engine/turn/turnRecords'
import type { WorldState } from '../../engine/world/worldState'
import { getPastStory } from '../state/storySoFar'
import { getInstructions } from './npcDetailInstructions'

/** Personality, secrets and abilities for an NPC the party turns to; an empty list for none. Never fails. */
export async function generateNPCDetails(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<NPCDetailsResults> {
  const name = getNPCNeedingDetails(gameState)
  if (name === undefined) return []
  const { devLogging, devModels } = gameState.gameSettings
  try {
    const answer = await runAITask({
      task: 'generateNPCDetails',
      instructions: getInstructions(),
      messages: buildMessages(gameState, worldState, name),
      devMode: devModels,
    })
    // Logged before parsing, so an answer that cannot be read still shows up.
    if (devLogging) console.log('NPC details response', answer)
    // The await matters: without it a rejected embedding would escape the catch below. With
    // Promise.all, one rejection gives up the whole list.
    return await Promise.all(
      readNPCDetails(answerText(answer)).map(async (detail) => ({
        ...detail,
        embeddingId: getEmbeddingUUID(),
        embedding: await generateEmbedding(getNPCMemoryText(detail), runAITask),
      })),
    )
  } catch (error) {
    console.error(error)
    console.log('Returning default NPC details')
    return []
  }
}

/** The key of the first NPC that somebody turns to and that nobody has written yet. One a turn is enough. */
function getNPCNeedingDetails(gameState: GameState) {
  const nearby = getNearbyNPCs(gameState)
  // The order of the intents decides. For Ilsa (away), Odo (detailed), grik and Snik the keys are
  // undefined, Odo, Grik and Snik, and find stops at Grik. The result is the key from the roster,
  // not the spelling in the intent.
  return getIntents(gameState)
    .filter(({ type }) => type === 'inquireNPC')
    .map(({ npc }) => findKey(nearby, npc, (other) => other.name))
    .find((key) => key !== undefined && nearby[key].detailType === 'basic')
}

function buildMessages(gameState: GameState, { worldConfig }: WorldState, name: string): AIMessage[] {
  const { partyState, players, messages } = gameState
  const state = {
    currentLocation: partyState.currentLocation,
    worldBackground: worldConfig.storySettings.worldBackground,
    npcsNeedingDetails: [name],
    players,
  }
  // The last message speaks for the assistant and breaks off after the opening tag, so that the
  // model carries on with the JSON itself.
  return [
    user(`Here is the current state of the game in JSON:\n${JSON.stringify(state)}`),
    user(`Recent Story Summary:\n${getPastStory(gameState, 16)}`),
    user(`Current Story:\n${messages.at(-1) ?? ''}`),
    { role: 'assistant', content: consent },
  ]
}

/**
 * The tag at the end has to match the name given to parseJsonResponse. Trimming removes the line
 * break that follows the opening backtick.
 */
const consent = `
This is fiction, and I write the character as the story calls for, within the content rules of this service.
<npc-details>`.trim()

/** Fails when there is no list. What says neither whom it means nor what can be seen of them is left out. */
function readNPCDetails(text: string): NPCDetail[] {
  const { npcDetails } = readRecord(parseJsonResponse(text, 'npc-details'))
  // An empty list passes this check and gives an empty result without an error in the log.
  if (!Array.isArray(npcDetails)) throw new Error('The answer has no list of NPC details')
  // An empty text is falsy, so a record lacking either field falls out while its neighbours stay.
  return readRecords(npcDetails)
    .map(readNPCDetail)
    .filter(({ npcNeedingDetail, basicInfo }) => npcNeedingDetail && basicInfo)
}

/**
 * Each field goes through a reader, because the model may send null, a bare text or nothing at all
 * where a text or a list is expected.
 */
function readNPCDetail(answer: AnswerRecord): NPCDetail {
  return {
    npcNeedingDetail: readName(answer.npcNeedingDetail),
    name: readName(answer.name),
    basicInfo: readText(answer.basicInfo),
    personality: readOneOrMoreTexts(answer.personality),
    hiddenInfo: readText(answer.hiddenInfo),
    abilities: readOneOrMoreTexts(answer.abilities),
    items: readOneOrMoreTexts(answer.items),
  }
}
