import type { OnProgress, UpdateRequest, UpdateResult } from './nativeUpdate'
import { PATIENCE_MS } from './patience'

/** Asks the update service, but has nothing to download: a page is new whenever it is loaded. */
export async function getNativeUpdate(
  { baseUrl, deviceId, ...request }: UpdateRequest,
  _onProgress: OnProgress,
): Promise<UpdateResult> {
  const query = new URLSearchParams({ ...request, deviceId: deviceId ?? '' })
  const response = await fetch(`${baseUrl}/check?${query}`, { signal: AbortSignal.timeout(PATIENCE_MS) })
  if (!response.ok) throw new Error(`The update service answered ${response.status}`)
  return response.json()
}

export const reloadOntoUpdate = async () => window.location.reload()
