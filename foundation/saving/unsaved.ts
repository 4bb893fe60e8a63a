import { useMemo } from 'react'
import { create } from 'zustand'

import { mayBeSent, valuesOf } from './change'
import type { UnsavedChange } from './change'

/** What the service doesn't have yet of a record. */
export interface Unsaved {
  /** One for each field, the newest. */
  changes: readonly UnsavedChange[]
  isSaving: boolean
}

export const nothing: Unsaved = { changes: [], isSaving: false }

/** By the key of what saves them. Only `Saver` writes here. */
export const useUnsavedRecords = create<Record<string, Unsaved>>(() => ({}))

/** What was typed into the record with this key and isn't saved yet. */
export function useUnsaved<Fields>(key: string): Partial<Fields> {
  const { changes } = useUnsavedRecords((records) => records[key] ?? nothing)
  return useMemo(() => valuesOf<Fields>(changes), [changes])
}

/** The same of one field alone: typing into another draws nothing here. */
export const useUnsavedField = <Fields, Name extends string & keyof Fields>(key: string, name: Name) =>
  useUnsavedRecords(
    ({ [key]: record = nothing }) => record.changes.find(({ field }) => field === name)?.value,
  ) as Fields[Name] | undefined

/** What of it may be sent, as it is at this moment. */
export const unsavedOf = <Fields>(key: string) =>
  valuesOf<Fields>((useUnsavedRecords.getState()[key] ?? nothing).changes.filter(mayBeSent))

/** All that isn't saved yet under keys that begin with this, also from before the app ended. */
export const allUnsavedOf = <Fields>(kind: string) =>
  Object.entries(useUnsavedRecords.getState())
    .filter(([key, { changes }]) => key.startsWith(kind) && changes.length > 0)
    .map(([key, { changes }]) => ({ key, unsaved: valuesOf<Fields>(changes) }))

/** Whether the service has all that was typed into the records whose keys are meant. */
export const useIsSaved = (isMeant: (key: string) => boolean) =>
  useUnsavedRecords((records) =>
    Object.entries(records).every(([key, { changes }]) => changes.length === 0 || !isMeant(key)),
  )
