import type { CharacterClass } from '../../engine'

/** "swordsmanship" becomes "Swordsmanship"; the rest of the text stays. */
export const capFirstLetter = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** "Stealth: +5, Bows: +2" */
export const classBonuses = ({ skillBonuses }: CharacterClass) =>
  Object.entries(skillBonuses)
    .map(([skill, bonus]) => `${capFirstLetter(skill)}: +${bonus}`)
    .join(', ')
