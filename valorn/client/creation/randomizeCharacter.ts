import { getNameDefaults } from '../../engine'
import type { CharacterOptions } from '../../engine'
import { addableSkills } from './choices'
import type { Entries } from './draft'
import { canRaise, change, newPurse } from './pointBuy'

/** Any of them; nothing when there is none. */
export const pickAny = <Item>(list: readonly Item[]): Item | undefined =>
  list[Math.floor(Math.random() * list.length)]

/**
 * Another character altogether. The storyteller, the difficulty, the elements of the backstory and the portrait stay,
 * and neither the storyteller's taste in beginnings nor the points of earlier heroes count here.
 */
export function randomizeCharacter(options: CharacterOptions): Partial<Entries> {
  const { races, classes, storyStarts, attributeDetails } = options
  const gender = pickAny(['male', 'female'] as const)!
  const characterClass = pickAny(Object.keys(classes)) ?? ''
  const skills = addableSkills(options, characterClass)
  const firstSkill = pickAny(skills) ?? ''

  let purse = newPurse(attributeDetails)
  // A world may give any number of points.
  const draws = Math.min((attributeDetails.startingAttributePoints ?? 0) * 2, 10_000)
  for (let draw = 0; draw < draws; draw++) {
    const name = pickAny(attributeDetails.attributeNames)
    if (name && canRaise(name, purse, attributeDetails)) purse = change(name, purse, 1)
  }

  return {
    gender,
    name: pickAny(getNameDefaults()[gender]) ?? '',
    race: pickAny(Object.keys(races)) ?? '',
    characterClass,
    storyStart: pickAny(storyStarts)?.name ?? '',
    additionalSkills: [firstSkill, pickAny(skills.filter((skill) => skill !== firstSkill)) ?? ''],
    purse,
    backstory: '',
    portraitPrompt: '',
  }
}
