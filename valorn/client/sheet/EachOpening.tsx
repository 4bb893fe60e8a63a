import { Fragment, useState, type ReactNode } from 'react'

/** Mounts a modal once it opens, lets it leave as others do, and starts it afresh at its next opening. */
export function EachOpening({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const [opening, setOpening] = useState({ isOpen: false, count: 0 })
  if (isOpen !== opening.isOpen) setOpening({ isOpen, count: isOpen ? opening.count + 1 : opening.count })
  return opening.count > 0 && <Fragment key={opening.count}>{children}</Fragment>
}
