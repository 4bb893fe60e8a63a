import { canonicalStringify } from '@apollo/client/utilities'

/** What somebody typed into a field, and the service doesn't have yet. */
export interface UnsavedChange {
  field: string
  value: unknown
  /** The signs of all that the service may have here, unless somebody has changed it elsewhere. */
  known?: readonly number[]
  /**
   * From before the app ended, or before its writer was away for a while. It shows, but isn't sent until somebody knows what the
   * service has by now.
   */
  isUnchecked?: boolean
}

export const mayBeSent = ({ isUnchecked }: UnsavedChange) => !isUnchecked

export const unchecked = (change: UnsavedChange): UnsavedChange =>
  change.isUnchecked ? change : { ...change, isUnchecked: true }

/** Stands for a value in a comparison (FNV-1a over its code units). */
export function signOf(value: unknown) {
  const text = canonicalStringify(value) ?? ''
  let sign = 0x811c9dc5
  for (let index = 0; index < text.length; index++) {
    sign = Math.imul(sign ^ text.charCodeAt(index), 0x01000193)
  }
  return sign
}

/** If the service has this value later, nobody has changed it elsewhere. */
export function withKnown(change: UnsavedChange, value: unknown): UnsavedChange {
  if (!change.known) return change
  const sign = signOf(value)
  return change.known.includes(sign) ? change : { ...change, known: [...change.known, sign] }
}

/** Whether the service has something there by now that never came from here. */
export const isChangedElsewhere = (
  { field, value, known = [] }: UnsavedChange,
  held: Record<string, unknown>,
) => field in held && ![...known, signOf(value)].includes(signOf(held[field]))

export const valuesOf = <Fields>(changes: readonly UnsavedChange[]) =>
  Object.fromEntries(changes.map(({ field, value }) => [field, value])) as Partial<Fields>
