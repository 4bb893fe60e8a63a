import { useState } from 'react'

/** Several values in one text, joined with "-": what is ticked, and a toggle that gives the new text. */
export function useTickedValues(joined: string | undefined, all: readonly string[]) {
  const [ticked, setTicked] = useState(() => joined?.split('-').filter(Boolean) ?? all)

  function toggle(value: string) {
    const next = ticked.includes(value) ? ticked.filter((other) => other !== value) : [...ticked, value]
    setTicked(next)
    return next.join('-')
  }

  return { ticked, toggle }
}
