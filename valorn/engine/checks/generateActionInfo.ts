/*
 * Turns a player's pending command into the complete result of a skill check. The AI's answer is
 * read into an assessment, the roll turns that into a bonus, a check and a score, and the success
 * level is named last, since it needs the score and a difficulty that the roll may have changed. A
 * command that isn't an action or a journey, or an error on the way from request to level, ends in
 * a default result that succeeds. The deck left after the draw is carried in the result and not
 * stored here.
 */
import { answerText, type RunAITask } from '../ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readFlag,
  readNumber,
  readRecord,
  readText,
  readTexts,
} from '../ai/answers'
import type { GameState } from '../records/gameState'
import type { Memory } from '../records/story'
import type { ActionInfoResults, Modifier } from '../records/turnResults'
import type { SendEvent } from '../turn/phase'
import { getPendingCommand } from '../turn/turnRecords'
import type { WorldState } from '../world/worldState'
import { buildAssessmentRequest } from './assessmentRequest'
import { difficulties } from './difficulty'
import { getBonusAndDifficulty } from './roll'
import { getSuccessLevel } from './successLevel'

type Assessment = ActionInfoResults['modelResult']

/** One player's skill check: the AI judges the action, the engine rolls. */
export async function generateActionInfo(
  gameState: GameState,
  worldState: WorldState,
  memories: Memory[],
  runAITask: RunAITask,
  sendEvent: SendEvent,
  player: string,
): Promise<ActionInfoResults> {
  const command = getPendingCommand(gameState, player)
  const action = command?.input ?? ''
  // A player without a command ends here too, with '' as the action, and costs no AI call.
  if (command?.type !== 'Action' && command?.type !== 'Travel') return getDefaultInfo(gameState, action)

  // Built before the `try`, so an error here reaches the caller instead of becoming the default
  // result.
  const request = buildAssessmentRequest(gameState, worldState, memories, action, player)
  try {
    const answer = await runAITask(request)
    if (gameState.gameSettings.devLogging) console.log('Action info response', answer)
    const info = judge(gameState, worldState, action, readAssessment(answerText(answer)), player)
    // Not awaited, so the result doesn't wait for the event.
    void sendEvent({ eventName: 'valorn_skill_checked', metadata: { ...info } }, gameState)
    return info
  } catch (error) {
    console.error(error)
    console.log('Returning default action info')
    return getDefaultInfo(gameState, action)
  }
}

/**
 * The roll has to come first: it may change `modelResult.difficulty` in place, and the test for
 * 'impossible' must see what it left.
 */
function judge(
  gameState: GameState,
  worldState: WorldState,
  action: string,
  modelResult: Assessment,
  player: string,
): ActionInfoResults {
  // The roll may find an impossible action only extremely hard.
  const roll = getBonusAndDifficulty(gameState, worldState, { action, modelResult }, player)
  // Replaces just success and score; bonus, check and cards stay as rolled. For another difficulty
  // this is `false`, which spreads to nothing.
  const failure = modelResult.difficulty === 'impossible' && { success: false, successScore: -100 }
  const info = { action, modelResult, ...roll, ...failure }
  // Puts the real level in place of the 'unknown' that a roll carries.
  return { ...info, ...getSuccessLevel(gameState, info, player) }
}

/** Fails when the answer doesn't say what the roll needs. Members that the engine doesn't know stay. */
function readAssessment(text: string): Assessment {
  // The score is taken out of the answer so that it can come back only as a number.
  const { difficultyScore: score, ...answer } = readRecord(parseJsonResponse(text, 'action-info'))
  if (typeof answer.relevantSkill !== 'string') throw new Error('The assessment names no skill')
  const relevantSkill = answer.relevantSkill.trim().toLowerCase()
  const difficultyScore = readNumber(score)

  let difficulty = readChoice(answer.difficulty, difficulties) ?? readText(answer.difficulty)
  // A score of 19 makes the action simple, 20 doesn't. 'impossible' outranks both signs of a
  // trivial action.
  const isTrivial = relevantSkill === 'none' || (difficultyScore !== undefined && difficultyScore < 20)
  if (isTrivial && difficulty !== 'impossible') difficulty = 'simple'
  // Matches the cases in which the roll draws a card. Elsewhere a missing list of modifiers does
  // no harm; here it rejects the answer, and the default result follows.
  const isRolled = difficulty !== 'simple' && relevantSkill !== 'none' && relevantSkill !== ''

  const assessment = {
    ...answer,
    relevantSkill,
    difficulty,
    contextModifiers: isRolled ? readModifiers(answer.contextModifiers) : [],
    necessaryItems: readTexts(answer.necessaryItems),
    relevantItemsInInventory: readTexts(answer.relevantItemsInInventory),
    reason: readText(answer.reason),
    questAction: readFlag(answer.questAction) ?? false,
  }
  // The score is asked of no model, and only there when one gave it all the same.
  return { ...assessment, ...(difficultyScore !== undefined && { difficultyScore }) } as Assessment
}

function readModifiers(value: unknown): Modifier[] {
  if (!Array.isArray(value)) throw new Error('The assessment has no list of modifiers')
  return value.map((entry) => {
    const { name, modifier } = readRecord(entry)
    if (typeof name !== 'string') throw new Error('A modifier of the assessment has no name')
    // An unreadable number counts as 0, while a missing name rejects the whole answer.
    return { name, modifier: readNumber(modifier) ?? 0 }
  })
}

/** What needs no judgement, or got none, succeeds. */
function getDefaultInfo({ partyState }: GameState, action: string): ActionInfoResults {
  return {
    action,
    modelResult: {
      relevantItemsInInventory: [],
      necessaryItems: [],
      relevantSkill: 'none',
      reason: 'none',
      difficulty: 'simple',
      difficultyScore: 0,
      questAction: false,
      contextModifiers: [],
    },
    bonus: 0,
    success: true,
    check: 0,
    successMessage: '',
    successLevel: 'simple',
    successScore: 100,
    bonuses: {},
    allModifiers: [],
    actionRandomnessCards: partyState.actionRandomnessCards,
  }
}
