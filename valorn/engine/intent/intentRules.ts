import {
  parseJsonResponse,
  readChoice,
  readName,
  readNumber,
  readRecord,
  readRecords,
  readTexts,
  type AnswerRecord,
} from '../ai/answers'
import { difficulties } from '../checks/difficulty'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import { intentTypeNames, type DetectedIntent } from '../records/intent'
import type { IntentResults } from '../records/turnResults'
import { getPendingCommands } from '../turn/turnRecords'

/** Whether a pending command speaks to the engine's developers' tools, not to the story. */
export function hasDevCommand(gameState: GameState): boolean {
  return getPendingCommands(gameState).some(({ input }) => input.includes('/dev'))
}

export function createDefaultIntentResult(): IntentResults {
  return { modelResult: { intents: [] } }
}

/** Reads the AI's intents, without those that do nothing. Fails when there is no list of them. */
export function processIntentResponse(text: string): IntentResults {
  const { intents } = readRecord(parseJsonResponse(text, 'intents'))
  if (!Array.isArray(intents)) throw new Error('Invalid response format from intent detection')
  return {
    modelResult: {
      intents: readRecords(intents)
        .filter(({ type }) => !readChoice(type, ['idle', 'pass']))
        .map(readIntent)
        .filter(({ characterName }) => characterName),
    },
  }
}

/** How to read the members that the engine knows. One that can't be read goes. */
const readers: Record<string, (value: unknown) => unknown> = {
  characterName: readName,
  type: (value) => readChoice(value, intentTypeNames),
  action: readGiven,
  area: readGiven,
  context: readGiven,
  damageType: (value) => readGiven(value)?.toLowerCase(),
  difficulty: (value) => readChoice(value, difficulties) ?? readGiven(value),
  direction: readNumber,
  distance: readNumber,
  document: readGiven,
  duration: readNumber,
  enemy: readGiven,
  impact: readNumber,
  item: readGiven,
  // The request describes places as "Old Mill (Region: Vale) ...", and so do some answers.
  location: (value) => readGiven(value)?.replace(/ \(Region: .*/s, ''),
  npc: readGiven,
  skill: readGiven,
  slot: readGiven,
  target: readGiven,
  targets: readList,
  vulnerability: readList,
}

function readIntent(answer: AnswerRecord): DetectedIntent {
  const members = Object.entries(answer)
    .map(([member, value]) => [member, (getEntry(readers, member) ?? keep)(value)])
    .filter(([, value]) => value !== undefined && value !== null)
  return { characterName: '', type: 'other', ...Object.fromEntries(members) }
}

function keep(value: unknown) {
  return value
}

/** A text that says something. Models write "none" and "null" where they were told to leave a member empty. */
function readGiven(value: unknown) {
  const text = readName(value)
  return readChoice(text, ['', 'none', 'null']) === undefined ? text : undefined
}

/** A single name counts as a list of one. */
function readList(value: unknown) {
  return readTexts([value].flat())
}
