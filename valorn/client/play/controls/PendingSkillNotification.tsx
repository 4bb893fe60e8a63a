/*
 * Shows the unlocked skill with two ways out: learning runs a command in the engine, cancelling
 * takes the offer off the player and saves. Both act on whoever is the local player when the
 * button is pressed.
 */
import { BusyButton, Button, Column, Row, Text } from '../../../../kit'
import { findPlayer } from '../../../engine'
import { useValornState } from '../../state/ValornState'

/** Offers the skill that the story has opened to the local player. */
export function PendingSkillNotification({ pendingSkill }: { pendingSkill: string }) {
  const { gameEngine, commandLoading, runCommand, modifyState, saveProgress, getLocalPlayerName } =
    useValornState()
  // This stands after the hook, which has to run on every render.
  if (!pendingSkill) return null

  function learn() {
    const player = getLocalPlayerName()
    // The person is told of a failure by the engine's host.
    if (player) runCommand({ type: 'ConfirmLearnSkill', input: '', player }).catch(console.warn)
  }

  async function cancel() {
    // Read at the press, so that changes since the last render aren't overwritten.
    const gameState = gameEngine.getGameState()
    const found = gameState && findPlayer(gameState, getLocalPlayerName())
    if (!found) return
    // The copy leaves out pendingSkillToLearn and keeps the rest; it goes back under the key that
    // was found.
    const { pendingSkillToLearn: _declined, ...player } = found.player
    await modifyState({ ...gameState, players: { ...gameState.players, [found.key]: player } })
    // Saving waits for the change, or the offer could be saved along with the game.
    await saveProgress()
  }

  return (
    <Column gap="$2" padding="$2" borderRadius="$2" borderWidth={1} borderColor="$primary">
      <Text>UNLOCKED NEW SKILL:</Text>
      <Row gap="$1" flexWrap="wrap">
        <Button
          theme="primary"
          flexGrow={1}
          maxWidth="100%"
          height="auto"
          minHeight="$5"
          paddingVertical={7}
          disabled={commandLoading}
          opacity={commandLoading ? 0.5 : 1}
          onPress={learn}
        >
          <Button.Text flexShrink={1} maxHeight="none" textAlign="center">
            Learn {pendingSkill}
          </Button.Text>
        </Button>
        <BusyButton theme="coreA1" flexGrow={1} label="Cancel" disabled={commandLoading} onPress={cancel} />
      </Row>
    </Column>
  )
}
