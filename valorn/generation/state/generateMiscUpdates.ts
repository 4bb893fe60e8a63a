/*
 * Asks the AI for the smaller changes that follow from the latest story message, and turns its
 * answer into typed updates. The request combines the known skills, a short extract of the game
 * state, the past story and the last message. Each field of the answer is then read on its own, so
 * one bad field doesn't spoil the others. The updates are returned, not applied, and a failed
 * request gives an empty set of them.
 */
import { answerText, user, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readFlag,
  readName,
  readNumber,
  readRecord,
  readRecords,
  readText,
  readTexts,
  type AnswerRecord,
} from '../../engine/ai/answers'
import { findEntry, nameMatch } from '../../engine/characters/names'
import type { SkillXPGain } from '../../engine/records/character'
import type { GameState } from '../../engine/records/gameState'
import type { LearnedAbility } from '../../engine/records/history'
import type { MiscUpdateResults, MiscUpdates } from '../../engine/records/stateUpdates'
import { roundDown } from '../../engine/rounding'
import type { WorldState } from '../../engine/world/worldState'
import {
  majorEventTypes,
  miscInstructions,
  modes,
  musicMoods,
  safetyLevels,
  threatLevels,
  timesOfDay,
} from './miscInstructions'
import { getSkillNames } from './skillNames'
import { getPastStory } from './storySoFar'

/** Mood, mode, time, threat, skills used and major events of the story. Never fails. */
export async function generateMiscUpdates(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
): Promise<MiscUpdateResults> {
  try {
    const answer = await runAITask({
      task: 'generateMiscUpdates',
      type: 'text',
      instructions: miscInstructions,
      messages: buildMessages(gameState, worldState),
      devMode: gameState.gameSettings.devModels,
    })
    console.log('Misc Updates Response:', answer)
    const updates = readRecord(parseJsonResponse(answerText(answer), 'misc-updates'))
    return { modelResult: readMiscUpdates(updates, gameState, worldState) }
  } catch (error) {
    console.error(error)
    console.log('Returning default misc updates')
    // An empty object reads the same as an answer in which no field was usable, so callers need no
    // separate case for failure.
    return { modelResult: {} }
  }
}

function buildMessages(gameState: GameState, worldState: WorldState) {
  // The skills of all players are gathered, and readSkill later builds the same descriptions to
  // recognise them in the answer.
  const skills = getSkillNames(worldState, Object.values(gameState.players)).map((skill) =>
    describeSkill(gameState, worldState, skill),
  )
  return [
    user(
      `Skills you might give XP for are: ${skills.join(', ')}. You may choose one of the above skills or make up a new skill if is a close match.`,
    ),
    user(
      `Here is the current state of the game in JSON:\n${JSON.stringify(getRelevantState(gameState, worldState), null, 4)}`,
    ),
    user(`Past Story Summary:\n${getPastStory(gameState, 8)}`),
    user(`Story:\n${gameState.messages.at(-1) ?? ''}`),
    user('</misc-updates>'),
  ]
}

function describeSkill({ players }: GameState, { allSkills }: WorldState, skill: string) {
  const holder = Object.values(players).find(({ skills }) => findEntry(skills, skill))
  // The world's entry comes first, and a missing or empty attribute falls back to the first player
  // who has the skill. A world entry of "none" is not empty, so it ends the search and the skill
  // is shown without brackets.
  const attribute = findEntry(allSkills, skill)?.attribute || findEntry(holder?.skills, skill)?.attribute
  return attribute && attribute !== 'none' ? `${skill} (${attribute})` : skill
}

/**
 * Limits the history to the last five entries of each kind, which keeps the request small while
 * still showing the AI what was recorded lately.
 */
function getRelevantState({ partyState, pastUpdates, players }: GameState, { worldConfig }: WorldState) {
  return {
    skillXPGains: [],
    currentLocation: partyState.currentLocation,
    currentMode: partyState.currentMode,
    learnedAbilities: pastUpdates.learnedAbilities.slice(-5),
    pastScenes: pastUpdates.scenes.slice(-5),
    pastMajorEvents: pastUpdates.majorEvents.slice(-5),
    players: Object.values(players).map(({ characterName }) => characterName),
    attributes: worldConfig.attributeSettings.attributeNames,
  }
}

/** What can't be read is left out, and changes nothing. */
function readMiscUpdates(answer: AnswerRecord, gameState: GameState, worldState: WorldState): MiscUpdates {
  const { attributeNames } = worldState.worldConfig.attributeSettings
  const daysPassed = readNumber(answer.daysPassed)
  // Every key is present in the result, with undefined for what was missing or of the wrong type.
  // An undefined therefore means "no news", unlike an empty list or text, which the AI did give.
  return {
    skillXPGains: readList(answer.skillXPGains, (gain) =>
      readSkillXPGain({ ...gain, skill: readSkill(gain.skill, gameState, worldState) }, attributeNames),
    ),
    currentMode: readWord(answer.currentMode, modes),
    musicMood: readWord(answer.musicMood, musicMoods),
    daysPassed: daysPassed && roundDown(daysPassed),
    timeOfDay: readWord(answer.timeOfDay, timesOfDay),
    locationSafetyLevel: readWord(answer.locationSafetyLevel, safetyLevels),
    majorEvent: readMajorEvent(answer.majorEvent, gameState),
    learnedAbilities: readList(answer.learnedAbilities, readLearnedAbility),
    currentScene: readWord(answer.currentScene),
    repetitionReason: readWord(answer.repetitionReason),
    repetitionLevel: readNumber(answer.repetitionLevel),
    longRest: readFlag(answer.longRest),
    threatLevel: readWord(answer.threatLevel, threatLevels),
    restrainedPlayers: Array.isArray(answer.restrainedPlayers)
      ? readTexts(answer.restrainedPlayers)
      : undefined,
  }
}

function readList<Entry>(answer: unknown, readEntry: (entry: AnswerRecord) => Entry | undefined) {
  // Something other than a list gives undefined, but a list whose entries are all unusable gives
  // an empty list. The fallback to [] lets flatMap drop single entries without losing the rest.
  return Array.isArray(answer) ? readRecords(answer).flatMap((entry) => readEntry(entry) ?? []) : undefined
}

/** A text, spelled as in the list when it is on it. */
function readWord(answer: unknown, words: string[] = []) {
  // The list corrects the spelling but does not restrict: "Combat" becomes "combat", while a word
  // that isn't listed is kept, trimmed. Code that uses these fields must expect unlisted words.
  return typeof answer === 'string' ? (readChoice(answer, words) ?? answer.trim()) : undefined
}

/** The request lists "stealth (dexterity)", and so do some answers. */
function readSkill(answer: unknown, gameState: GameState, worldState: WorldState) {
  const skills = getSkillNames(worldState, Object.values(gameState.players))
  const name = readName(answer)
  // Compares with the described form and returns the bare name, so "Stealth (dexterity)" gives
  // "stealth". A name that matches nothing is kept, since the request allows new skills.
  return skills.find((skill) => nameMatch(describeSkill(gameState, worldState, skill), name)) ?? name
}

function readSkillXPGain(answer: AnswerRecord, attributeNames: string[]): SkillXPGain | undefined {
  // The amount is the one part a gain can't do without: "Large" is read as "large", but "plenty"
  // gives undefined and readList drops the gain. The const assertion keeps the four words as
  // literal types.
  const amount = readChoice(answer.amount, ['small', 'medium', 'large', 'huge'] as const)
  return (
    amount && {
      characterName: readName(answer.characterName),
      skill: readText(answer.skill),
      amount,
      attribute: readChoice(answer.attribute, attributeNames) ?? readText(answer.attribute),
    }
  )
}

function readMajorEvent(answer: unknown, { engineState }: GameState) {
  const { type, description } = readRecord(answer)
  const eventType = readWord(type, majorEventTypes)
  // A missing or empty type means no event at all. The tick is the game's own, so the AI has no
  // say in when the event took place.
  return eventType
    ? { type: eventType, description: readText(description), tick: engineState.ticks }
    : undefined
}

function readLearnedAbility(answer: AnswerRecord): LearnedAbility | undefined {
  const abilityName = readName(answer.abilityName)
  // The undefined makes readList skip the entry; a missing description is no obstacle and becomes
  // an empty text.
  if (!abilityName) return undefined
  const { characterName, description } = answer
  return { characterName: readName(characterName), abilityName, description: readText(description) }
}
