import { nameMatch } from '../characters/names'
import type { CharacterState } from '../records/character'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { ItemBonus } from '../records/item'

/** What each worn item adds to a skill, an attribute, or to "damage" and "armor". */
export function getEquippedBonuses(
  { items }: GameState,
  { inventory }: CharacterState,
  type: ItemBonus['type'],
  variable: string,
) {
  return Object.values(inventory)
    .filter(({ equippedSlot }) => equippedSlot)
    .map(({ name }) => getEntry(items, name)?.bonuses ?? [])
    .map(
      (bonuses) =>
        bonuses.find((bonus) => bonus.type === type && nameMatch(bonus.variable, variable))?.value ?? 0,
    )
}
