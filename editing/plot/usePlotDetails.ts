import { useMemo, useState } from 'react'

import { plotComponents } from './plotComponents'
import type { PlotFields } from './plotComponents'

export type PlotComponent = ReturnType<typeof usePlotDetails>[number]

/**
 * The plot components of a story. One that has been written is open, and stays so until it is deleted. `fields` hold
 * what isn't saved yet: a component that was just deleted must not come back with the next answer of the service.
 */
export function usePlotDetails(fields: PlotFields) {
  const written = plotComponents.filter(({ isWritten }) => isWritten(fields)).map(({ field }) => field)
  const [opened, setOpened] = useState(written)
  const arrived = written.filter((field) => !opened.includes(field))
  if (arrived.length > 0) setOpened([...opened, ...arrived])

  // The same ones all the time: typing draws only the card that it is in.
  return useMemo(
    () =>
      plotComponents.map(({ isWritten: _isWritten, ...component }) => ({
        ...component,
        open: opened.includes(component.field),
        setOpen(open: boolean) {
          const only = open ? [component.field] : []
          setOpened((all) => [...all.filter((field) => field !== component.field), ...only])
        },
      })),
    [opened],
  )
}
