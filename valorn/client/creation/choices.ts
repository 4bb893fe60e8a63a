import { dmStoryStartFilters, findEntry } from '../../engine'
import type { CharacterOptions, StoryStart } from '../../engine'

type SkillPair = [string, string]

const difficulties = ['Extreme', 'Hard', 'Medium', 'Easy']

/** The story starts that a storyteller offers. One without a difficulty, or for several players, is for all. */
export function offeredStarts(storyStarts: StoryStart[], storyteller: string) {
  const filters: Partial<Record<string, string[]>> = dmStoryStartFilters
  const offered = filters[storyteller] ?? difficulties
  return storyStarts.filter(({ name }) => {
    const difficulty = difficulties.find((word) => name.includes(`(${word})`))
    return name.includes('(Multiplayer)') || !difficulty || offered.includes(difficulty)
  })
}

/** The skills that can be added to those of the class, in the order of their names. */
export function addableSkills({ allSkills, classes }: CharacterOptions, characterClass: string) {
  const classSkills = classes[characterClass]?.skillBonuses ?? {}
  return Object.keys(allSkills)
    .filter((skill) => findEntry(classSkills, skill) === undefined)
    .sort()
}

/** Skills that the class has by now, or that were chosen twice, give way to others. */
export function repairSkills(
  [first, second]: SkillPair,
  addable: string[],
  pick: <T>(list: T[]) => T | undefined,
): SkillPair {
  const isFirstWrong = first !== '' && !addable.includes(first)
  const isSecondWrong = second !== '' && (!addable.includes(second) || second === first)
  if (!isFirstWrong && !isSecondWrong) return [first, second]

  const kept = isFirstWrong || first === '' ? (pick(addable) ?? '') : first
  const others = addable.filter((skill) => skill !== kept)
  // The new first one may be what the second was.
  const needsOther = isSecondWrong || second === '' || second === kept
  return [kept, needsOther ? (pick(others) ?? '') : second]
}

/** "Stealth [DEX]" */
export const skillLabel = (skill: string, { allSkills }: CharacterOptions) =>
  `${skill} ${attributeMark(skill, allSkills)}`

export const attributeMark = (skill: string, allSkills: CharacterOptions['allSkills']) =>
  `[${(findEntry(allSkills, skill)?.attribute ?? '').slice(0, 3).toUpperCase()}]`
