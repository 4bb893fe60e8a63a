import { Suspense, useEffect } from 'react'
import { useShallow } from 'zustand/react/shallow'

import { bringBack } from '../../foundation/saving/autosave'
import { readUnsent } from '../../foundation/saving/outbox'
import { useUnsavedRecords } from '../../foundation/saving/unsaved'
import { laterPiece } from '../../kit'

const { load, component } = laterPiece(() => import('./UnsentRecords'))
const UnsentRecords = component('UnsentRecords')

export const loadUnsentRecords = load

/** Of the savers of what people write. */
const kinds = ['scenario', 'adventure', 'story card']

/** Saves after all what somebody wrote before the phone ended the app, or before they were away for a while. */
export function Unsent() {
  useEffect(() => bringBack(readUnsent(kinds)), [])
  const keys = useUnsavedRecords(
    useShallow((records) =>
      Object.keys(records).filter(
        (key) =>
          records[key].changes.some(({ isUnchecked }) => isUnchecked) &&
          kinds.some((kind) => key.startsWith(kind)),
      ),
    ),
  )
  return (
    keys.length > 0 && (
      <Suspense fallback={null}>
        <UnsentRecords keys={keys} />
      </Suspense>
    )
  )
}
