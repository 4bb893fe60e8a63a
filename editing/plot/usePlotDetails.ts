import { useMemo, useState } from 'react'

import { plotComponents } from './plotComponents'
import type { PlotFields } from './plotComponents'

export type PlotComponent = ReturnType<typeof usePlotDetails>[number]

/**
 * The plot components of a story. One opens when it has been written, and stays open until it is deleted; only the third
 * person goes with its switch. `fields` hold what isn't saved yet, and may follow a moment later: a component that was just
 * deleted must not come back with them.
 */
export function usePlotDetails(fields: PlotFields) {
  const written = plotComponents.filter(({ isWritten }) => isWritten(fields)).map(({ field }) => field)
  const [opened, setOpened] = useState(written)
  const [seen, setSeen] = useState(written)
  if (written.join() !== seen.join()) {
    const isSwitchedOff = seen.includes('thirdPerson') && !written.includes('thirdPerson')
    const stays = opened.filter((field) => field !== 'thirdPerson' || !isSwitchedOff)
    setSeen(written)
    setOpened([...stays, ...written.filter((field) => ![...seen, ...opened].includes(field))])
  }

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
