import { useState } from 'react'

import { GameSheet } from '../sheet/GameSheet'
import { useLocalPlayer } from '../state/useLocalPlayer'
import { useGameState, useValornState } from '../state/ValornState'
import { CharacterPage } from './CharacterPage'
import { PerkPage } from './PerkPage'

interface CharacterModalProps {
  open: boolean
  /** Called for every way of closing. */
  onClose: () => void
  /** Opens the choice of a class over the sheet, which stays open. */
  onAdvanceClass: () => void
}

const tabs = [
  { tab: 'character', label: 'Character', icon: 'sword' },
  { tab: 'unlockedPerks', label: 'Unlocked Perks', icon: 'wand' },
  { tab: 'availablePerks', label: 'Available Perks', icon: 'lock' },
] as const

/** The local player's character sheet. */
export function CharacterModal({ open, onClose, onAdvanceClass }: CharacterModalProps) {
  const { worldState } = useValornState()
  const gameState = useGameState()
  const player = useLocalPlayer()
  const [shown, setShown] = useState<(typeof tabs)[number]['tab']>('character')
  if (!gameState || !worldState || !player) return null

  const page = { gameState, worldState, player }
  return (
    <GameSheet
      open={open}
      setOpen={onClose}
      title="Character"
      icon="run"
      disableDrag
      tabs={{ tabs, active: shown, onChange: setShown }}
      gap="$4"
    >
      {shown === 'character' ? (
        <CharacterPage {...page} onClose={onClose} onAdvanceClass={onAdvanceClass} />
      ) : (
        <PerkPage {...page} isUnlocked={shown === 'unlockedPerks'} />
      )}
    </GameSheet>
  )
}
