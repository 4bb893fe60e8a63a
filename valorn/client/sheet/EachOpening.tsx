import { Fragment, type ReactNode } from 'react'

import { useOpening } from '../../../foundation/modals/useOpening'

/** Mounts a modal once it opens, lets it leave as others do, and starts it afresh at its next opening. */
export function EachOpening({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const opening = useOpening(isOpen)
  return opening > 0 && <Fragment key={opening}>{children}</Fragment>
}
