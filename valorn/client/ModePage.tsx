import { lazy, Suspense } from 'react'

import { OnceStarted, Starting } from './state/OnceStarted'

const pages = {
  Play: lazy(() => import('./mode').then(({ Play }) => ({ default: Play }))),
  CreateCharacter: lazy(() => import('./mode').then(({ CreateCharacter }) => ({ default: CreateCharacter }))),
  ManageWorlds: lazy(() => import('./mode').then(({ ManageWorlds }) => ({ default: ManageWorlds }))),
}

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
