import { router } from 'expo-router'
import { createContext, useContext, useEffect, useRef, useState } from 'react'
import type { ErrorInfo, ReactNode } from 'react'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { config } from '../config/config'
import { applicationVersion, readDeviceId } from '../platform/installedApp'
import { platform } from '../platform/platform'
import { forgetUnsaved } from '../saving/autosave'
import { deviceStore, getItem, setItem } from '../store/deviceStore'
import { reportUncaught } from '../telemetry/reportUncaught'
import { ErrorBoundary } from './ErrorBoundary'
import { readKnownUpdate, rememberUpdate } from './knownUpdate'
import { getNativeUpdate, reloadOntoUpdate } from './nativeUpdate'
import { graphqlHostOf, isReleaseChannel } from './releaseChannels'
import type { ReleaseChannel } from './releaseChannels'
import { ReleaseOverlay } from './ReleaseOverlay'

const CHANNEL_KEY = 'updateChannel'
/** Where a restart that only brings in an update goes on. */
const UPDATED_CHANNEL_KEY = 'updatedChannel'

async function readChannel() {
  const updated = await getItem(UPDATED_CHANNEL_KEY)
  if (updated === null) return getItem(CHANNEL_KEY)
  await deviceStore.removeItem(UPDATED_CHANNEL_KEY)
  return updated
}

export interface ReleaseContext {
  /** Host name and port, without scheme. */
  graphqlHost: string
  releaseChannel: ReleaseChannel
  receivedBytes: number
  totalBytes: number
  statusMessage: string
  updateVersion?: string
  /** A switch of the channel or an update check is running. */
  loading: boolean
  selectDeployment: (channel: ReleaseChannel) => Promise<void>
  /** The chosen channel's host has let the person in, so the next start may go there, too. */
  keepDeployment: () => void
  /** Restarts the app with an update, if it still may by then. The next start brings it in, too. */
  checkForNativeUpdate: (channel: ReleaseChannel, mayRestart?: () => Promise<boolean>) => Promise<void>
}

const Context = createContext<ReleaseContext>({
  graphqlHost: '',
  releaseChannel: 'production',
  receivedBytes: 0,
  totalBytes: 0,
  statusMessage: '',
  loading: false,
  selectDeployment: async () => {},
  keepDeployment: () => {},
  checkForNativeUpdate: async () => {},
})

export const useReleaseContext = () => useContext(Context)

/** Holds the app back until its release channel is chosen and the update check has finished. */
export function ReleaseContextProvider({ children }: { children: ReactNode }) {
  const { isTabletWebview, animateProgress, setLoadingMessage } = useLoadingContext()
  const [graphqlHost, setGraphqlHost] = useState('')
  const [releaseChannel, setReleaseChannel] = useState<ReleaseChannel>('production')
  const [{ receivedBytes, totalBytes }, setProgress] = useState({ receivedBytes: 0, totalBytes: 0 })
  const [statusMessage, setStatusMessage] = useState('')
  const [updateVersion, setUpdateVersion] = useState<string>()
  const [loading, setLoading] = useState(false)
  const [isChecked, setIsChecked] = useState(false)
  const [failure, setFailure] = useState<Error>()
  /** The next start goes back to the channel before, unless this one's host answers. */
  const untried = useRef<ReleaseChannel>(undefined)

  function finishCheck() {
    setIsChecked(true)
    if (!isTabletWebview) animateProgress(0.4)
  }

  async function checkForNativeUpdate(channel: ReleaseChannel, mayRestart = async () => true) {
    if (!applicationVersion) return finishCheck()

    setLoading(true)
    setLoadingMessage('Checking for update...')
    setStatusMessage('Checking for update...')
    try {
      const knownVersion = await readKnownUpdate()
      if (knownVersion) setUpdateVersion(knownVersion)

      const request = {
        baseUrl: config.UPDATE_SERVICE_URL,
        platform,
        runtimeVersion: applicationVersion,
        updateVersion: knownVersion ?? '0',
        environment: channel === 'dev' ? 'development' : channel,
        deviceId: await readDeviceId(),
      }
      const { manifest, updateAvailable } = await getNativeUpdate(request, (receivedBytes, totalBytes) => {
        if (receivedBytes > 0) setLoadingMessage('Downloading update...')
        setProgress({ receivedBytes, totalBytes })
      })

      const version = String(manifest.version ?? '') || '0'
      if (version !== knownVersion) {
        await rememberUpdate(version)
        setUpdateVersion(version)
      }
      const release = `${channel} from ${formatDate(manifest.createdAt)}`
      if (updateAvailable) {
        setStatusMessage(`Update downloaded (${release}). Applying update...`)
        setLoadingMessage('Applying update...')
        setTimeout(async () => {
          if (await mayRestart()) await applyUpdate()
        }, 2000)
      } else {
        setStatusMessage(`App is up-to-date (${release}).`)
        finishCheck()
      }
    } catch (error) {
      const isError = error instanceof Error
      setStatusMessage(`Update check failed: ${isError ? error.message : 'Unknown error'}`)
      console.error(isError ? 'Update check error:' : 'Unknown update check error', error)
      finishCheck()
    }
    setLoading(false)
  }

  async function applyUpdate() {
    try {
      if (untried.current) await setItem(UPDATED_CHANNEL_KEY, untried.current)
      await reloadOntoUpdate()
    } catch (error) {
      console.error('Failed to reload app with update:', error)
      setStatusMessage('Update ready, but failed to restart app. Please restart manually.')
    }
  }

  async function selectDeployment(channel: ReleaseChannel) {
    if (!channel || (channel === releaseChannel && graphqlHost)) return

    // Another service has other stories.
    if (graphqlHost) forgetUnsaved()
    setLoading(true)
    setGraphqlHost(graphqlHostOf(channel))
    setReleaseChannel(channel)
    untried.current = channel
    setIsChecked(false)
    await checkForNativeUpdate(channel)
    setLoading(false)
  }

  function keepDeployment() {
    const channel = untried.current
    if (!channel) return
    untried.current = undefined
    setItem(CHANNEL_KEY, channel).catch((error) =>
      console.error('Failed to keep the release channel:', error),
    )
  }

  useEffect(() => {
    void readChannel()
      .catch((error) => console.error('Failed to read the release channel:', error))
      .then((stored) => selectDeployment(isReleaseChannel(stored) ? stored : 'production'))
    // Once, at the start.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [])

  function closeAfterFailure(error: Error, { componentStack }: ErrorInfo) {
    setFailure(error)
    setIsChecked(false)
    reportUncaught(error, { code: 'RENDER_ERROR', componentStack })
  }

  function reopen() {
    setFailure(undefined)
    if (router.canDismiss()) router.dismissAll()
    router.replace('/')
    void checkForNativeUpdate(releaseChannel)
  }

  const release = {
    graphqlHost,
    releaseChannel,
    receivedBytes,
    totalBytes,
    statusMessage,
    updateVersion,
    loading,
    selectDeployment,
    keepDeployment,
    checkForNativeUpdate,
  }
  if (isChecked && graphqlHost && !failure) {
    // Another channel's app starts afresh, also where its check ends at once.
    return (
      <ErrorBoundary key={releaseChannel} onError={closeAfterFailure}>
        <Context.Provider value={release}>{children}</Context.Provider>
      </ErrorBoundary>
    )
  }
  return (
    <ReleaseOverlay
      status={{ statusMessage, receivedBytes, totalBytes, updateVersion }}
      failure={failure}
      onRetry={reopen}
    />
  )
}

const formatDate = (createdAt?: string) =>
  new Date(createdAt || Date.now()).toLocaleString(undefined, {
    year: 'numeric',
    month: 'short',
    day: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  })
