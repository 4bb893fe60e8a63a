import { canBeSelected, Column, Text } from '../../../../kit'
import type { GameState } from '../../../engine'
import { statusLines } from './statusLines'

interface CharacterInfoProps {
  gameState: GameState
  /** The key of the player whose state is shown. */
  localPlayerName: string
}

/** How the local player and the party are, and where. */
export function CharacterInfo({ gameState, localPlayerName }: CharacterInfoProps) {
  return (
    <Column gap="$0.5" padding="$3" borderRadius="$2" backgroundColor="$coreA05">
      {statusLines(gameState, localPlayerName).map(([label, value]) => (
        <Text key={label} {...canBeSelected} color="$coreA8" lineHeight="$3" margin={0}>
          {label}
          <Text {...canBeSelected} color="$core9" lineHeight="$3" margin={0}>
            {value}
          </Text>
        </Text>
      ))}
    </Column>
  )
}
