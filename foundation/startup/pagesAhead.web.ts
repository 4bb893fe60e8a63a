import { loadPages } from './laterPages'

/** Fetches the other pages as soon as the browser has nothing better to do. */
export function loadPagesAhead() {
  const load = () => void loadPages()
  // Not every browser says when it is idle.
  if ('requestIdleCallback' in window) requestIdleCallback(load, { timeout: 5000 })
  else setTimeout(load, 1000)
}
