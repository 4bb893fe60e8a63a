/*
 * Turns a finished game into the starting state of the next one. The AI first writes the story
 * pitches and the NPCs that the players become, then gives vectors for the legacy texts; after
 * that the new state is put together in one go. The helpers fill new objects and leave the old
 * game alone, so a failure on the way changes nothing. `newGameState` later takes the result as
 * its base, because the legacy number is set.
 */
import type { RunAITask } from '../ai/aiTask'
import { askForEmbedding, getEmbeddingUUID, readVector } from '../memory/embeddings'
import type { Command } from '../records/command'
import { getEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { Embeddings, LegacyState, Memory } from '../records/story'
import type { WorldState } from '../world/worldState'
import { findKey } from './names'
import { generatePlayerNPC } from './generatePlayerNPC'
import { generateStoryStarts } from './generateStoryStarts'
import { newTurnRecords } from './newGameState'

/**
 * Makes the retired party part of the world, and the world ready for a new character. It remembers people and
 * places that have a story, and forgets the party's own. The state that came in stays as it was.
 */
export async function resetWorld(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  runAITask: RunAITask,
): Promise<GameState> {
  // Taken out here so that the results of this retirement don't stay in the party state and count
  // again next time.
  const { retirementResults, ...partyState } = gameState.partyState
  const { consequences, summary } = retirementResults ?? { consequences: [], summary: '' }
  // 2 becomes 3, and a game without a legacy becomes number 1.
  const legacyNumber = (gameState.legacyState?.legacyNumber || 0) + 1
  const legacyState: LegacyState = { legacySummary: summary, consequences, storyStarts: [], legacyNumber }

  // These don't depend on one another and run side by side; `Promise.all` keeps their order, so
  // the pitches come first. They are given the new legacy, not the one in the game. If any of them
  // fails, the whole reset does.
  const [storyStarts, ...playerNPCs] = await Promise.all([
    generateStoryStarts({ ...gameState, legacyState }, worldState, runAITask),
    ...Object.keys(gameState.players).map((player) => generatePlayerNPC(gameState, runAITask, player)),
  ])
  // Waits for the step above, so no vectors are asked for if a character couldn't be written.
  const { memories, embeddings } = await rememberLegacy(gameState, legacyState, runAITask)

  const { ticks: gameTick } = gameState.engineState
  // An old error or open dialog must not greet the next player; the other parts of the interface
  // state stay.
  const { gameError, modalRoute, ...uiState } = gameState.uiState
  return {
    ...gameState,
    players: {},
    npcTypes: addPlayerTypes(gameState),
    npcs: addPlayerNPCs(keepNPCs(gameState, worldState), playerNPCs),
    locations: keepPlaces(gameState, worldState),
    partyState: {
      ...partyState,
      actionRandomnessCards: [],
      currentLocation: '',
      currentLocationArea: '',
      partyMembers: [],
    },
    legacyState: { ...legacyState, storyStarts },
    memoryBank: { memories },
    summaries: [{ summary, startMessageInd: 0, endMessageInd: 0, tier: 1, gameTick }],
    embeddings: { ...gameState.embeddings, ...embeddings },
    messages: [],
    uiState: { ...uiState, gameMessage: '' },
    ...newTurnRecords(),
  }
}

/** Each legacy text becomes a memory. One that the AI gives no vector for keeps an empty one. */
async function rememberLegacy(
  { engineState }: GameState,
  { legacySummary, consequences }: LegacyState,
  runAITask: RunAITask,
) {
  // The summary has to be first: index 0 is what marks a text as the story rather than a
  // consequence.
  const texts = [legacySummary, ...consequences]
  const answers = await Promise.all(texts.map((text) => runAITask(askForEmbedding(text))))
  const embeddings: Embeddings = {}
  const memories = texts.map((text, index): Memory => {
    const embeddingId = getEmbeddingUUID()
    // The new id is the link between the two results: the memory holds it and the vector is stored
    // under it.
    embeddings[embeddingId] = readVector(answers[index])
    const type = index === 0 ? 'legacyStory' : 'legacyConsequence'
    return { type, gameTick: engineState.ticks, text, embeddingId, lastUsedTick: engineState.ticks }
  })
  return { memories, embeddings }
}

function addPlayerTypes({ npcTypes, players }: GameState) {
  // A copy, since the types of the old game must not gain entries.
  const types = { ...npcTypes }
  for (const { class: playerClass } of Object.values(players)) {
    setEntry(types, playerClass.name, {
      name: playerClass.name,
      description: 'A roughshod warrior in tattered leathers.',
      vulnerabilities: ['piercing'],
      resistances: [],
      immunities: [],
      imageURL: '',
    })
  }
  return types
}

/** The living whose story has been written. To the next character they are strangers. */
function keepNPCs({ npcs }: GameState, { worldConfig }: WorldState) {
  const kept: GameState['npcs'] = {}
  // `relationship` is split off here so that it doesn't get into the copy.
  for (const [key, { relationship, ...npc }] of Object.entries(npcs)) {
    // An NPC without hit points on record counts as living; one at 0 or below is left out.
    if (npc.detailType !== 'detailed' || (npc.hpCurrent ?? 1) <= 0) continue
    // Read from the world's configuration, so what the old party found out is forgotten. An NPC
    // that the world doesn't list becomes unknown.
    const known = getEntry(worldConfig.npcs, key)?.known ?? false
    kept[key] = { ...npc, isNearby: false, known, lastSeenTick: 0 }
  }
  return kept
}

/**
 * Writes into the record it is given, which is the new one from `keepNPCs`. An NPC with the same
 * key or name in any letter case is replaced under its old key, so nobody appears twice. A player
 * who left no NPC is skipped.
 */
function addPlayerNPCs(npcs: GameState['npcs'], playerNPCs: (NPC | undefined)[]) {
  for (const npc of playerNPCs) {
    if (npc) setEntry(npcs, findKey(npcs, npc.name, ({ name }) => name) ?? npc.name, npc)
  }
  return npcs
}

function keepPlaces({ locations }: GameState, { worldConfig }: WorldState) {
  const kept: GameState['locations'] = {}
  for (const [key, place] of Object.entries(locations)) {
    // Simple places are dropped, even those the party visited; complex ones stay but lose their
    // visits.
    if (place.complexityType !== 'complex') continue
    const known = getEntry(worldConfig.locations, key)?.known ?? false
    kept[key] = { ...place, known, lastVisitedTick: 0, visitedAreas: [] }
  }
  return kept
}
