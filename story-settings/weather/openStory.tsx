import { ApolloProvider, useQuery } from '@apollo/client/react'
import { render } from '@testing-library/react-native'
import { ExpoRoot } from 'expo-router'
import { getMockContext } from 'expo-router/testing-library'
import type { ReactNode } from 'react'
import { createStore, useStore } from 'zustand'

import { offered, version } from '../../ai-models/testVersions'
import { useAiVersions } from '../../ai-models/useAiVersions'
import { newUser } from '../../foundation/graphql/fakeNetwork'
import { endSavers } from '../../foundation/saving/autosave'
import { SettingsProvider, useSettings } from '../../foundation/settings/SettingsProvider'
import type { UserSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { judge } from '../../foundation/testing/weather/judge'
import { createLine } from '../../foundation/testing/weather/line'
import { keepWishes } from '../../foundation/testing/weather/wishes'
import { GET_USER } from '../../foundation/user/useCurrentUser'
import { UserContext, useUser } from '../../foundation/user/useUser'
import { StoryVersionSettingsProvider } from '../versionSettings/StoryVersionSettingsProvider'
import { useStoryVersionSettings } from '../versionSettings/useStoryVersionSettings'

export const models = ['barnaby', 'thorne']

/** Somebody with a story whose settings are open, and with the settings that hold for all stories. */
export function openStory(note: (what: string) => void) {
  const user = { ...newUser({ sub: 'mira' }), settings: { storyAiVersionName: 'barnaby' } as UserSettings }
  const held: Record<string, UserSettings> = {
    user: user.settings,
    barnaby: { topK: 0 },
    thorne: { topK: 0 },
  }

  const line = createLine(
    {
      UserContextGetUser: () => ({ user }),
      GetAiVersions: () => offered(...models.map((name) => version(name))),
      GetStoryVersionSettings: ({ versionName }) => ({ versionSettings: held[versionName] }),
      useSettingsSaveSettings({ settings }) {
        Object.assign(held.user, settings)
        return { saveSettings: { user: { id: user.id, settings: held.user } } }
      },
      SaveStoryVersionSettings({ settings }) {
        Object.assign(held[held.user.storyAiVersionName!], settings)
        return {}
      },
    },
    note,
  )
  const wishes = keepWishes(note)
  const isOpen = createStore(() => true)

  /** What the screens offer. */
  const hands = {} as {
    user: ReturnType<typeof useSettings>
    story?: ReturnType<typeof useStoryVersionSettings>
    models: ReturnType<typeof useAiVersions>
    save: ReturnType<typeof useSaveChoice>
  }
  function Settings() {
    Object.assign(hands, { user: useSettings(), models: useAiVersions(), save: useSaveChoice() })
    return null
  }
  function Story() {
    Object.assign(hands, { story: useStoryVersionSettings() })
    return null
  }
  function Page() {
    const isStoryOpen = useStore(isOpen)
    return (
      <ApolloProvider client={line.client}>
        <User>
          <SettingsProvider>
            <Settings />
            {isStoryOpen && (
              <StoryVersionSettingsProvider>
                <Story />
              </StoryVersionSettingsProvider>
            )}
          </SettingsProvider>
        </User>
      </ApolloProvider>
    )
  }
  const screen = render(<ExpoRoot context={getMockContext({ '[shortId]': Page })} location="/lamp" />)

  let count = 0
  const madeFor = new Map<unknown, string>()
  const deeds = {
    ...line.deeds,
    enter: () => isOpen.setState(true, true),
    leave: () => isOpen.setState(false, true),
    choose(setting: string) {
      const value = ++count
      wishes.wish('choice', 'user', setting, value)
      void hands.save({ [setting]: value })
    },
    /** What isn't saved for the last model is dropped: the service would take it for the new one's. */
    chooseModel(versionName: string) {
      for (const model of models) if (model !== versionName) wishes.forget(model)
      wishes.wish('choice', 'user', 'storyAiVersionName', versionName)
      hands.models.setVersion({ versionName })
    },
    tune(setting: string) {
      const model = hands.user.settings?.storyAiVersionName
      if (!isOpen.getState() || !model || hands.story?.currentAiVersionName !== model) return
      const value = ++count
      madeFor.set(value, model)
      wishes.wish('word', model, setting, value)
      hands.story.setStoryVersionSettings({ [setting]: value })
    },
  }

  const shown = () => {
    const { currentAiVersionName = '', storyVersionSettings = {} } = hands.story ?? {}
    const story = ['story', currentAiVersionName, storyVersionSettings] as const
    return [['user', 'user', hands.user.settings ?? {}] as const, ...(isOpen.getState() ? [story] : [])]
  }
  const open = (records: readonly string[]) => isOpen.setState(records.length > 0, true)

  return {
    deeds,
    async judge() {
      // Whoever was told that a model may not be chosen sets it anew.
      const isUncertain = () =>
        wishes.all().some((wish) => wish.field === 'storyAiVersionName' && wishes.isToldOf(wish))
      const isDropped = (record: string) =>
        record !== 'user' && (record !== held.user.storyAiVersionName || isUncertain())
      const problems = await judge({
        ...{ line, wishes, shown, open },
        held: (record) => (isDropped(record) ? undefined : held[record]),
      })
      for (const [value, model] of madeFor) {
        const other = models.find((name) => name !== model && Object.values(held[name]).includes(value))
        if (other) problems.push(`astray: ${value} was set for ${model}, and ${other} has it`)
      }
      return problems
    },
    close() {
      wishes.stopListening()
      screen.unmount()
      endSavers()
      line.client.stop()
    },
  }
}

function User({ children }: { children: ReactNode }) {
  const { data } = useQuery(GET_USER)
  return <UserContext value={{ ...useUser(), user: data?.user ?? undefined }}>{children}</UserContext>
}
