import { pause } from '../platform/pause'

/** Fetches one part of the app's code. */
type LoadBundle = (path: string) => Promise<void>

/** What several parts share comes with the first of them: by itself it would weigh on every start. */
export const withSharedCode =
  (load: LoadBundle, sharedCode: string): LoadBundle =>
  async (path) => {
    await Promise.all([load(sharedCode), load(path)])
  }

const LONGEST_PAUSE = 8000

/** Server and bundler answer with other errors, which nobody gets past by waiting. */
const isConnectionLost = (error: unknown) =>
  error instanceof Error && ['TypeError', 'AsyncRequireError'].includes(error.name)

/** Waits for a lost connection. Otherwise the screen that was to be opened would be gone until the next start. */
export const untilConnected =
  (load: LoadBundle): LoadBundle =>
  async (path) => {
    for (let length = 500; ; length = Math.min(LONGEST_PAUSE, length * 2)) {
      try {
        return await load(path)
      } catch (error) {
        if (!isConnectionLost(error)) throw error
      }
      await pause(length)
    }
  }
