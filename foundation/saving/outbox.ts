import { getCurrentUser } from '../identity/identityService'
import { fileNames, readFile, removeFile, writeFile } from '../store/unsentFiles'
import type { UnsavedChange } from './change'

/**
 * Phones end an app that is behind another one. What the service doesn't have by then lies here until the app starts again,
 * one file for each record. Nothing else does: it is no second place for what the service has.
 */
export interface Unsent {
  /** Of the record's saver. */
  key: string
  /** Whose it is. */
  writer?: string
  changes: readonly UnsavedChange[]
  /** The service doesn't want it as it is, and its writer knows. */
  isRefused: boolean
}

/** Raised with each change that older letters can't be read by. */
const VERSION = 1

interface Letter extends Unsent {
  version: typeof VERSION
}

const nameOf = (key: string) => key.replace(/\W/g, '-')

/** The device may refuse anything, and then the app goes on without. */
function attempt<Result>(deed: string, act: () => Result) {
  try {
    return act()
  } catch (error) {
    console.warn(`${deed} failed:`, error)
    return undefined
  }
}

/** Tells whether it lies there now. */
export function keepUnsent({ key, writer, changes, isRefused }: Unsent) {
  const words = changes.map(({ field, value, known }) => ({ field, value, known }))
  const letter: Letter = { version: VERSION, key, writer, changes: words, isRefused }
  return attempt(`Keeping ${key}`, () => {
    writeFile(nameOf(key), JSON.stringify(letter))
    return true
  })
}

export const forgetUnsent = (key: string) => attempt(`Removing ${key}`, () => removeFile(nameOf(key)))

export const clearOutbox = () =>
  attempt('Removing what was left unsent', () => fileNames().forEach(removeFile))

function namesOf(kinds: readonly string[]) {
  const names = attempt('Looking for what was left unsent', fileNames) ?? []
  return names.filter((name) => kinds.some((kind) => name.startsWith(nameOf(kind))))
}

/** Whether the app's last run has left anything of this kind. Reading a long game takes a second. */
export const hasUnsent = (kind: string) => namesOf([kind]).length > 0

/** What the app's last run has left of these kinds of records. What is somebody else's or can't be read is removed. */
export function readUnsent(kinds: readonly string[]): Unsent[] {
  return namesOf(kinds).flatMap((name) => {
    const letter = attempt(`Reading ${name}`, () => parsed(readFile(name)))
    if (letter && letter.writer === getCurrentUser()?.uid) return letter
    attempt(`Removing ${name}`, () => removeFile(name))
    return []
  })
}

function parsed(text: string) {
  const letter: Letter = JSON.parse(text)
  if (letter.version !== VERSION) throw new Error('It is of another version')
  return letter
}
