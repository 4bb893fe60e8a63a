import { canonicalStringify } from '@apollo/client/utilities'

/** What somebody typed into a field, and the service doesn't have yet. */
export interface UnsavedChange {
  field: string
  value: unknown
  /** Hashes of all that the service may have here, unless somebody has changed it elsewhere. */
  known?: readonly number[]
  /**
   * From before the app ended, or before its writer was away for a while, or typed over a text from then. It shows, but isn't
   * sent until somebody knows what the service has by now.
   */
  isUnchecked?: boolean
}

export const mayBeSent = ({ isUnchecked }: UnsavedChange) => !isUnchecked

export const uncheck = (change: UnsavedChange): UnsavedChange =>
  change.isUnchecked ? change : { ...change, isUnchecked: true }

/** Stands for a value in a comparison (FNV-1a over its code units). */
export function hashOf(value: unknown) {
  const text = canonicalStringify(value) ?? ''
  let hash = 0x811c9dc5
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193)
  }
  return hash
}

/**
 * Lays newly typed values over the changes of a record. `held` is what the service has of it, as far as is known here, and
 * `isHeldOld` tells that this has to be checked first.
 */
export function withTyped(
  changes: readonly UnsavedChange[],
  values: object,
  held?: Record<string, unknown>,
  isHeldOld?: boolean,
): UnsavedChange[] {
  const known = (field: string) => held && (field in held ? [hashOf(held[field])] : [])
  const typed = Object.entries(values).map(([field, value]) => {
    const earlier = changes.find((change) => change.field === field)
    return { ...(earlier ?? { known: known(field), isUnchecked: isHeldOld }), field, value }
  })
  return [...typed, ...changes.filter(({ field }) => !(field in values))]
}

/** If the service has this value later, nobody has changed it elsewhere. */
export function withKnown(change: UnsavedChange, value: unknown): UnsavedChange {
  if (!change.known) return change
  const hash = hashOf(value)
  return change.known.includes(hash) ? change : { ...change, known: [...change.known, hash] }
}

/** Whether the service has something there by now that never came from here. */
export const isChangedElsewhere = (
  { field, value, known = [] }: UnsavedChange,
  held: Record<string, unknown>,
) => field in held && ![...known, hashOf(value)].includes(hashOf(held[field]))

export const valuesOf = <Fields>(changes: readonly UnsavedChange[]) =>
  Object.fromEntries(changes.map(({ field, value }) => [field, value])) as Partial<Fields>
