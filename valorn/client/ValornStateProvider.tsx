import { Suspense, useState } from 'react'
import type { ReactNode } from 'react'

import { usePath } from '../../foundation/paths/usePath'
import { useUser } from '../../foundation/user/useUser'
import { EngineHost } from './laterMode'
import { ValornStateContext } from './state/ValornState'
import type { ValornState } from './state/ValornState'

/** Gives the mode's screens their engine and its game, for as long as the person stays signed in. */
export function ValornStateProvider({ children }: { children: ReactNode }) {
  const { user } = useUser()
  const isActing = usePath().includes('valorn')
  const [owner, setOwner] = useState<string>()
  const [provided, setProvided] = useState<{ owner: string; state: ValornState }>()
  if (isActing && user && user.id !== owner) setOwner(user.id)

  const state = provided && provided.owner === user?.id ? provided.state : undefined
  return (
    <ValornStateContext value={state}>
      {children}
      {owner && owner === user?.id && (
        <Suspense fallback={null}>
          <EngineHost key={owner} isActing={isActing} provide={(state) => setProvided({ owner, state })} />
        </Suspense>
      )}
    </ValornStateContext>
  )
}
