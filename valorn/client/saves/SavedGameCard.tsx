import {
  Button,
  Center,
  Column,
  Heading,
  Icon,
  Image,
  Row,
  SavingSpinner,
  Text,
  timeSince,
} from '../../../kit'
import { capitalizeWords } from '../../engine'
import type { SavedGame } from '../state/ValornState'

interface SavedGameCardProps {
  game: SavedGame
  /** It is loaded: going on takes no time. */
  isRunning: boolean
  isOpening: boolean
  disabled: boolean
  onPress: () => void
}

/** One slot, by what a person remembers of its game. */
export function SavedGameCard({ game, isRunning, isOpening, disabled, onPress }: SavedGameCardProps) {
  const { slotNumber, portraitUrl, worldTitle, updatedAt } = game
  const name = game.characterName ?? 'A new hero is awaited'
  const hero = [game.characterLevel && `Level ${game.characterLevel}`, game.className]
    .filter(Boolean)
    .join(' ')
  const about = [hero, game.location].filter(Boolean).join(' · ')
  const last = [worldTitle, isRunning ? 'being played' : updatedAt && `played ${timeSince(updatedAt)}`]
    .filter(Boolean)
    .join(' · ')

  return (
    <Button
      theme="coreA1"
      height="auto"
      padding="$2"
      gap="$3"
      justifyContent="flex-start"
      aria-label={`Slot ${slotNumber}: ${[name, about, last].filter(Boolean).join(', ')}`}
      disabled={disabled}
      onPress={onPress}
    >
      <Center width={64} height={80} borderRadius="$1" overflow="hidden" backgroundColor="$coreA1">
        {portraitUrl ? <Image src={portraitUrl} width={64} height={80} /> : <Icon name="sword" large />}
      </Center>
      <Column flex={1} gap="$2">
        <Row alignItems="center" justifyContent="space-between" gap="$2" minHeight={20}>
          <Heading extraSmall inRow numberOfLines={1} flexShrink={1}>
            {name}
          </Heading>
          {isOpening ? <SavingSpinner /> : <Text label>Slot {slotNumber}</Text>}
        </Row>
        <Text numberOfLines={2} lineHeight="$3" margin={0}>
          {capitalizeWords(about)}
        </Text>
        <Text small color="$coreA8" numberOfLines={1}>
          {last}
        </Text>
      </Column>
    </Button>
  )
}
