/*
 * Lists the party's members and the game's players, and starts the creation of another local
 * player. Everything shown is derived from the game state at each render; the button closes the
 * sheet and hands over to useNextHero.
 */
import { Button, Column } from '../../../kit'
import { findPlayer } from '../../engine'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'
import { useLocalPlayer } from '../state/useLocalPlayer'
import { useGameState } from '../state/ValornState'
import { useNextHero } from './useNextHero'

interface PartyModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Who is in the party, and the way to bring another character in. */
export function PartyModal({ open, setOpen }: PartyModalProps) {
  const gameState = useGameState()
  const localPlayer = useLocalPlayer()
  const createHero = useNextHero()
  // Has to stay below the hooks, which React needs in the same order at every render.
  if (!gameState) return null

  const members = gameState.partyState.partyMembers.map((name) => {
    // A member whom findPlayer doesn't find among the players counts as an NPC and keeps the name
    // from the party list.
    const player = findPlayer(gameState, name)?.player
    return player ? `${player.characterName} (Player)` : `${name} (NPC)`
  })
  // Taken from all players of the game, whether or not the party list names them.
  const players = Object.values(gameState.players).map(({ characterName }) => characterName)

  function addPlayer() {
    // It would cover the form, and then the newcomer's first passage.
    setOpen(false)
    createHero('addLocal')
  }

  return (
    <GameSheet open={open} setOpen={setOpen} title="Party" icon="group" maxWidth={512} gap="$3">
      <Column gap="$1">
        <Line>Party Members: {members.join(', ')}</Line>
        <Line>Active Player: {localPlayer?.characterName}</Line>
        {players.length > 0 && <Line>Players: {players.join(', ')}</Line>}
      </Column>
      <Button theme="primary" aria-label="Add new local player to party" onPress={addPlayer}>
        <Button.Text>Add Local Player</Button.Text>
      </Button>
    </GameSheet>
  )
}
