/*
 * Asks the AI what the story did to the players' resources, then applies the answer.
 * `generateResourceUpdates` reads the state without changing it and returns a cleaned list, from
 * which changes already settled by combat are gone. `updateCharacterResources` takes that list
 * together with the long rest flag from the misc results, and changes the players and the game
 * message in place. Health follows its own rules for scaling and for its lower bound; other
 * resources are moved by the plain amount and kept between zero and their maximum.
 */
import { answerText, user, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readName,
  readNumber,
  readRecord,
  readRecords,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { findPlayer } from '../../engine/characters/findCharacter'
import { isHealth } from '../../engine/characters/health'
import { isDown } from '../../engine/characters/isDown'
import { findEntry, nameMatch } from '../../engine/characters/names'
import { findClassTier } from '../../engine/characters/progression'
import type { CharacterResource, CharacterState } from '../../engine/records/character'
import type { GameState } from '../../engine/records/gameState'
import {
  StatusChange_Dynamic,
  type MiscUpdateResults,
  type ResourceChange,
  type ResourceUpdateResults,
  type StatusChange,
} from '../../engine/records/stateUpdates'
import { roundDown } from '../../engine/rounding'
import type { WorldState } from '../../engine/world/worldState'

/** What the story did to the players' resources, without the damage already dealt. Never fails. */
export async function generateResourceUpdates(
  gameState: GameState,
  { worldConfig }: WorldState,
  runAITask: RunAITask,
): Promise<ResourceUpdateResults> {
  const { devLogging, devModels } = gameState.gameSettings
  try {
    // The state is turned into text before the first wait, so later changes to the game can't slip
    // into the request.
    const answer = await runAITask({
      task: 'generateResourceUpdates',
      instructions: worldConfig.generateResourceUpdateInstructions,
      messages: [
        user(`State:\n${JSON.stringify(getRelevantState(gameState))}`),
        user(`Story:\n${gameState.messages.at(-1) ?? ''}`),
        user('<resource-changes>'),
      ],
      devMode: devModels,
    })
    if (devLogging) console.log('Resource Updates', answer)
    return readResourceUpdates(gameState, answerText(answer))
  } catch (error) {
    // A failed request, unreadable JSON and a missing list all end here, so the turn goes on with
    // no resource changes.
    console.error(error)
    console.warn('Returning default resource updates')
    return { modelResult: { resourceChanges: [], statusChanges: [] } }
  }
}

/**
 * The damage entries go along so that the AI can see which losses have already been counted.
 */
function getRelevantState({ players, systemResults }: GameState) {
  return {
    characters: Object.keys(players).join(', '),
    damageEntries: systemResults.planning.damageResults,
    currentResources: Object.values(players).map(({ characterName, characterResources }) => ({
      name: characterName,
      resources: characterResources,
    })),
  }
}

/** Leaves out what combat has dealt with. Fails when there is no list of changes. */
function readResourceUpdates({ systemResults }: GameState, text: string): ResourceUpdateResults {
  const { resourceChanges, statusChanges } = readRecord(parseJsonResponse(text, 'resource-changes'))
  // The throw is caught by `generateResourceUpdates`, so status changes in the same answer are
  // lost as well.
  if (!Array.isArray(resourceChanges)) throw new Error('The answer has no list of resource changes')

  const damage = systemResults.planning.damageResults ?? []
  // Either test is enough. The second compares target and source but neither resource nor amount:
  // once the goblin has hit Mira, every change to her with the goblin as source is left out.
  const isSettled = ({ type, character, source }: ResourceChange) =>
    ['attack', 'wound', 'condition'].includes(type.toLowerCase()) ||
    damage.some((entry) => nameMatch(entry.target, character) && nameMatch(entry.source, source))
  return {
    modelResult: {
      resourceChanges: readRecords(resourceChanges)
        .map(readResourceChange)
        .filter((change) => !isSettled(change)),
      statusChanges: readRecords(statusChanges).filter(isStatusChange),
    },
  }
}

/**
 * An unreadable amount becomes 0, which `updateCharacterResources` later skips. Reading comes
 * before the filter because `isSettled` needs `type` to be a string.
 */
function readResourceChange({ change, character, resource, source, type }: AnswerRecord): ResourceChange {
  return {
    change: readNumber(change) ?? 0,
    character: readName(character),
    resource: readName(resource),
    source: readName(source),
    type: readName(type),
  }
}

/**
 * A status change must fit the schema as it stands, or it is dropped; its fields are not repaired
 * as those of a resource change are.
 */
function isStatusChange(change: AnswerRecord): change is StatusChange {
  return StatusChange_Dynamic.safeParse(change).success
}

/** Applies the story's changes to the players' resources. What it left alone recharges. */
export function updateCharacterResources(
  gameState: GameState,
  worldState: WorldState,
  { modelResult: { longRest } }: MiscUpdateResults,
  { modelResult: { resourceChanges } }: ResourceUpdateResults,
): GameState {
  const definitions = Object.values(worldState.worldConfig.resourceSettings.resources)
  // Empty unless there was a long rest. Changes to these resources are ignored below.
  const refilled = definitions.filter(({ replenishOnLongRest }) => longRest && replenishOnLongRest)

  for (const player of Object.values(gameState.players)) {
    const { characterName, characterResources } = player
    // Holds the resource objects themselves, so different spellings of a name can't make one
    // resource count as untouched.
    const touched = new Set<CharacterResource>()
    const notes: string[] = []
    for (const { character, resource: name, change } of resourceChanges) {
      // An unknown name finds no player and therefore matches nobody.
      if (findPlayer(gameState, character)?.player !== player) continue
      const resource = findEntry(characterResources, name)
      if (!resource || refilled.some((definition) => nameMatch(definition.name, resource.name))) continue

      const amount = getAmount(worldState, player, resource, change)
      if (amount === 0) continue
      updateResourceValue(resource, amount)
      touched.add(resource)
      // The note tells the amount asked for, even where the bounds let the value move less: -40
      // stamina is told in full when there were 20.
      notes.push(`${characterName} ${amount > 0 ? '+' : ''}${amount} ${resource.name}`)
    }
    if (notes.length > 0) gameState.uiState.gameMessage += `\n${notes.join(', ')}`

    // Comes after the story's changes, so `isDown` judges the player as they now stand.
    if (isDown(player)) continue
    for (const { name, rechargeRate } of definitions) {
      const resource = findEntry(characterResources, name)
      // Without the `touched` test, stamina of 20 with a loss of 5 and a recharge of 2 would end
      // at 17 instead of 15.
      if (rechargeRate && resource && !touched.has(resource)) {
        resource.value = limit(resource.value + rechargeRate, resource.max)
      }
    }
  }
  return gameState
}

/** Health is lost and gained by the measure of the player's class tier; when nothing is left of it, in full. */
function getAmount(
  worldState: WorldState,
  player: CharacterState,
  { name, value, max }: CharacterResource,
  change: number,
) {
  if (!isHealth(name)) return change
  const tier = findClassTier(worldState, player.class.tier)
  const scaled =
    change > 0
      ? Math.min(roundDown(change * (tier?.playerHealingTakenModifier ?? 1)), max - value)
      : roundDown(change * (tier?.playerDamageTakenModifier ?? 1))
  // A scaled result of 0 falls back to the unscaled change. That keeps tiny healing from
  // vanishing, and at full health it lets the healing be told while the value stays at the
  // maximum.
  return scaled || change
}

/** Health may stay below zero by less than a fifth of its maximum. A harder blow leaves exactly none. */
function updateResourceValue(resource: CharacterResource, amount: number) {
  const { name, max } = resource
  const value = resource.value + amount
  // With a maximum below 5 the fifth rounds down to 0, so such health never stays negative.
  if (!isHealth(name)) resource.value = limit(value, max)
  else resource.value = value <= -roundDown(max * 0.2) ? 0 : Math.min(value, max)
}

function limit(value: number, max: number) {
  return Math.min(max, Math.max(0, value))
}
