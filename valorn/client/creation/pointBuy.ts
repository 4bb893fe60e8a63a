import type { CharacterOptions } from '../../engine'

type AttributeDetails = CharacterOptions['attributeDetails']

/** The attributes without the race's bonuses, and the points left to raise them with. */
export interface Purse {
  attributes: Record<string, number>
  points: number
}

/** `extraPoints` come from the heroes who retired before. */
export const newPurse = (
  { attributeNames, startingAttributeValue, startingAttributePoints }: AttributeDetails,
  extraPoints = 0,
): Purse => ({
  attributes: Object.fromEntries(attributeNames.map((name) => [name, startingAttributeValue])),
  points: (startingAttributePoints ?? 0) + extraPoints,
})

/** Whether it holds the very attributes that the world has. */
export const isPurseFor = ({ attributeNames }: AttributeDetails, { attributes }: Purse) =>
  Object.keys(attributes).length === new Set(attributeNames).size &&
  attributeNames.every((name) => Object.hasOwn(attributes, name))

export const canRaise = (
  name: string,
  { attributes, points }: Purse,
  { maxStartingAttribute }: AttributeDetails,
) => attributes[name] >= 1 && attributes[name] < maxStartingAttribute && points > 0

export const canLower = (name: string, { attributes }: Purse) => attributes[name] > 1

/** Every step costs one point, and gives one back. */
export const change = (name: string, { attributes, points }: Purse, step: 1 | -1): Purse => ({
  attributes: { ...attributes, [name]: attributes[name] + step },
  points: points - step,
})

const ladder: [from: number, word: string][] = [
  [18, 'Exceptional'],
  [16, 'Great'],
  [14, 'Very Good'],
  [12, 'Good'],
  [10, 'Above Average'],
  [8, 'Average'],
  [6, 'Below Average'],
  [4, 'Poor'],
]

export const getAttributeDescription = (value: number) =>
  ladder.find(([from]) => value >= from)?.[1] ?? 'Terrible'
