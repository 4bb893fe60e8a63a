import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { createContext, useCallback, useContext, useMemo, useRef } from 'react'
import type { ReactNode } from 'react'

import type { Fragment, Operation, StoredSettingsFragment } from '../graphql/operations'
import { setAlternateOutputs } from '../store/alternateOutputs'
import { useEvents } from '../telemetry/useEvents'
import { useUser } from '../user/useUser'

const SAVE_SETTINGS: Operation<'useSettingsSaveSettings'> = gql`
  mutation useSettingsSaveSettings($settings: JSONObject!) {
    saveSettings(settings: $settings) {
      success
      message
      user {
        id
        settings
      }
    }
  }
`

const STORED_SETTINGS: Fragment<'StoredSettings'> = gql`
  fragment StoredSettings on User {
    id
    settings
    defaultSettings
  }
`

/** The service's defaults overlaid by what the user has changed. Each capability adds the keys it reads. */
export interface UserSettings {
  safeModeSetting?: string
  safeSearch?: boolean
  contentRatingFilters?: string[]
  contentRatingPreference?: string
  accessibleTextSize?: string
  storyAiVersionName?: string
  [key: string]: unknown
}

export interface SettingsContext {
  settings?: UserSettings
  /** Shows the changed keys at once and saves them. `onSaved` runs once the service has them. */
  setSettings: (changes: UserSettings, onSaved?: () => void) => void
}

const Context = createContext<SettingsContext>({ setSettings: () => {} })

export const useSettings = () => useContext(Context)

const merged = (user?: Partial<StoredSettingsFragment> | null): UserSettings => ({
  ...user?.defaultSettings,
  ...user?.settings,
})

export function SettingsProvider({ children }: { children: ReactNode }) {
  const { user } = useUser()
  const setSettings = useSetSettings(user?.id)
  const context = useMemo(() => ({ settings: merged(user), setSettings }), [user, setSettings])
  return <Context value={context}>{children}</Context>
}

interface Batch {
  changes: UserSettings
  onSaved?: () => void
}

function useSetSettings(userId?: string): SettingsContext['setSettings'] {
  const client = useApolloClient()
  const { sendUserEvent } = useEvents()
  const batch = useRef<Batch>(undefined)

  return useCallback(
    (changes, onSaved) => {
      if (!userId) return
      const isFirst = !batch.current
      batch.current = { changes: { ...batch.current?.changes, ...changes }, onSaved }
      if (!isFirst) return
      // Whatever one step of the program changes goes out together, right after it.
      queueMicrotask(async () => {
        const complete = batch.current
        batch.current = undefined
        if (!complete || Object.keys(complete.changes).length === 0) return
        await save(client, userId, complete)
        const updatedSettingNames = Object.keys(complete.changes)
        sendUserEvent({ eventName: 'settings_updated', metadata: { updatedSettingNames } })
      })
    },
    [client, userId, sendUserEvent],
  )
}

async function save(client: ApolloClient, userId: string, { changes, onSaved }: Batch) {
  const stored = client.readFragment({
    fragment: STORED_SETTINGS,
    id: client.cache.identify({ __typename: 'User', id: userId }),
    optimistic: true,
  })
  try {
    const { data } = await client.mutate({
      mutation: SAVE_SETTINGS,
      variables: { settings: changes },
      optimisticResponse: {
        saveSettings: {
          __typename: 'SaveSettingsResponse',
          success: true,
          message: 'Settings saved',
          user: { __typename: 'User', id: userId, settings: { ...merged(stored), ...changes } },
        },
      },
    })
    if (!data?.saveSettings.success) {
      return console.warn('Save settings failed:', data?.saveSettings.message)
    }
    await setAlternateOutputs([])
    onSaved?.()
  } catch (error) {
    console.error('Save settings error:', error)
  }
}
