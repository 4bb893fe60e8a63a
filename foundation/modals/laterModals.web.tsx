import { Suspense, useState } from 'react'
import { useStore } from 'zustand'

import { laterPiece } from '../../kit'
import { globalModalsState } from './modalState'

const { load, component } = laterPiece(() => import('./AppModals'))
const Modals = component('AppModals')

export const loadModals = load

/** In a browser they come once one of them opens. */
export function AppModals() {
  const isAnyOpen = useStore(globalModalsState, (modals) => Object.values(modals).some(Boolean))
  const [hasAnyOpened, setHasAnyOpened] = useState(false)
  if (isAnyOpen && !hasAnyOpened) setHasAnyOpened(true)
  return (
    hasAnyOpened && (
      <Suspense>
        <Modals />
      </Suspense>
    )
  )
}
