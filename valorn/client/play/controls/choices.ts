import { capitalizeWords, isPerkDisabled } from '../../../engine'
import type { CharacterState, GameState } from '../../../engine'

export interface Choice {
  label: string
  value: string
}

const byLabel = (choices: Choice[]) =>
  choices.sort((one, other) => (one.label < other.label ? -1 : one.label > other.label ? 1 : 0))

export const usablePerks = ({ unlockedPerks }: CharacterState) =>
  unlockedPerks.filter(({ type }) => type !== 'passive')

/** The local player's perks, with their strength or the turns until they can be used again. */
export const abilityChoices = (gameState: GameState, player: CharacterState) =>
  byLabel(
    usablePerks(player).map((perk) => {
      const { name, strength, lastUsedTick = 0, cooldown = 0 } = perk
      const note = isPerkDisabled({ perk, gameState })
        ? `ready in ${lastUsedTick + cooldown - gameState.engineState.ticks}`
        : `+${strength}`
      return { value: name, label: `${name} (${note})` }
    }),
  )

export const skillChoices = ({ skills }: CharacterState) =>
  byLabel(Object.keys(skills).map((key) => ({ value: key, label: capitalizeWords(key) })))

/** Only what is worn or held. */
export const itemChoices = ({ inventory }: CharacterState) =>
  byLabel(
    Object.entries(inventory)
      .filter(([, { equippedSlot }]) => equippedSlot)
      .map(([name]) => ({ value: name, label: capitalizeWords(name) })),
  )

/** Texts that may be worth submitting now. */
export function offeredTexts({ players, partyState, messages }: GameState) {
  const unconscious = Object.keys(players).filter((key) => players[key].statusEffects.includes('unconscious'))
  const helpless = new Set([...(partyState.restrainedPlayers ?? []), ...unconscious])
  const wasContinued = messages
    .slice(-6)
    .some((message) => message.toLowerCase().includes('continue the story'))
  return [
    ...(helpless.size === Object.keys(players).length ? ['Fast Forward'] : []),
    ...(wasContinued ? [] : ['Continue the story']),
  ]
}
