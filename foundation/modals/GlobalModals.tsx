import { useEffect, type ReactNode } from 'react'
import { Linking } from 'react-native'

import { ValornTributeModal } from '../../account/tribute/ValornTributeModal'
import { closeOverlays } from '../../kit'
import { AppModals } from './laterModals'

/** Holds the modals that don't belong to a screen, above every screen. */
export function GlobalModals({ children }: { children: ReactNode }) {
  // The page that a link opens would lie beneath them.
  useEffect(() => {
    const subscription = Linking.addEventListener('url', closeOverlays)
    return () => subscription.remove()
  }, [])

  return (
    <>
      <AppModals />
      <ValornTributeModal />
      {children}
    </>
  )
}
