import { getEntry, hasEntry } from '../records/entries'

/**
 * Makes the change that led from one value to another on a third one, which has moved on meanwhile. What only
 * the third one changed stays, and so do the entries that it added to the end of a changed list.
 */
export function carryOver<Value>(from: unknown, to: unknown, onto: Value): Value {
  return carry(from, to, onto) as Value
}

function carry(from: unknown, to: unknown, onto: unknown): unknown {
  if (isSame(from, to)) return onto
  if (isRecord(from) && isRecord(to) && isRecord(onto)) {
    const result = { ...onto }
    for (const key of keysOf(from, to)) {
      const value = carry(getEntry(from, key), getEntry(to, key), getEntry(onto, key))
      if (value === undefined) delete result[key]
      else result[key] = value
    }
    return result
  }
  if (Array.isArray(to) && Array.isArray(from) && Array.isArray(onto) && startsWith(onto, from)) {
    return [...to, ...onto.slice(from.length)]
  }
  return to
}

/** Equal as JSON: a member without a value is as good as none. */
export function isSame(a: unknown, b: unknown): boolean {
  if (a === b) return true
  if (Array.isArray(a) && Array.isArray(b)) return a.length === b.length && startsWith(a, b)
  if (!isRecord(a) || !isRecord(b)) return false
  return keysOf(a, b).every((key) => isSame(getEntry(a, key), getEntry(b, key)))
}

/** A loop, because a long game's vectors hold millions of numbers. */
function startsWith(list: unknown[], start: unknown[]) {
  for (let index = 0; index < start.length; index++) {
    if (start[index] !== list[index] && !isSame(start[index], list[index])) return false
  }
  return true
}

function keysOf(a: object, b: object) {
  return [...Object.keys(a), ...Object.keys(b).filter((key) => !hasEntry(a, key))]
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
