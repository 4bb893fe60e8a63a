/*
 * Turns what players did into skill experience, levels and chances to learn new skills.
 * `addTrainingFromActions` queues gains on each player, and `trainSkills` later works through that
 * queue together with the gains read from the story, then empties it. A gain for a skill the
 * player has adds experience; for one they lack, it gives a chance to learn it. `canTrainSkills`
 * tells whether the turn counts at all, but `trainSkills` does not ask it, so that is up to the
 * caller.
 */
import { findPlayer } from '../../engine/characters/findCharacter'
import { findEntry, nameMatch } from '../../engine/characters/names'
import {
  getNGPlusXPMultiplier,
  getSkillAttribute,
  getSkillXPLevels,
  getThreshold,
} from '../../engine/characters/progression'
import type { CharacterState, Skill, SkillXPGain } from '../../engine/records/character'
import { getEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import { roundDown } from '../../engine/rounding'
import { getRandom } from '../../engine/turn/getRandom'
import type { SendEvent } from '../../engine/turn/phase'
import { getPendingCommands, getPlayerActionInfo } from '../../engine/turn/turnRecords'
import type { WorldState } from '../../engine/world/worldState'

const untaughtDifficulties = ['impossible', 'simple', 'easy']
/** What a skill's attribute counts as when the character lacks it. */
const defaultAttribute = 10

/** Whoever tried something that wasn't easy trains the skill it took, and more by succeeding. */
export function addTrainingFromActions(gameState: GameState, worldState: WorldState) {
  for (const command of getPendingCommands(gameState)) {
    const player = findPlayer(gameState, command.player)?.player
    const check = getPlayerActionInfo(gameState, command.player)
    // A command without a player or without a recorded check teaches nothing.
    if (!player || !check) continue

    const { relevantSkill: skill, difficulty } = check.modelResult
    // A check may rest on a bare attribute, which is not a skill and can't be trained here.
    if (!skill || isAttribute(player, skill) || untaughtDifficulties.includes(difficulty)) continue
    player.skillXPGains.push({
      characterName: player.characterName,
      skill,
      amount: check.success ? 'medium' : 'small',
      attribute: getSkillAttribute(worldState, skill),
    })
  }
}

/** Only a turn in which somebody acted, and not in vain, trains anything. */
export function canTrainSkills(gameState: GameState) {
  const commands = getPendingCommands(gameState)
  if (commands.some(({ input }) => input.toLowerCase().includes('/dev'))) return true
  const actions = commands.filter(({ type }) => type === 'Action')
  // With no action among the pending commands, the game's current command decides.
  if (actions.length === 0) return gameState.command?.type === 'Action'
  // An action without a recorded check has no difficulty, so it differs from "impossible" and
  // counts as training.
  return actions.some(
    ({ player }) => getPlayerActionInfo(gameState, player)?.modelResult.difficulty !== 'impossible',
  )
}

/** Applies what waits on each player, then what the AI read from the story. */
export function trainSkills(
  gameState: GameState,
  worldState: WorldState,
  storyGains: SkillXPGain[],
  sendEvent: SendEvent,
) {
  for (const player of Object.values(gameState.players)) {
    // Story gains carry whatever name the AI wrote. One that matches no player belongs to nobody
    // and is dropped.
    const isOwn = ({ characterName }: SkillXPGain) => findPlayer(gameState, characterName)?.player === player
    for (const gain of [...player.skillXPGains, ...storyGains.filter(isOwn)]) {
      applyGain(gameState, worldState, player, gain, sendEvent)
    }
    // Without this the same gains would be paid again the next time.
    player.skillXPGains = []
  }
}

function applyGain(
  gameState: GameState,
  worldState: WorldState,
  player: CharacterState,
  gain: SkillXPGain,
  sendEvent: SendEvent,
) {
  const name = gain.skill.trim().toLowerCase()
  const { skillXPRewards } = worldState.worldConfig.skillSettings
  // The amount may come from the AI, so it is looked up before it is used as a key into the
  // rewards.
  const isKnownAmount = getEntry(skillXPRewards, gain.amount) !== undefined
  if (!isKnownAmount || !name || name === 'none' || isAttribute(player, name)) return

  const luck = 1 + 0.3 * getRandom(gameState, 'adjustedReward')
  // Not a plain lookup: a "huge" gain can start the cooldown here, even if the player turns out to
  // lack the skill. It must therefore run once per gain, and after the checks above.
  const reward = getReward(gameState, worldState, player, gain.amount)
  // For example, a reward of 10 with a roll of 0.5 and a multiplier of 1 gives 11.5, rounded down
  // to 11.
  const xp = roundDown(reward * luck * getNGPlusXPMultiplier(gameState, player))
  const skill = findEntry(player.skills, name)
  if (skill) addSkillXP(gameState, worldState, player, { skill, name, xp }, sendEvent)
  else offerSkill(gameState, worldState, player, { ...gain, skill: name })
}

/** Hours of training pay off once in a while only. */
function getReward(
  { engineState }: GameState,
  { worldConfig }: WorldState,
  player: CharacterState,
  amount: SkillXPGain['amount'],
) {
  const { skillXPRewards, trainingCooldown } = worldConfig.skillSettings
  if (amount !== 'huge') return skillXPRewards[amount]
  // With a cooldown of 10 at tick 25, training at tick 16 is too recent and pays the medium
  // reward, while training at tick 15 lets the huge one through. The medium reward does not
  // restart the cooldown.
  if (player.lastTrainingTick > engineState.ticks - trainingCooldown) return skillXPRewards.medium ?? 0
  player.lastTrainingTick = engineState.ticks
  return skillXPRewards.huge
}

function addSkillXP(
  gameState: GameState,
  worldState: WorldState,
  player: CharacterState,
  { skill, name, xp }: { skill: Skill; name: string; xp: number },
  sendEvent: SendEvent,
) {
  const { maxSkillLevel, baseXPFromSkillUpgrade, charXPPerSkillLevel } = worldState.worldConfig.skillSettings
  const levels = getSkillXPLevels(worldState)
  const oldLevel = skill.level
  skill.xp += xp
  // One gain may bring several levels, and what is left carries over: 80 of 100 plus 30 makes a
  // level and leaves 10. The threshold has to be renewed inside the loop, or the next round would
  // test against the old level's.
  while (skill.xp >= skill.xpToNextLevel && skill.level <= maxSkillLevel) {
    skill.xp -= skill.xpToNextLevel
    skill.level += 1
    skill.xpToNextLevel = getThreshold(levels, skill.level)
  }
  if (skill.level === oldLevel) return

  // Paid once, by the level finally reached, however many levels were gained. With a base of 10
  // and 5 per level, reaching level 4 gives 30 before the multiplier.
  const base = roundDown(baseXPFromSkillUpgrade + skill.level * charXPPerSkillLevel)
  const award = roundDown(base * getNGPlusXPMultiplier(gameState, player))
  player.characterXPGain += award
  gameState.uiState.gameMessage += `\n\n${player.characterName}'s ${name} skill has leveled up from ${oldLevel} to ${skill.level}! +${award} XP`
  // Not awaited, so the turn doesn't wait for the event to be sent.
  void sendEvent({ eventName: 'valorn_skill_leveled_up', eventVariation: skill.name }, gameState)
}

/** With luck the player may learn a skill by using it. A high attribute helps. */
function offerSkill(
  gameState: GameState,
  { worldConfig, allSkills }: WorldState,
  player: CharacterState,
  { skill, amount, attribute: givenAttribute }: SkillXPGain,
) {
  const { baseChanceToLearnNewSkill, skillLearningBonusModifier } = worldConfig.skillSettings
  // The world's own attribute for the skill comes first; `||` lets an empty one fall through to
  // the gain's.
  const attribute = findEntry(allSkills, skill)?.attribute || givenAttribute
  const value = findEntry(player.attributes, attribute) ?? defaultAttribute
  // A value of 8 leaves the base chance as it is, and lower values reduce it. With a base of 0.1
  // and a modifier of 0.01, a value of 12 gives 0.14, or 0.07 for a small gain.
  const chance = baseChanceToLearnNewSkill + (value - 8) * skillLearningBonusModifier
  if (getRandom(gameState, 'learnSkillRoll') < (amount === 'small' ? chance / 2 : chance)) {
    // There is room for one skill, so a later success in the same turn replaces an earlier one.
    player.pendingSkillToLearn = { skill, attribute }
  }
}

function isAttribute({ attributes }: CharacterState, name: string) {
  return Object.keys(attributes).some((attribute) => nameMatch(attribute, name))
}
