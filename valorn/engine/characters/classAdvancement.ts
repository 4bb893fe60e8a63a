/*
 * Moves a character to a class of a further tier in two separate steps, proposing and taking. The
 * first asks the AI for classes, reads its answer into well-formed records and stores them in the
 * player's classAdvancementOptions. The second looks for the command's input among those stored
 * names, adds the bonuses of that class to the skills and empties the list. A class must therefore
 * be proposed and stored before it can be taken. Both steps write directly to the player's record
 * in the game state.
 */
import { answerText, user, type RunAITask } from '../ai/aiTask'
import {
  parseJsonResponse,
  readChoice,
  readName,
  readNumber,
  readRecord,
  readRecords,
  readText,
  type AnswerRecord,
} from '../ai/answers'
import type { CharacterClass, CharacterState } from '../records/character'
import type { Command } from '../records/command'
import { getEntry, mapEntries, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import { roundHalfUp } from '../rounding'
import { getSkillNames } from '../../generation/state/skillNames'
import type { WorldState } from '../world/worldState'
import { classOptionInstructions } from './classOptionInstructions'
import { findPlayer, getPlayer } from './findCharacter'
import { findKey } from './names'
import {
  findClassTier,
  getNextClassAdvancement,
  getNextTierString,
  getSkillAttribute,
  getSkillXPLevels,
  getThreshold,
} from './progression'

/** Has the AI propose classes of the next tier, and stores them on the character. */
export async function getNextClasses(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
  runAITask: RunAITask,
): Promise<GameState> {
  // The copy is shallow: the new command stays out of the caller's state, but the players are
  // shared, so the options written below show up in both.
  const next = { ...gameState, command }
  const options = await getClassAdvancementOptions(next, worldState, runAITask, command)
  // A failed AI request arrives here as an empty list, which replaces any options stored earlier.
  getPlayer(next, command.player).classAdvancementOptions = options
  return next
}

/** Classes of the next tier, no two of one name. */
export async function getClassAdvancementOptions(
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  command: Command,
): Promise<CharacterClass[]> {
  const tier = getNextTierString(worldState, getPlayer(gameState, command.player).class.tier)
  const options = await generateClassOptions({ tier, gameState, worldState, runAITask, command })
  const names = options?.map(({ name }) => name)
  // Keeps the first class of each name, compared exactly: of Warden, Scout, Warden the last has
  // index 2 while indexOf gives 0, so it goes. upgradeClass finds a class by its name and would
  // never reach the second Warden.
  return options?.filter(({ name }, index) => names?.indexOf(name) === index) ?? []
}

/** Nothing when the AI fails. */
export async function generateClassOptions({
  tier,
  gameState,
  worldState,
  runAITask,
  command,
}: {
  tier: string
  gameState: GameState
  worldState: WorldState
  runAITask: RunAITask
  command: Command
}): Promise<CharacterClass[] | undefined> {
  const { classSettings, storySettings } = worldState.worldConfig
  const tierSettings = findClassTier(worldState, tier)
  // Thrown outside the try block, so an unknown tier rejects the call, whereas a failed request or
  // an unreadable answer ends in undefined.
  if (!tierSettings) throw new Error('Bad Class Tier')
  const player = findPlayer(gameState, command.player)?.player
  if (!player) return undefined

  const { devModels } = gameState.gameSettings
  const skills = getSkillNames(worldState, [player]).join(', ')
  try {
    const answer = await runAITask({
      task: 'generateClassOptions',
      instructions: classOptionInstructions,
      messages: [
        user(`World Background: ${storySettings.worldBackground}`),
        user(`Potential skills are found below. Skills must be one of these.\n\n${skills}`),
        user(describeCharacter(gameState, player, tier, tierSettings.bonusSkillPoints)),
        user('<generate-class-options>'),
      ],
      devMode: devModels,
    })
    if (devModels) console.log('Class options:', answerText(answer))
    const { classOptions } = readRecord(parseJsonResponse(answerText(answer), 'class-options'))
    const tiers = Object.keys(classSettings.classTiers)
    // A tier that isn't among the world's falls back to the requested one; a known tier is kept
    // even where it differs from the request. Options without a name are dropped, because the name
    // is what a command picks them by.
    return readRecords(classOptions)
      .map((option) => readClass(option, readChoice(option.tier, tiers) ?? tier))
      .filter(({ name }) => name)
  } catch (error) {
    console.error('Error generating class options:', error)
    return undefined
  }
}

/** The skills go by their keys, because the bonuses of a class are added to the skills of exactly those names. */
function describeCharacter(
  { summaries }: GameState,
  { class: { name, tier }, skills }: CharacterState,
  nextTier: string,
  skillPoints: number,
) {
  // The eight highest levels, best first. The prompt asks for at least one bonus outside this
  // list.
  const strongest = Object.keys(skills)
    .sort((a, b) => skills[b].level - skills[a].level)
    .slice(0, 8)
  const adventures = summaries.slice(-20).map(({ summary }) => summary)
  return `
Create a class of the tier "${nextTier}" that represents how this character has grown.

Current Class: ${name} (${tier})
Strongest Skills: ${strongest.join(', ')}
Recent Adventures: ${adventures.join(' ')}

The class must feel like a natural evolution of the character's journey.
The class must include ${skillPoints} skill points.
The class must not be named "${name}".
At least one skill bonus must be for a skill that is not among the strongest skills.
`.trim()
}

/**
 * Brings each bonus to a whole number of at least 0, so that a class can't lower a skill: 2.5
 * becomes 3, while -2 or a value that can't be read as a number becomes 0.
 */
function readClass({ name, description, skillBonuses }: AnswerRecord, tier: string): CharacterClass {
  return {
    name: readName(name),
    tier,
    description: readText(description),
    skillBonuses: mapEntries(readRecord(skillBonuses), (bonus) =>
      Math.max(0, roundHalfUp(readNumber(bonus) ?? 0)),
    ),
  }
}

/** Takes the proposed class that the command names. */
export async function upgradeClass(
  gameState: GameState,
  worldState: WorldState,
  command: Command,
): Promise<GameState> {
  const player = getPlayer(gameState, command.player)
  const newClass = player.classAdvancementOptions?.find(({ name }) => name === command.input)
  // A repeated command also ends here, because the list is emptied once a class is taken, so the
  // bonuses aren't added twice.
  if (!newClass) return gameState

  player.nextClassAdvancement = getNextClassAdvancement(worldState, newClass.tier)
  const levels = getSkillXPLevels(worldState)
  for (const [name, bonus] of Object.entries(newClass.skillBonuses)) {
    // A skill that the player has under another spelling keeps its key; otherwise the name from
    // the class becomes the key of a new skill.
    const key = findKey(player.skills, name) ?? name
    const known = getEntry(player.skills, key)
    const level = (known?.level ?? 0) + (bonus ?? 0)
    const attribute = getSkillAttribute(worldState, name)
    // The order of the spread matters. A known skill overrides the default name, xp and attribute,
    // but not the new level and its threshold: level 5 with a bonus of 2 becomes 7 and keeps its
    // xp, while an unknown skill starts at level 2 with xp 0.
    const skill = { name, xp: 0, attribute, ...known, level, xpToNextLevel: getThreshold(levels, level) }
    setEntry(player.skills, key, skill)
  }
  player.class = newClass
  player.classAdvancementOptions = []
  return gameState
}
