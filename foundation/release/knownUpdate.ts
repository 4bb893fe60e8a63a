import { applicationVersion } from '../platform/installedApp'
import { getItem, setItem } from '../store/deviceStore'

const KEY = 'nativeUpdateVersion'

/** The update last seen for this version of the application; one seen for another version says nothing. */
export async function readKnownUpdate() {
  const stored = (await getItem(KEY)) as Partial<Record<string, unknown>> | null
  const isForThisApp = stored?.nativeApplicationVersion === applicationVersion
  return isForThisApp && typeof stored?.nativeUpdateVersion === 'string'
    ? stored.nativeUpdateVersion
    : undefined
}

export const rememberUpdate = (version: string) =>
  setItem(KEY, { nativeApplicationVersion: applicationVersion, nativeUpdateVersion: version })
