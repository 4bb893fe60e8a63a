/*
 * Turns a player character into an NPC by joining what the AI writes with numbers computed from
 * the player's record. The prompt holds the character and the latest summaries, and readDetails
 * takes the answer apart. The finished NPC is only returned; putting it into the game is up to the
 * caller.
 */
import { answerText, user, type RunAITask } from '../ai/aiTask'
import { parseStrictJson, readName, readRecord, readText, readTexts } from '../ai/answers'
import type { CharacterState } from '../records/character'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import { roundDown } from '../rounding'
import { validatePlayer } from './findCharacter'
import { getHealth } from './health'
import { playerToNPCInstructions } from './legacyInstructions'

/** Makes an NPC of a player's character; nothing of a fallen one. Fails when the AI's answer can't be read. */
export async function generatePlayerNPC(
  gameState: GameState,
  runAITask: RunAITask,
  playerName: string,
): Promise<NPC | undefined> {
  const player = validatePlayer(gameState, playerName)
  const health = getHealth(player)
  // Checked before the AI is asked, so a fallen character costs no request. Without a health
  // resource there is nothing to check, and the character passes.
  if (health && health.value < 1) return undefined

  const answer = await runAITask({
    task: 'transformPlayerToNPC',
    type: 'text',
    instructions: playerToNPCInstructions,
    messages: [user(describePlayer(gameState, player))],
    devMode: gameState.gameSettings.devModels,
  })
  const { characterLevel: level, class: playerClass } = player
  // Only a world without health falls back to 100.
  const hpMax = health?.max ?? 100
  // The NPC starts at full health even if the player was hurt. At level 4 it gets armor 4 / 2 = 2
  // and damage 4 * 1.5 = 6.
  return {
    ...readDetails(answerText(answer), player.characterName),
    type: playerClass.name,
    hpCurrent: hpMax,
    hpMax,
    armor: roundDown(level / 2),
    damage: roundDown(level * 1.5),
    isLootable: false,
    level,
    detailType: 'detailed',
    isNearby: false,
    lastSeenTick: 0,
    lastLocation: gameState.partyState.currentLocation,
    lastArea: gameState.partyState.currentLocationArea,
    relationship: 0,
    status: '',
  }
}

function describePlayer({ summaries }: GameState, player: CharacterState) {
  const { characterName: name, race, class: playerClass, characterLevel: level } = player
  const { gender, traits, personality } = player
  const character = { name, race, class: playerClass, level, gender, traits, personality }
  // The last five summaries, oldest first; fewer when the game has fewer.
  const history = summaries.slice(-5).map(({ summary }) => summary)
  return `Transform this player character into an NPC:
Character: ${JSON.stringify(character)}

Recent History:
${history.join('\n')}`
}

function readDetails(text: string, characterName: string) {
  try {
    const details = readRecord(readRecord(parseStrictJson(text)).npcDetails)
    // An answer like {"npcDetails":{}} counts as a failure, or an NPC without any description
    // would come of it.
    if (Object.keys(details).length === 0) throw new Error(`The answer tells nothing about ${characterName}`)
    return {
      name: readName(details.name) || characterName,
      description: readText(details.description),
      basicInfo: readText(details.basicInfo),
      hiddenInfo: readText(details.hiddenInfo),
      personality: readTexts(details.personality),
      abilities: readTexts(details.abilities),
      items: readTexts(details.items),
    }
  } catch (error) {
    // The cause goes to the console, and the caller gets an error that names the character. A
    // rejection of runAITask itself happens outside this try and passes on unchanged.
    console.error('Error transforming player to NPC:', error)
    throw new Error(`What becomes of ${characterName} couldn't be written`)
  }
}
