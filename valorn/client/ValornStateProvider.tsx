import { Suspense, useEffect, useState } from 'react'
import type { ReactNode } from 'react'

import { usePath } from '../../foundation/paths/usePath'
import { hasUnsent } from '../../foundation/saving/outbox'
import { allUnsavedOf } from '../../foundation/saving/unsaved'
import { useUser } from '../../foundation/user/useUser'
import { EngineHost } from './laterMode'
import { GAME_SAVER } from './saves/slots'
import { ValornStateContext } from './state/ValornState'
import type { ValornState } from './state/ValornState'

/** In milliseconds. */
const START_OF_APP = 5000

/** Gives the mode's screens their engine and its game, for as long as the person stays signed in. */
export function ValornStateProvider({ children }: { children: ReactNode }) {
  const { user } = useUser()
  const isActing = usePath().includes('valorn')
  const [owner, setOwner] = useState<string>()
  const [provided, setProvided] = useState<{ owner: string; state: ValornState }>()
  if (isActing && user && user.id !== owner) setOwner(user.id)

  // What couldn't be saved when the phone ended the app, or an outage closed it, is saved also if nobody plays.
  const userId = user?.id
  useEffect(() => {
    const isSaved = !hasUnsent(GAME_SAVER) && allUnsavedOf(GAME_SAVER).length === 0
    if (!userId || isSaved) return
    const timer = setTimeout(() => setOwner(userId), START_OF_APP)
    return () => clearTimeout(timer)
  }, [userId])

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
