import { canonicalStringify } from '@apollo/client/utilities'

import { getCurrentUser } from '../identity/identityService'
import { fileNames, readFile, removeFile, writeFile } from '../store/unsentFiles'

/**
 * Phones end an app that is in the background. What the service doesn't have by then lies here until the app starts again,
 * one file for each record. Nothing else does: it is no second place for what the service has.
 */
export interface Unsent {
  /** Of the record's saver. */
  key: string
  changes: readonly UnsentChange[]
}

export interface UnsentChange {
  field: string
  value: unknown
  /** The signs of all that the service may have here, unless somebody has changed it elsewhere. */
  known?: readonly number[]
}

interface Letter extends Unsent {
  /** Whose it is. */
  sender?: string
}

const nameOf = (key: string) => key.replace(/\W/g, '-')

/** Stands for a value in a comparison (FNV-1a over its code units). */
export function signOf(value: unknown) {
  const text = canonicalStringify(value) ?? ''
  let sign = 0x811c9dc5
  for (let index = 0; index < text.length; index++) {
    sign = Math.imul(sign ^ text.charCodeAt(index), 0x01000193)
  }
  return sign
}

/** The device may refuse anything, and then the app goes on without. */
function attempt<Result>(deed: string, act: () => Result) {
  try {
    return act()
  } catch (error) {
    console.warn(`${deed} failed:`, error)
    return undefined
  }
}

export function keepUnsent(unsent: Unsent) {
  const letter: Letter = { ...unsent, sender: getCurrentUser()?.uid }
  attempt(`Keeping ${unsent.key}`, () => writeFile(nameOf(unsent.key), JSON.stringify(letter)))
}

export const forgetUnsent = (key: string) => attempt(`Removing ${key}`, () => removeFile(nameOf(key)))

/** For whoever signs out or turns to another service. */
export const clearOutbox = () =>
  attempt('Removing what was left unsent', () => fileNames().forEach(removeFile))

/** What the app's last run has left of these kinds of records. What is somebody else's or can't be read is removed. */
export function readUnsent(kinds: readonly string[]): Unsent[] {
  const isMeant = (name: string) => kinds.some((kind) => name.startsWith(nameOf(kind)))
  const names = attempt('Looking for what was left unsent', fileNames) ?? []
  return names.filter(isMeant).flatMap((name) => {
    const letter = attempt(`Reading ${name}`, () => parsed(readFile(name)))
    if (letter && letter.sender === getCurrentUser()?.uid) return { key: letter.key, changes: letter.changes }
    attempt(`Removing ${name}`, () => removeFile(name))
    return []
  })
}

function parsed(text: string) {
  const letter: Letter = JSON.parse(text)
  if (!letter.key || !Array.isArray(letter.changes)) throw new Error('It is of another version')
  return letter
}
