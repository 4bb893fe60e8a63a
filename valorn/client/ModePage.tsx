import { Suspense } from 'react'

import { CreateCharacter, ManageWorlds, Play } from './laterMode'
import { OnceStarted, Starting } from './state/OnceStarted'

const pages = { Play, CreateCharacter, ManageWorlds }

/** A page of the mode, once the mode's code is there. */
export function ModePage({ name }: { name: keyof typeof pages }) {
  const Page = pages[name]
  return (
    <Suspense fallback={<Starting />}>
      <OnceStarted>
        <Page />
      </OnceStarted>
    </Suspense>
  )
}
