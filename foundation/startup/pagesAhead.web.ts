import { loadUnsentRecords } from '../../editing/unsent/Unsent'
import { loadOverlays } from '../../kit'
import { loadModals } from '../modals/laterModals'
import { loadPages } from './laterPages'

/**
 * Fetches what opens from the first page as soon as the browser has nothing better to do. With it comes what saves words after
 * an absence: by then a newer version may have taken its place.
 */
export function loadPagesAhead() {
  const load = () => void Promise.all([loadOverlays(), loadModals(), loadPages(), loadUnsentRecords()])
  // Not every browser says when it is idle.
  if ('requestIdleCallback' in window) requestIdleCallback(load, { timeout: 5000 })
  else setTimeout(load, 1000)
}
