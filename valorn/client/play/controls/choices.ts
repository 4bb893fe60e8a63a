import { capitalizeWords, findPlayer, isPerkDisabled } from '../../../engine'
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
export function offeredTexts(gameState: GameState) {
  const { players, partyState, messages } = gameState
  // The restrained are listed by the names that people read.
  const restrained = (partyState.restrainedPlayers ?? []).map((name) => findPlayer(gameState, name)?.key)
  const isHelpless = (key: string) =>
    restrained.includes(key) || players[key].statusEffects.includes('unconscious')
  const wasContinued = messages
    .slice(-6)
    .some((message) => message.toLowerCase().includes('continue the story'))
  return [
    ...(Object.keys(players).every(isHelpless) ? ['Fast Forward'] : []),
    ...(wasContinued ? [] : ['Continue the story']),
  ]
}
