/*
 * Turns the player's pending offer into a skill at level 1, awards experience for it and reports
 * the event. The offer is consumed even if the skill turns out to be known already. Messages are
 * appended to the game message, so earlier text of the turn survives.
 */
import type { Command } from '../records/command'
import { setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import { roundDown } from '../rounding'
import type { SendEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'
import { getPlayer } from './findCharacter'
import { findEntry, findKey } from './names'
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
  // Removed before the check for a known skill, so that a useless offer doesn't stay pending. The
  // event below still reads it through the local variable.
  delete player.pendingSkillToLearn
  if (findKey(player.skills, skill)) {
    uiState.gameMessage += `\n\nYou already know the ${skill} skill.`
    return gameState
  }

  // The world's own attribute for the skill wins; the offered one steps in when the skill is
  // unknown to the world or its attribute is empty.
  const attribute = findEntry(allSkills, skill)?.attribute || offered.attribute
  const newSkill = { name: skill, level: 1, xp: 0, xpToNextLevel: 100, attribute }
  setEntry(player.skills, skill.toLowerCase(), newSkill)

  const baseAward = worldConfig.skillSettings.xpFromNewSkill ?? defaultAward
  // Fractions are lost: a base of 25 with a multiplier of 1.5 gives 37, not 37.5.
  const award = roundDown(baseAward * getNGPlusXPMultiplier(gameState, player))
  player.characterXP += award
  uiState.gameMessage += `\n\nYou have learned "${skill}"! +${award} XP`
  const metadata = { skill: offered }
  await sendEvent({ eventName: 'valorn_new_skill_learned', eventVariation: skill, metadata }, gameState)
  return gameState
}
