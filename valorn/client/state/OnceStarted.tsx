import { use } from 'react'
import type { ReactNode } from 'react'

import { Center, LoadingFlame } from '../../../kit'
import { ValornStateContext } from './ValornState'

/** Holds a page of the mode back until there is an engine. */
export function OnceStarted({ children }: { children: ReactNode }) {
  return use(ValornStateContext) ? children : <Starting />
}

export function Starting() {
  return (
    <Center flex={1}>
      <LoadingFlame />
    </Center>
  )
}
