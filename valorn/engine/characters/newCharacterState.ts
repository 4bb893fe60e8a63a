/*
 * Builds the record that a character starts the game with, from the player's choices, the world's
 * rules and the legacy of earlier characters. The race bonuses go onto the attributes first,
 * because the maxima of the resources are worked out from the raised values. Skills come from the
 * class and from the player's own picks, and their thresholds from the world's experience table.
 * Names written by players and world authors are matched in any letter case. The choices and the
 * world are read, not changed.
 */
import type { CharacterResource, CharacterState, Skill } from '../records/character'
import { mapEntries, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { CharacterChoices } from '../records/worldConfig'
import type { WorldState } from '../world/worldState'
import { capitalizeWords, findEntry, nameMatch } from './names'
import {
  getCharacterXPLevels,
  getNextClassAdvancement,
  getNGPlusXPMultiplier,
  getSkillAttribute,
  getSkillXPLevels,
  getThreshold,
} from './progression'

/** The level of a skill that the player adds to those of the class. */
const chosenSkillLevel = 10

/** The record of a new character, with nothing in its pockets yet. */
export function newCharacterState(
  choices: CharacterChoices,
  worldState: WorldState,
  legacyState: GameState['legacyState'],
): CharacterState {
  const { gender, race, characterClass, generatedBackstory, backgroundElements, portraitUrl } = choices
  // Worked out once and used twice: the record stores these values, and `newResources` derives the
  // maxima from them.
  const attributes = addRaceBonuses(choices)
  return {
    characterName: capitalizeWords(choices.name.trim()),
    gender,
    race,
    class: characterClass,
    nextClassAdvancement: getNextClassAdvancement(worldState, characterClass.tier),
    lastTrainingTick: 0,
    characterLevel: 1,
    characterXP: 0,
    characterXPGain: 0,
    characterXPToNextLevel: getThreshold(getCharacterXPLevels(worldState), 1),
    attributes,
    characterResources: newResources(worldState, attributes),
    skills: newSkills(choices, worldState),
    skillXPGains: [],
    freePerks: 0,
    unlockedPerks: [],
    availableCustomPerks: [],
    traits: [],
    statusEffects: [],
    inventory: {},
    customBackground: generatedBackstory || backgroundElements,
    portraitUrl: portraitUrl || '',
    ...(legacyState?.legacyNumber && { ngPlusXPMultiplier: getNGPlusXPMultiplier({ legacyState }) }),
  }
}

/** An attribute of 0 stays at 0: the character doesn't have it. */
function addRaceBonuses({ attributes, race }: CharacterChoices) {
  // The test for 0 looks at the chosen value, before the bonus: with a bonus of 2, 12 becomes 14
  // but 0 stays 0. A bonus for an attribute that isn't among the chosen ones has no effect.
  return mapEntries(attributes, (value, name) =>
    value === 0 ? 0 : value + (findEntry(race.attributeBonuses, name) ?? 0),
  )
}

/** All full. An attribute may raise the maximum of one resource. */
function newResources({ worldConfig }: WorldState, attributes: Record<string, number>) {
  const modifiers = Object.entries(worldConfig.attributeSettings.attributeStatModifiers)
  const resources: Record<string, CharacterResource> = {}
  for (const { name, baseValue } of Object.values(worldConfig.resourceSettings.resources)) {
    // The modifiers are keyed by attribute, and `variable` names the resource that gains. With a
    // base value of 20, an amount of 2 and an attribute of 14, the bonus is 28 and the maximum 48.
    // A missing amount or attribute adds 0.
    const bonuses = modifiers
      .filter(([, { variable }]) => nameMatch(variable, name))
      .map(([attribute, { amount }]) => (amount ?? 0) * (findEntry(attributes, attribute) ?? 0))
    // The sum starts from the base value, so a resource without modifiers keeps just that.
    const max = bonuses.reduce((sum, bonus) => sum + bonus, baseValue)
    setEntry(resources, name, { name, value: max, max })
  }
  return resources
}

/** The skills of the class, then those that the player added. */
function newSkills(
  { characterClass: { skillBonuses }, additionalSkills }: CharacterChoices,
  worldState: WorldState,
) {
  const levels = getSkillXPLevels(worldState)
  const skills: Record<string, Skill> = {}
  // The threshold of a skill at level 0 is that of level 1, see `getThreshold`.
  const addSkill = (name: string, level: number) =>
    setEntry(skills, name, {
      name,
      level,
      xp: 0,
      xpToNextLevel: getThreshold(levels, level),
      attribute: getSkillAttribute(worldState, name),
    })
  // A class bonus of 0 stays 0; one that is null or missing means level 1.
  for (const [name, bonus] of Object.entries(skillBonuses)) addSkill(name, bonus ?? 1)
  // A pick that the class already brings, in whatever letter case, is skipped, or its class level
  // would give way to `chosenSkillLevel`. Empty picks are skipped, too.
  for (const name of additionalSkills)
    if (name && !findEntry(skillBonuses, name)) addSkill(name, chosenSkillLevel)
  return skills
}
