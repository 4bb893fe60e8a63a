import { use } from 'react'
import type { ReactNode } from 'react'

import { Center, LoadingFlame } from '../../../kit'
import { ValornStateContext } from './ValornState'

/** Around each page of the mode: who opens one first has to wait for the engine's code. */
export function OnceStarted({ children }: { children: ReactNode }) {
  if (use(ValornStateContext)) return children
  return (
    <Center flex={1}>
      <LoadingFlame />
    </Center>
  )
}
