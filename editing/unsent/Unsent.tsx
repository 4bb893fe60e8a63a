import { Suspense, useEffect, useState } from 'react'

import { bringBack } from '../../foundation/saving/autosave'
import { readUnsent } from '../../foundation/saving/outbox'
import { laterPiece } from '../../kit'

const { load, component } = laterPiece(() => import('./UnsentRecords'))
const UnsentRecords = component('UnsentRecords')

export const loadUnsentRecords = load

/** Brings back what somebody wrote before the phone ended the app, and has it saved. Draws nothing. */
export function Unsent() {
  const [records] = useState(() => readUnsent(['scenario', 'adventure', 'story card']))
  useEffect(() => bringBack(records), [records])
  return (
    records.length > 0 && (
      <Suspense fallback={null}>
        <UnsentRecords keys={records.map(({ key }) => key)} />
      </Suspense>
    )
  )
}
