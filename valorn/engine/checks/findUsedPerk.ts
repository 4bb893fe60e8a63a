import { mentions } from '../characters/names'
import { isPerkDisabled } from '../characters/perks'
import type { CharacterState } from '../records/character'
import type { GameState } from '../records/gameState'

/** A player uses a perk by writing its name, unless it cools down. Only the first one counts. */
export function findUsedPerk(gameState: GameState, { unlockedPerks }: CharacterState, input: string) {
  return unlockedPerks.find((perk) => mentions(input, perk.name) && !isPerkDisabled({ perk, gameState }))
}
