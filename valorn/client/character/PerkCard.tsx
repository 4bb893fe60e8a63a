import { BusyButton, Column, Text } from '../../../kit'
import type { Perk } from '../../engine'
import { Line } from '../sheet/Section'
import { capFirstLetter } from './wording'

interface PerkCardProps {
  perk: Perk
  isUnlockable: boolean
  onUnlock?: () => void
  disabled: boolean
}

export function PerkCard({ perk, isUnlockable, onUnlock, disabled }: PerkCardProps) {
  const { name, description, strength, cooldown, source, sourceSpecific } = perk
  const facts = [
    source?.toLowerCase() === 'skill' && `Skill: ${sourceSpecific}`,
    `Strength: ${strength}`,
    cooldown && `Cooldown: ${cooldown} actions`,
  ]
  return (
    <Column gap="$2" padding="$2" borderRadius="$1" backgroundColor="$coreA05">
      <Text large fontWeight="700">
        {capFirstLetter(name)}
      </Text>
      <Text small color="$coreA8">
        {facts.filter(Boolean).join(' | ')}
      </Text>
      <Line>{description}</Line>
      {isUnlockable && onUnlock && (
        <BusyButton
          theme="primary"
          alignSelf="flex-start"
          label="Unlock Perk"
          aria-label={`Unlock ${name} perk`}
          disabled={disabled}
          onPress={onUnlock}
        />
      )}
    </Column>
  )
}
