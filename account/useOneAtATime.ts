import { useRef, useState } from 'react'

/** Runs what a form sends, and nothing more until that has ended. The second value is true meanwhile. */
export function useOneAtATime() {
  const isRunning = useRef(false)
  const [isBusy, setBusy] = useState(false)

  async function run(work: () => Promise<unknown>) {
    if (isRunning.current) return
    isRunning.current = true
    setBusy(true)
    await work().finally(() => {
      isRunning.current = false
      setBusy(false)
    })
  }

  return [run, isBusy] as const
}
