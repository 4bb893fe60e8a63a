/*
 * Turns the entries of the form into what the engine and the painter take. The names entered are
 * first resolved to the world's own race, class and story start; those choices then feed both the
 * new game's configuration, which goes back to plain names, and the portrait prompt. Entries and
 * choices passed on together must belong to the same character, since the configuration draws on
 * both.
 */
import type { CharacterChoices, CharacterOptions, LegacyState, NewGameConfig } from '../../engine'
import type { Entries } from './draft'

/** What the engine needs to know of the character, or why it can't be made yet. */
export function characterChoices(
  entries: Entries,
  { races, classes, storyStarts }: CharacterOptions,
  saveSlot: number,
): CharacterChoices {
  const { name, gender, additionalSkills, backgroundElements, selectedDM, portraitUrl } = entries
  const race = races[entries.race]
  const characterClass = classes[entries.characterClass]
  // The entries hold only names, and a world loaded again may no longer have them.
  if (!race || !characterClass) throw new Error('Class and Race are required')
  // An unknown start gives way to the first one, so only an empty list fails.
  const storyStart = storyStarts.find((start) => start.name === entries.storyStart) ?? storyStarts[0]
  if (!storyStart) throw new Error('No story start.')
  // Empty skill fields are dropped: ['', 'riding'] becomes ['riding']. The attributes are copied,
  // so changing the result leaves the purse alone.
  return {
    name,
    gender,
    race,
    characterClass,
    attributes: { ...entries.purse?.attributes },
    additionalSkills: additionalSkills.filter(Boolean),
    storyStart,
    backgroundElements,
    saveSlot,
    selectedDM,
    portraitUrl,
  }
}

interface NewGame {
  slotNumber: number
  worldShortId: string
  legacyState?: LegacyState
}

export function newGameConfig(entries: Entries, choices: CharacterChoices, game: NewGame): NewGameConfig {
  const { characterClass, race, storyStart, additionalSkills, attributes } = choices
  // Added skills begin at 0, and the class bonuses are spread after them to win: a skill chosen at
  // 0 that the class has at 2 ends at 2.
  return {
    ...game,
    characterConfig: {
      name: entries.name,
      class: characterClass.name,
      race: race.name,
      gender: entries.gender,
      attributes,
      skills: {
        ...Object.fromEntries(additionalSkills.map((skill) => [skill, 0])),
        ...characterClass.skillBonuses,
      },
      backstory: storyStart.name,
      generatedBackstory: entries.backstory,
      backgroundElements: entries.backgroundElements,
      portraitUrl: entries.portraitUrl,
    },
    partyConfig: { selectedDM: entries.selectedDM, difficulty: entries.difficulty },
  }
}

/** What the painter is told of the character; how they look is the backstory's second paragraph. */
export const portraitPrompt = ({ name, gender, characterClass, race }: CharacterChoices, backstory: string) =>
  [
    `Brushed portrait for the following character: ${name}`,
    `Gender: ${gender}`,
    `Class: ${characterClass.name}`,
    `Race: ${race.name}`,
    race.description,
    backstory.split('\n\n')[1] ?? '',
  ].join('\n')
