import type { Command } from '../records/command'
import { getEntry, hasEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import { roundDown } from '../rounding'
import type { SendEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'
import { findKey, getPlayer } from './findCharacter'
import { getNGPlusXPMultiplier } from './progression'

const defaultAward = 50

/** Learns the skill that training offered. */
export async function confirmLearnSkill(
  gameState: GameState,
  { worldConfig, allSkills }: WorldState,
  command: Command,
  sendEvent: SendEvent,
): Promise<GameState> {
  const { uiState } = gameState
  const player = getPlayer(gameState, command.player)
  const offered = player.pendingSkillToLearn
  if (!offered) {
    uiState.gameMessage += '\n\nNo new skill is pending to learn.'
    return gameState
  }

  const { skill } = offered
  const key = skill.toLowerCase()
  delete player.pendingSkillToLearn
  if (hasEntry(player.skills, key)) {
    uiState.gameMessage += `\n\nYou already know the ${skill} skill.`
    return gameState
  }

  const attribute = getEntry(allSkills, findKey(allSkills, skill))?.attribute || offered.attribute
  setEntry(player.skills, key, { name: skill, level: 1, xp: 0, xpToNextLevel: 100, attribute })

  const baseAward = worldConfig.skillSettings.xpFromNewSkill ?? defaultAward
  const award = roundDown(baseAward * getNGPlusXPMultiplier(gameState, player))
  player.characterXP += award
  uiState.gameMessage += `\n\nYou have learned "${skill}"! +${award} XP`
  const metadata = { skill: offered }
  await sendEvent({ eventName: 'valorn_new_skill_learned', eventVariation: skill, metadata }, gameState)
  return gameState
}
