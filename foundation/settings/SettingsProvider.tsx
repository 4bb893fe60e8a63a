import { gql } from '@apollo/client'
import type { ApolloClient } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { createContext, useCallback, useContext, useMemo, useRef } from 'react'
import type { ReactNode } from 'react'

import { askAgainAbout } from '../graphql/askAgainAbout'
import type { Fragment, Operation, StoredSettingsFragment } from '../graphql/operations'
import { requestChange } from '../graphql/requestChange'
import type { Outcome } from '../graphql/requestChange'
import { unlessLeft } from '../identity/unlessLeft'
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

/** The queue of all choices about how stories are told and shown. */
export const SETTINGS = 'settings'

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
  imageAiVersionName?: string
  showDeprecatedModels?: boolean
  improveTheAi?: boolean
  longTermMemory?: boolean
  storySummarization?: boolean
  themeId?: string
  adventureFont?: string
  animateText?: boolean
  [key: string]: unknown
}

export interface SettingsContext {
  settings?: UserSettings
  /** Shows the changed keys at once and saves them. `onSaved` runs once the service has them. */
  setSettings: (changes: UserSettings, onSaved?: () => void) => Promise<SaveOutcome>
}

/** What became of the save that the change went out with. `message` tells why it isn't there. */
export type SaveOutcome = Pick<Outcome, 'outcome' | 'message'>

const nothingToSave: SaveOutcome = { outcome: 'accepted', message: '' }
const nobodyToSaveFor: SaveOutcome = { outcome: 'failed', message: 'Nobody is signed in' }

const Context = createContext<SettingsContext>({ setSettings: async () => nobodyToSaveFor })

export const useSettings = () => useContext(Context)

const merged = (user?: Partial<StoredSettingsFragment> | null): UserSettings => ({
  ...user?.defaultSettings,
  ...user?.settings,
})

/** A person's settings as the cache has them at this moment, with what is only expected yet. */
export const settingsOf = (client: ApolloClient, userId: string) =>
  merged(
    client.readFragment({
      fragment: STORED_SETTINGS,
      id: client.cache.identify({ __typename: 'User', id: userId }),
      optimistic: true,
    }),
  )

export function SettingsProvider({ children }: { children: ReactNode }) {
  const { user } = useUser()
  const setSettings = useSetSettings(user?.id)
  const context = useMemo(() => ({ settings: merged(user), setSettings }), [user, setSettings])
  return <Context value={context}>{children}</Context>
}

interface Batch {
  changes: UserSettings
  onSaved?: () => void
  outcome: Promise<SaveOutcome>
}

function useSetSettings(userId?: string): SettingsContext['setSettings'] {
  const client = useApolloClient()
  const { sendUserEvent } = useEvents()
  const batch = useRef<Batch>(undefined)

  return useCallback(
    async (changes, onSaved) => {
      if (!userId) return nobodyToSaveFor
      // Whatever one step of the program changes goes out together, right after it.
      const outcome = batch.current?.outcome ?? Promise.resolve().then(saveBatch)
      batch.current = { changes: { ...batch.current?.changes, ...changes }, onSaved, outcome }
      return outcome

      async function saveBatch() {
        const complete = batch.current
        batch.current = undefined
        if (!userId || !complete || Object.keys(complete.changes).length === 0) return nothingToSave
        const result = await unlessLeft(save(client, userId, complete))
        const updatedSettingNames = Object.keys(complete.changes)
        sendUserEvent({ eventName: 'settings_updated', metadata: { updatedSettingNames } })
        return result
      }
    },
    [client, userId, sendUserEvent],
  )
}

async function save(client: ApolloClient, userId: string, { changes, onSaved }: Batch) {
  const result = await requestChange(
    client,
    SAVE_SETTINGS,
    { settings: changes },
    {
      queue: SETTINGS,
      expected: {
        saveSettings: {
          __typename: 'SaveSettingsResponse',
          success: true,
          message: 'Settings saved',
          user: null,
        },
      },
      update: (cache, { user }) => {
        if (user) return
        // Made anew when an earlier choice comes back refused, so that nothing of that one stays.
        const id = cache.identify({ __typename: 'User', id: userId })
        cache.updateFragment(
          { fragment: STORED_SETTINGS, id },
          (held) => held && { ...held, settings: { ...held.settings, ...changes } },
        )
      },
    },
  )
  if (result.outcome !== 'accepted') void askAgainAbout(client, [{ __typename: 'User', id: userId }])
  if (result.outcome === 'accepted') await finish(onSaved)
  else if (result.outcome === 'refused') console.warn('Save settings failed:', result.message)
  else console.error('Save settings error:', result.message)
  return result
}

/** The stored outputs were made with the settings as they had been. */
async function finish(onSaved?: () => void) {
  try {
    await setAlternateOutputs([])
    onSaved?.()
  } catch (error) {
    console.error('Save settings error:', error)
  }
}
