import * as Updates from 'expo-updates'

import { bringLaunchMessage, carryLaunchMessage } from './launchMessage'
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

/** The channel that the build itself belongs to (app.config.ts). */
const BUILD_CHANNEL = 'production'

/**
 * Names the channel to the update service, and to the next start: it runs only what was downloaded under this very
 * name, or the build itself. Whatever else the service may want to know goes as a parameter, which starts don't heed.
 */
const nameChannel = (channel: string) =>
  Updates.setUpdateRequestHeadersOverride({ 'expo-channel-name': channel })

async function lookForUpdate(request: UpdateRequest, onProgress: OnProgress): Promise<UpdateResult> {
  await bringLaunchMessage()
  const running = { version: Updates.updateId ?? undefined, createdAt: Updates.createdAt?.toISOString() }
  // A build under development takes its code from the bundler.
  if (__DEV__ || !Updates.isEnabled) return { manifest: running, updateAvailable: false }

  // An emergency launch runs the build's own code, because nothing stored fitted the channel.
  let nextStart = (!Updates.isEmergencyLaunch && Updates.channel) || BUILD_CHANNEL
  try {
    await Updates.setExtraParamAsync('update-version', request.updateVersion)
    await Updates.setExtraParamAsync('device-id', request.deviceId)
    nameChannel(request.environment)
    const check = await withPatience(Updates.checkForUpdateAsync())
    if (!check.isAvailable) {
      // Who leaves a channel for the build's own gets the build back, where that has no update.
      if (request.environment === BUILD_CHANNEL) nextStart = BUILD_CHANNEL
      return { manifest: running, updateAvailable: false }
    }

    const { id, createdAt } = check.manifest as { id?: string; createdAt?: string }
    const offered = { version: id, createdAt }
    // One that two channels share is offered again in the second, but stays stored under the first one's name.
    if (id === Updates.updateId || id === request.updateVersion) {
      return { manifest: offered, updateAvailable: false }
    }
    if (!(await download(onProgress))) return { manifest: running, updateAvailable: false }
    nextStart = request.environment
    // After an emergency launch the library refuses to restart; the next start brings the update in.
    return { manifest: offered, updateAvailable: !Updates.isEmergencyLaunch }
  } finally {
    nameChannel(nextStart)
  }
}

async function download(onProgress: OnProgress) {
  // The module tells the share that has arrived, not the bytes, so it is counted in hundredths.
  const progress = Updates.addUpdatesStateChangeListener(({ context }) =>
    onProgress(Math.round(context.downloadProgress * 100), 100),
  )
  try {
    return (await Updates.fetchUpdateAsync()).isNew
  } finally {
    progress.remove()
  }
}

let lastAnswer: Promise<unknown> = Promise.resolve()

/** One after the other, since each names its channel to the whole library. */
export function getNativeUpdate(request: UpdateRequest, onProgress: OnProgress) {
  const answer = withPatience(lastAnswer).then(() => lookForUpdate(request, onProgress))
  lastAnswer = Promise.allSettled([lastAnswer, answer])
  return answer
}

export async function reloadOntoUpdate() {
  await carryLaunchMessage()
  await Updates.reloadAsync()
}
