import { Column, Heading } from '../../../kit'
import { getAvailablePerks } from '../../engine'
import type { CharacterState, GameState, WorldState } from '../../engine'
import { Line } from '../sheet/Section'
import { usePlayerCommand } from '../state/usePlayerCommand'
import { useValornState } from '../state/ValornState'
import { PerkCard } from './PerkCard'

interface PerkPageProps {
  gameState: GameState
  worldState: WorldState
  player: CharacterState
  isUnlocked: boolean
}

/** The perks that the character has, or those that it could have. */
export function PerkPage({ gameState, worldState, player, isUnlocked }: PerkPageProps) {
  const { commandLoading, getLocalPlayerName } = useValornState()
  const run = usePlayerCommand()
  const { freePerks, unlockedPerks } = player
  const perks = isUnlocked
    ? unlockedPerks
    : getAvailablePerks(gameState, worldState, getLocalPlayerName() ?? '').reverse()

  return (
    <>
      <Line color="$coreA8">Perk Points Available to Spend: {freePerks}</Line>
      <Column gap="$2">
        <Heading extraSmall marginBottom="$1">
          {isUnlocked ? 'Unlocked Perks' : 'Available Perks'}
        </Heading>
        {perks.map((perk, index) => (
          <PerkCard
            key={`${perk.name} ${index}`}
            perk={perk}
            isUnlockable={!isUnlocked && freePerks > 0}
            disabled={commandLoading}
            onUnlock={() => run({ type: 'UnlockPerk', input: perk.name })}
          />
        ))}
      </Column>
    </>
  )
}
