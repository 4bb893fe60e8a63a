import { config } from '../config/config'
import { pause } from '../platform/pause'
import { crashReporter } from './crashReporter'

export interface ErrorEvent {
  /** The client's own failures use dotted codes: "qmr.user_loading_error". */
  message: string
  extensions: Record<string, unknown>
  /** The area first, then the operation or step. */
  path: unknown[]
  locations?: unknown
}

const endpoint = `${config.EVENTS_SERVICE_URL}/error/${config.EVENTS_INGESTION_TOKEN}`

/** Records and posts a failure. Callers don't wait for it, and it never throws. */
export async function sendErrorEvent(event: ErrorEvent, attempts = 3) {
  crashReporter.recordError(new Error(event.message))
  return sendErrorEventHelper(event, attempts)
}

export async function sendErrorEventHelper(event: ErrorEvent, attempts = 3) {
  for (let attempt = 1; attempt <= attempts; attempt++) {
    try {
      const locations = Array.isArray(event.locations) ? event.locations : []
      const response = await fetch(endpoint, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ ...event, locations: [...locations, config.HALVORN_RELEASE_STAGE] }),
      })
      if (response.ok) return true
    } catch (failure) {
      if (attempt === attempts) {
        console.error(`Failed to send error event after ${attempts} attempts:`, failure)
        return false
      }
      await pause(1000 * 2 ** (attempt - 1))
    }
  }
  return false
}
