import type { ReactNode } from 'react'

import { ValornTributeModal } from '../../account/tribute/ValornTributeModal'
import { AppModals } from './laterModals'

/** Holds the modals that don't belong to a screen, above every screen. */
export function GlobalModals({ children }: { children: ReactNode }) {
  return (
    <>
      <AppModals />
      <ValornTributeModal />
      {children}
    </>
  )
}
