import * as Updates from 'expo-updates'

import { withPatience } from './patience'

export interface UpdateRequest {
  baseUrl: string
  platform: string
  /** The installed application's version; an update fits only the version it was made for. */
  runtimeVersion: string
  /** The update last seen for it, "0" when none was. */
  updateVersion: string
  environment: string
  deviceId: string | null
}

export interface UpdateResult {
  manifest: { version?: unknown; createdAt?: string }
  /** A newer update has been downloaded; a reload applies it. */
  updateAvailable: boolean
}

export type OnProgress = (receivedBytes: number, totalBytes: number) => void

export async function getNativeUpdate(request: UpdateRequest, onProgress: OnProgress): Promise<UpdateResult> {
  const running = { version: Updates.updateId ?? undefined, createdAt: Updates.createdAt?.toISOString() }
  // A build under development takes its code from the bundler.
  if (__DEV__ || !Updates.isEnabled) return { manifest: running, updateAvailable: false }

  // The update service's address and the names of these headers are part of the build (app.config.ts).
  Updates.setUpdateRequestHeadersOverride({
    'expo-channel-name': request.environment,
    'x-update-version': request.updateVersion,
    'x-device-id': request.deviceId ?? '',
  })
  const check = await withPatience(Updates.checkForUpdateAsync())
  if (!check.isAvailable) return { manifest: running, updateAvailable: false }

  // The module tells the share that has arrived, not the bytes, so it is counted in hundredths.
  const progress = Updates.addUpdatesStateChangeListener(({ context }) =>
    onProgress(Math.round(context.downloadProgress * 100), 100),
  )
  try {
    const update = await Updates.fetchUpdateAsync()
    const { id, createdAt } = check.manifest as { id?: string; createdAt?: string }
    return { manifest: { version: id, createdAt }, updateAvailable: update.isNew }
  } finally {
    progress.remove()
  }
}

export const reloadOntoUpdate = () => Updates.reloadAsync()
