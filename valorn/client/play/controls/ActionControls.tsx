/*
 * Draws a wrapping row with a select for the acting character, then selects and buttons for quick
 * actions. The character select is there whenever the game has players; the rest needs
 * canTakeActions. Using an ability, skill or item, leaving the location and asking the DM call
 * their callback and then moveOn, while ready-made texts go straight to submitInput. A running
 * command disables all of these controls.
 */
import { Box, Button, Row, Select } from '../../../../kit'
import type { GetProps } from '../../../../kit'
import type { GameState } from '../../../engine'
import { useValornState } from '../../state/ValornState'
import { useMoveOn } from '../useMoveOn'
import type { Choice } from './choices'

interface ActionControlsProps {
  gameState: GameState
  canTakeActions: boolean
  abilities: Choice[]
  skills: Choice[]
  items: Choice[]
  /** Texts that are offered to be submitted. */
  options: string[]
  useAbility: (name: string) => void
  useSkill: (name: string) => void
  useItem: (name: string) => void
  askAI: () => void
  submitInput: (text: string) => void
  openMap: () => void
}

const markers: Partial<Record<string, string>> = { SkipTurn: ' (Skipping)', Unconscious: ' (Unconscious)' }

/** Who acts on this device, and the quick ways to do so. */
export function ActionControls(props: ActionControlsProps) {
  const { gameState, canTakeActions, options, submitInput } = props
  const { commandLoading, getLocalPlayerName, setLocalPlayer } = useValornState()
  const { moveOn } = useMoveOn()
  const { players, partyState } = gameState
  const playerKeys = Object.keys(players)

  // Wraps a callback so that moveOn runs after it, in the same press.
  const then = (act: () => void) => () => {
    act()
    moveOn()
  }
  const characters = playerKeys.map((key) => {
    // Only the record's own keys count, so a player key such as "constructor" doesn't find
    // something inherited.
    const command = Object.hasOwn(partyState.pendingCommands ?? {}, key) && partyState.pendingCommands[key]
    // A pending SkipTurn gives "Character: Odo (Skipping)", a type that markers doesn't list gives
    // "Character: Odo (Done)", and no command leaves the name bare.
    const marker = command ? (markers[command.type] ?? ' (Done)') : ''
    return { value: key, label: `Character: ${players[key].characterName}${marker}` }
  })
  // These selects work as menus: the title is passed as the value at all times, so after a choice
  // they show it again. One without items is left out.
  const selects = [
    { title: 'Use Ability', items: props.abilities, choose: props.useAbility },
    { title: 'Use Skill', items: props.skills, choose: props.useSkill },
    { title: 'Use Item', items: props.items, choose: props.useItem },
  ]

  // Options are keyed by their text, so the same text mustn't come twice.
  return (
    <Row flexWrap="wrap" gap="$1">
      {playerKeys.length > 0 && (
        <Place flexBasis={280}>
          <Select
            items={characters}
            value={getLocalPlayerName()}
            onValueChange={setLocalPlayer}
            accessibilityLabel="Switch Character"
            disabled={commandLoading}
          />
        </Place>
      )}
      {canTakeActions && (
        <>
          {selects.map(
            ({ title, items, choose }) =>
              items.length > 0 && (
                <Place key={title}>
                  <Select
                    items={items}
                    value={title}
                    onValueChange={(value) => then(() => choose(value))()}
                    accessibilityLabel={title}
                    disabled={commandLoading}
                  />
                </Place>
              ),
          )}
          <Action label="Leave Location" onPress={then(props.openMap)} />
          <Action label="Ask the DM" onPress={then(props.askAI)} />
          {options.map((option) => (
            <Action key={option} label={option} onPress={() => submitInput(option)} />
          ))}
          {playerKeys.length > 1 && <Action label="Skip Turn" onPress={() => submitInput('Skip Turn')} />}
        </>
      )}
    </Row>
  )
}

/**
 * The spread comes last, so a caller's flexBasis replaces the 150, as the character select does
 * with 280.
 */
const Place = (box: GetProps<typeof Box>) => <Box flexGrow={1} flexBasis={150} maxWidth="100%" {...box} />

function Action({ label, onPress }: { label: string; onPress: () => void }) {
  const { commandLoading } = useValornState()
  return (
    <Button
      theme="coreA1"
      flexGrow={1}
      disabled={commandLoading}
      opacity={commandLoading ? 0.5 : 1}
      onPress={onPress}
    >
      <Button.Text textTransform="none">{label}</Button.Text>
    </Button>
  )
}
