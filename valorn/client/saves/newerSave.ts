import type { SavedGame } from '../state/ValornState'

/**
 * Of each device that has saved the game on the way here, the number of its last save. Numbers grow on the way, so the highest
 * one names the save itself. Saves of older versions have none.
 */
export type Saves = SavedGame['saves']

/** A save names no more devices, or it would grow with each start of the app. */
const MOST_DEVICES = 200

const newestFirst = (saves: Saves = {}) => Object.entries(saves).sort(([, one], [, other]) => other - one)

/** Those of a save that goes on from these. `lastNumber` is that of the device's last save of any game. */
export function savesAfter(before: Saves = {}, device: string, lastNumber: number) {
  const number = 1 + Math.max(lastNumber, ...Object.values(before))
  return { ...Object.fromEntries(newestFirst(before).slice(0, MOST_DEVICES - 1)), [device]: number }
}

/** Whether the other save lies on the way to this one. */
function goesOnFrom(saves: Saves = {}, other: Saves) {
  const [[device, number] = ['', 0]] = newestFirst(other)
  return number <= (saves[device] ?? 0)
}

/** Which of two saves goes on from the other one: neither, if the game was played on in both places. */
export function newerSave(ours: Saves, theirs: Saves) {
  if (goesOnFrom(ours, theirs)) return goesOnFrom(theirs, ours) ? 'same' : 'ours'
  return goesOnFrom(theirs, ours) ? 'theirs' : 'neither'
}
