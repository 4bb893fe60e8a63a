import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'

import { modelSettingsSaver } from '../../ai-models/modelSettings'
import { CalledOff } from '../../foundation/graphql/lostRequests'
import type { Operation } from '../../foundation/graphql/operations'
import { useReconnected } from '../../foundation/graphql/reconnection'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { useAutosave } from '../../foundation/saving/autosave'
import { requestSave } from '../../foundation/saving/requestSave'
import { useUnsaved } from '../../foundation/saving/unsaved'
import { SETTINGS, settingsOf, useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { useEvent, useToastController } from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { VersionSettingsContext, type StoryVersionSettings } from './useStoryVersionSettings'

const GET_SETTINGS: Operation<'GetStoryVersionSettings'> = gql`
  query GetStoryVersionSettings($versionName: String!, $versionType: String!) {
    versionSettings(versionName: $versionName, versionType: $versionType)
  }
`

const SAVE_SETTINGS: Operation<'SaveStoryVersionSettings'> = gql`
  mutation SaveStoryVersionSettings($settings: JSONObject!, $adventureShortId: String) {
    saveVersionSettings(settings: $settings, adventureShortId: $adventureShortId) {
      success
      message
      versionSettings
    }
  }
`

const pause = { after: 1000 }

/** The editors of the story save nothing meanwhile. */
const setBusy = (loadingVisible: boolean) => gameDisplayState.setState({ loadingVisible })

type Keep = (versionName: string, changes: StoryVersionSettings) => void
/** Of the stories that are open. Who leaves one and comes back may do so before its settings are saved. */
const keepers = new Set<Keep>()

/** Holds how the person's AI model writes the story that the route names, and saves what is changed about it. */
export function StoryVersionSettingsProvider({ children }: { children: ReactNode }) {
  const { user } = useUser()
  const { settings } = useSettings()
  const versionName = settings?.storyAiVersionName ?? ''
  const { shortId } = useRouteParams<'shortId'>()
  const { sendUserEvent } = useEvents()
  const { loaded, load, keep } = useLoadedSettings(versionName)
  const isCurrent = loaded.versionName === versionName

  const saver = modelSettingsSaver(shortId)
  const unsaved = useUnsaved<StoryVersionSettings>(saver)
  const { change, drop } = useAutosave<StoryVersionSettings>(saver, {
    refusal: (reason) => `Error saving settings. ${reason}`,
    async save(changes, { client }) {
      const result = await requestSave(
        client,
        SAVE_SETTINGS,
        async () => {
          // The choice of this model came back refused, and the service would change the other's settings.
          const { storyAiVersionName = '' } = settingsOf(client, user?.id ?? '')
          if (storyAiVersionName !== versionName) throw new CalledOff('Another model tells the story.')
          return { settings: changes, adventureShortId: shortId }
        },
        { queue: SETTINGS },
      )
      setBusy(false)
      if (result.outcome === 'accepted') for (const keep of keepers) keep(versionName, changes)
      const updatedSettingNames = Object.keys(changes)
      sendUserEvent({ eventName: 'settings_updated', metadata: { updatedSettingNames } })
      return result
    },
  })

  // The service would take them for the new version's.
  const forget = useEffectEvent(() => {
    drop()
    setBusy(false)
  })
  const savedVersion = useRef(versionName)
  useEffect(() => {
    if (savedVersion.current !== versionName) forget()
    savedVersion.current = versionName
  }, [versionName])

  // Signing out drops what waits to be saved, and nobody would answer for it.
  useEffect(() => () => setBusy(false), [])

  const setStoryVersionSettings = useEvent((changes: StoryVersionSettings) => {
    // What is changed before the version's own settings have come gives way to them.
    if (!isCurrent) return keep(loaded.versionName, changes)
    setBusy(true)
    change(changes, pause)
  })

  return (
    <VersionSettingsContext
      value={{
        currentAiVersionName: loaded.versionName,
        storyVersionSettings: { ...loaded.settings, ...unsaved },
        isLoaded: isCurrent && loaded.settings !== undefined,
        setStoryVersionSettings,
        refetch: load,
      }}
    >
      {children}
    </VersionSettingsContext>
  )
}

interface LoadedSettings {
  versionName: string
  settings?: StoryVersionSettings
}

function useLoadedSettings(versionName: string) {
  const client = useApolloClient()
  const toast = useToastController()
  const [loaded, setLoaded] = useState<LoadedSettings>({ versionName })
  /** What was saved while the latest load was on its way, which may have missed it. */
  const savedMeanwhile = useRef<StoryVersionSettings>({})

  const load = useEvent(async () => {
    const saved = (savedMeanwhile.current = {})
    const variables = { versionName, versionType: 'story' }
    try {
      const { data } = await client.query({
        query: GET_SETTINGS,
        variables,
        fetchPolicy: 'no-cache',
        // The answer to an earlier question may have missed what was saved since.
        context: { queryDeduplication: false },
      })
      const isLatest = saved === savedMeanwhile.current
      // Null leaves everything as it is.
      const settings = data?.versionSettings ?? (loaded.versionName === versionName && { ...loaded.settings })
      if (isLatest && settings) setLoaded({ versionName, settings: { ...settings, ...saved } })
    } catch (error) {
      toast.show(`Error loading settings. ${(error as Error).message}`, { customData: { type: 'error' } })
    }
  })
  useEffect(() => void load(), [versionName, load])
  useReconnected(load)

  const keep = useEvent<Keep>((name, changes) => {
    if (name === versionName) Object.assign(savedMeanwhile.current, changes)
    setLoaded((held) =>
      held.versionName === name ? { ...held, settings: { ...held.settings, ...changes } } : held,
    )
  })

  useEffect(() => {
    keepers.add(keep)
    return () => void keepers.delete(keep)
  }, [keep])

  return { loaded, load, keep }
}
