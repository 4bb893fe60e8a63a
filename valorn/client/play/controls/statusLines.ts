/*
 * Turns the game state into label and value pairs for the status display. Players are looked up by
 * name through findPlayer, and lines marked as not shown are dropped at the end. It reads the
 * state and leaves it as it is.
 */
import { capitalizeWords, findEntry, findPlayer, getNearbyNPCs } from '../../../engine'
import type { GameState } from '../../../engine'

/** Where the party is, as the status tells it. */
export function locationText({ currentLocation, currentLocationArea: area }: GameState['partyState']) {
  if (currentLocation === area) return area
  // "mill" in "Old Vale" gives "mill — Old Vale"; "wilderness" there gives just "Old Vale".
  const showsLocation = currentLocation && currentLocation !== 'wilderness'
  return showsLocation || !area ? `${currentLocation} — ${area}` : area
}

/** The status of the local player and the party: what each line is about, and what it says. */
export function statusLines(gameState: GameState, localPlayerName: string): [label: string, value: string][] {
  const { partyState, players } = gameState
  const player = findPlayer(gameState, localPlayerName)?.player
  const { partyMembers, pendingCommands, currentRegion, timeOfDay, day } = partyState

  // A resource reads " | HEALTH: (7/10)"; a missing number leaves its side blank.
  const resources = Object.values(player?.characterResources ?? {}).map(
    ({ name, value, max }) => ` | ${name.toUpperCase()}: (${value ?? ''}/${max ?? ''})`,
  )
  const members = partyMembers
    .map((name) => findPlayer(gameState, name)?.player)
    .filter((member) => member !== undefined)
    .map(({ characterName, characterResources }) => {
      // Members without health show 0/0; names that match no player were dropped above.
      const { value = 0, max = 0 } = findEntry(characterResources, 'health') ?? {}
      return `${characterName} (${value}/${max})`
    })
  // Each entry starts its own line, hence no space after the label below. An empty input gives the
  // type, such as "SkipTurn", and a key without a player stands for itself.
  const pending = Object.entries(pendingCommands ?? {}).map(
    ([name, { input, type }]) => `\n• ${players[name]?.characterName ?? name}: ${input || type}`,
  )
  const effects = (player?.statusEffects ?? []).filter((effect) => effect.toLowerCase() !== 'conscious')
  // A status text takes the place of the two numbers.
  const nearby = Object.values(getNearbyNPCs(gameState)).map(
    ({ name, status, hpCurrent, hpMax }) => `${name} (${status || `${hpCurrent}/${hpMax}`})`,
  )
  const place = locationText(partyState)

  // A line without the third part is shown; that part is cut off on return.
  const lines: [label: string, value: string, isShown?: boolean][] = [
    ['CHARACTER: ', `${player?.characterName ?? ''}${resources.join('')}`],
    ['PARTY MEMBERS: ', members.join(', ')],
    ['PENDING ACTIONS:', pending.join(''), pending.length > 0],
    ['STATUS EFFECTS: ', effects.map(capitalizeWords).join(', '), Boolean(player?.statusEffects.length)],
    ['CURRENT REGION: ', capitalizeWords(currentRegion), Boolean(currentRegion)],
    ['CURRENT LOCATION: ', capitalizeWords(place), Boolean(place)],
    [`DAY ${day} - `, capitalizeWords(timeOfDay), Boolean(timeOfDay)],
    ['NEARBY CHARACTERS: ', nearby.join(', ') || 'None'],
  ]
  return lines.filter(([, , isShown = true]) => isShown).map(([label, value]) => [label, value])
}
