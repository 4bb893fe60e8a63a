import { useEffect, useEffectEvent } from 'react'

/** Ctrl or Cmd with S saves the world, not the page. */
export function useSaveKey(isOn: boolean, save: () => void) {
  const press = useEffectEvent((event: KeyboardEvent) => {
    if (event.key.toLowerCase() !== 's' || !(event.ctrlKey || event.metaKey)) return
    event.preventDefault()
    save()
  })
  useEffect(() => {
    if (!isOn) return
    // Before a text field, which keeps its keys to itself.
    window.addEventListener('keydown', press, { capture: true })
    return () => window.removeEventListener('keydown', press, { capture: true })
  }, [isOn])
}
