/*
 * Keeps the downed statuses of players in step with their health, changing the game state in
 * place. Players with health lose those statuses; players without health who don't have one yet go
 * to the AI together in a single request. The answer is reduced to known statuses and a punctuated
 * sentence, which are then written to the players and to the last story message. A failed request
 * or unreadable answer becomes an empty result, so these players stay unjudged and qualify again
 * at the next call.
 */
import { answerText, user, type RunAITask } from '../../engine/ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readName,
  readRecord,
  readRecords,
  readText,
} from '../../engine/ai/answers'
import { findPlayer } from '../../engine/characters/findCharacter'
import { getHealth } from '../../engine/characters/health'
import { downedStatuses, isDown } from '../../engine/characters/isDown'
import type { CharacterState } from '../../engine/records/character'
import type { GameState } from '../../engine/records/gameState'
import type { DownedResult, ResourceUpdateResults } from '../../engine/records/stateUpdates'

/** Wakes players who have health again, and has the AI decide what became of those who fell to none. */
export async function updateStatus(
  gameState: GameState,
  _resourceUpdateResults: ResourceUpdateResults,
  runAITask: RunAITask,
): Promise<GameState> {
  const players = Object.values(gameState.players)
  for (const player of players.filter(hasHealth)) {
    player.statusEffects = player.statusEffects.filter((status) => !downedStatuses.includes(status))
  }
  // Whoever already carries a downed status is left out, so an earlier verdict stands until health
  // returns. Without this check each update would judge the same players anew.
  const downed = players.filter((player) => !hasHealth(player) && !isDown(player))
  if (downed.length === 0) return gameState

  const { storyAddition, statusChanges } = await generateDownedResult(gameState, runAITask, downed)
  const { messages } = gameState
  // The addition is joined to the last message instead of becoming one of its own: "The bridge
  // breaks." and "Mira is gone." make one entry. With no messages, pop gives undefined, which the
  // filter drops before joining.
  if (storyAddition) messages.push([messages.pop(), storyAddition].filter(Boolean).join(' '))
  for (const { characterName, statusChange } of statusChanges) {
    // A name that fits no player is passed over, since the AI may name others.
    findPlayer(gameState, characterName)?.player.statusEffects.push(statusChange)
  }
  return gameState
}

function hasHealth(player: CharacterState) {
  // A missing health resource counts as 0, and negative health is no health either.
  return (getHealth(player)?.value ?? 0) > 0
}

/**
 * The tag and the keys of the JSON must stay the same as those that readDownedResult looks for.
 */
const instructions = `
You decide what happens to the players of a role-playing game who have reached 0 hit points.

# JUDGEMENT
Judge from the recent story which of the downed players die, and which are unconscious:
- A player is dead when the damage would most likely have killed them.
- A player is unconscious when there is a decent chance that they are only unconscious.

# ANSWER
Give each character with its status, and a story addition that describes what happens to them. Answer with JSON of this form, between "downed-result" tags:
<downed-result>{"reason":"a brief explanation of your choice","statusChanges":[{"statusChange":"unconscious" | "dead","characterName":"string"}],"storyAddition":"the description of what happens"}</downed-result>
`.trim()

/** Asks the AI which of the players died. Changes nothing, and never fails. */
export async function generateDownedResult(
  { messages, gameSettings }: GameState,
  runAITask: RunAITask,
  players: CharacterState[],
): Promise<DownedResult> {
  try {
    // Only the last three messages are sent as the recent story, and the closing message opens the
    // tag that the answer is to continue.
    const answer = await runAITask({
      task: 'generateDownedResult',
      instructions,
      messages: [
        user(`Recent Story:\n${messages.slice(-3).join('\n')}`),
        user(`Characters to evaluate: ${players.map(({ characterName }) => characterName).join(', ')}`),
        user('<downed-result>'),
      ],
      devMode: gameSettings.devModels,
    })
    if (gameSettings.devModels) console.log('Status result:', answer)
    return readDownedResult(answerText(answer))
  } catch (error) {
    console.error('Error generating downed result:', error)
    return { reason: '', statusChanges: [], storyAddition: '' }
  }
}

function readDownedResult(text: string): DownedResult {
  const answer = readRecord(parseJsonResponse(text, 'downed-result'))
  // Thrown inside the try of generateDownedResult, so an answer without a story text loses its
  // status changes too, and nobody dies unexplained.
  if (typeof answer.storyAddition !== 'string') throw new Error('The answer adds nothing to the story')
  const storyAddition = answer.storyAddition.trim()
  // Entries with an unknown status vanish, as flatMap flattens their empty arrays. The addition
  // gets a full stop only when it doesn't already end in one of . ! or ?, so " Mira is gone "
  // becomes "Mira is gone.".
  return {
    reason: readText(answer.reason),
    statusChanges: readRecords(answer.statusChanges).flatMap(({ characterName, statusChange }) => {
      const status = readChoice(statusChange, downedStatuses)
      return status ? [{ characterName: readName(characterName), statusChange: status }] : []
    }),
    storyAddition: /[.!?]$/.test(storyAddition) ? storyAddition : `${storyAddition}.`,
  }
}
