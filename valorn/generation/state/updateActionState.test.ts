/*
 * Checks how ongoing actions run down when a turn ends, for players and for NPCs. `endTurn` puts
 * one state of action on Mira, runs `updateActionState` and returns what became of it. An attack
 * among the turn's intents is what makes the turn count as combat.
 */
import type { ActionState, Intent } from '../../engine/records/intent'
import { newCharacter, newGame } from '../../engine/testing/newGame'
import { newNPC, newWorld } from '../../engine/testing/newWorld'
import { updateActionState } from './updateActionState'

function newActions(...durations: (number | undefined)[]): Intent[] {
  return durations.map((duration) => ({ characterName: 'Mira', type: 'other', action: 'forge', duration }))
}

/** Mira's state of action after a turn, quiet unless told otherwise. */
function endTurn(actionState: ActionState, inCombat = false) {
  const game = newGame({ players: { Mira: newCharacter({ actionState }) } })
  const intents = inCombat ? [{ characterName: 'Goblin', type: 'attack' as const }] : []
  game.systemResults.intent.intentResults = { modelResult: { intents } }
  return updateActionState(game, newWorld()).players.Mira.actionState
}

// A quiet turn takes 1000 off a duration and a turn of combat 100, so 1500 becomes 500 or 1400. A
// duration of -1 or none at all is never counted down, yet a disrupted state is cleared even with
// such an action in it. Clearing keeps `turnOrder`.
test.each<[string, ActionState, boolean, ActionState]>([
  [
    'a long action goes on',
    { actions: newActions(1500), description: 'forging' },
    false,
    { status: 'starting', actions: newActions(500), description: 'forging' },
  ],
  [
    'a turn of combat takes less time',
    { status: 'starting', actions: newActions(1500) },
    true,
    { status: 'ongoing', actions: newActions(1400) },
  ],
  [
    'what has run out is cleared',
    { turnOrder: 2, status: 'ongoing', actions: newActions(1000), description: 'forging' },
    false,
    { turnOrder: 2, actions: [] },
  ],
  [
    'what was disrupted is cleared',
    { status: 'disrupted', actions: newActions(9000, -1), description: 'forging' },
    false,
    { actions: [] },
  ],
  [
    'what has no end stays, and two actions start faster than one',
    { actions: newActions(-1, undefined) },
    false,
    { status: 'ongoing', actions: newActions(-1, undefined) },
  ],
])('%s', (_, before, inCombat, after) => {
  // `toEqual` treats an undefined field like a missing one, so a cleared description may be
  // either.
  expect(endTurn(before, inCombat)).toEqual(after)
})

test('only NPCs near the party go on with what they do', () => {
  const actionState: ActionState = { status: 'ongoing', actions: newActions(1500) }
  const game = newGame({
    npcs: {
      Odo: newNPC({ actionState: structuredClone(actionState) }),
      Snik: newNPC({ isNearby: false, actionState }),
    },
  })
  updateActionState(game, newWorld())
  const [near, far] = Object.values(game.npcs).map((npc) => npc.actionState?.actions?.[0].duration)
  expect([near, far]).toEqual([500, 1500])
})
