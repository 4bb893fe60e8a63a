import { act, renderHook, waitFor } from '@testing-library/react-native'
import type { ReactNode } from 'react'

import { newUser } from '../graphql/fakeNetwork'
import { scriptedService } from '../testing/scriptedService'
import { getAlternateOutputs, setAlternateOutputs } from '../store/alternateOutputs'
import { useCurrentUser } from '../user/useCurrentUser'
import { UserContext } from '../user/useUser'
import { SettingsProvider, useSettings } from './SettingsProvider'

const SAVE = 'useSettingsSaveSettings'
const output = { id: '1', adventureId: 'a', createdAt: new Date(), output: 'A door opens.' }

/** A client whose user has changed the theme, and a service that answers a save when told to. */
async function openSettings() {
  let stored: Record<string, unknown> = { theme: 'dark' }
  const waiting: ((result: 'saved' | 'refused' | 'lost') => void)[] = []
  const user = newUser({ sub: 'mira' })
  const service = scriptedService({
    UserContextGetUser: () => ({
      user: { ...user, settings: stored, defaultSettings: { theme: 'system', safeSearch: true } },
    }),
    [SAVE]: async ({ settings }) => {
      const result = await new Promise((resolve) => waiting.push(resolve))
      if (result === 'lost') throw new Error('The connection was lost')
      if (result === 'saved') stored = { ...stored, ...(settings as object) }
      const { __typename, id } = user
      return {
        saveSettings: {
          __typename: 'SaveSettingsResponse',
          success: result === 'saved',
          message: result,
          user: { __typename, id, settings: stored },
        },
      }
    },
    EventHookSendEventNative: () => ({ sendEvent: { __typename: 'SendEventResponse', success: true } }),
  })
  function User({ children }: { children: ReactNode }) {
    const current = useCurrentUser(() => {})
    return <UserContext value={{ ...current, isProtectedEnvironment: false }}>{children}</UserContext>
  }
  const { result } = renderHook(useSettings, {
    wrapper: ({ children }) => (
      <service.wrapper>
        <User>
          <SettingsProvider>{children}</SettingsProvider>
        </User>
      </service.wrapper>
    ),
  })
  await waitFor(() => expect(result.current.settings).toEqual({ theme: 'dark', safeSearch: true }))
  await setAlternateOutputs([output])
  return {
    ...service,
    hook: result,
    answer: (outcome: 'saved' | 'refused' | 'lost') => act(async () => waiting.shift()?.(outcome)),
  }
}

beforeEach(() => {
  jest.spyOn(console, 'debug').mockReturnValue()
})

test('changes of one step show at once and go out together, without what stayed the same', async () => {
  const { hook, sent, answer } = await openSettings()
  const outcomes = jest.fn()
  await act(async () => {
    void hook.current.setSettings({ safeSearch: false }).then(outcomes)
    void hook.current.setSettings({ safeSearch: true, themeId: 'forest' }).then(outcomes)
  })
  expect(hook.current.settings).toEqual({ theme: 'dark', safeSearch: true, themeId: 'forest' })
  await act(async () => void hook.current.setSettings({ safeSearch: false }))
  expect(hook.current.settings).toMatchObject({ themeId: 'forest', safeSearch: false })
  // The later choice waits for the earlier one's answer, so that it is the last to arrive.
  expect(sent(SAVE)).toEqual([{ settings: { safeSearch: true, themeId: 'forest' } }])

  expect(outcomes).not.toHaveBeenCalled()
  await answer('saved')
  expect(sent(SAVE)).toEqual([expect.anything(), { settings: { safeSearch: false } }])
  const accepted = expect.objectContaining({ outcome: 'accepted' })
  expect(outcomes.mock.calls).toEqual([[accepted], [accepted]])
  await answer('saved')
  expect(hook.current.settings).toEqual({ theme: 'dark', safeSearch: false, themeId: 'forest' })
  expect(sent('EventHookSendEventNative')).toMatchObject([
    {
      input: { eventName: 'settings_updated', metadata: { updatedSettingNames: ['safeSearch', 'themeId'] } },
    },
    { input: { eventName: 'settings_updated', metadata: { updatedSettingNames: ['safeSearch'] } } },
  ])
})

test('each change has its own action, which runs once its save is done', async () => {
  const { hook, answer } = await openSettings()
  const afterTheme = jest.fn()
  await act(async () => void hook.current.setSettings({ theme: 'light' }, afterTheme))
  await act(async () => void hook.current.setSettings({ safeSearch: false }))
  expect(afterTheme).not.toHaveBeenCalled()
  await answer('saved')
  expect(afterTheme).toHaveBeenCalledTimes(1)
  expect(await getAlternateOutputs()).toEqual([])
  await answer('saved')
  expect(afterTheme).toHaveBeenCalledTimes(1)
})

test.each(['refused', 'lost'] as const)('a change that is %s goes back', async (outcome) => {
  const log = jest.spyOn(console, outcome === 'lost' ? 'error' : 'warn').mockReturnValue()
  const { hook, answer } = await openSettings()
  const onSaved = jest.fn()
  const told = jest.fn()
  await act(async () => void hook.current.setSettings({ theme: 'light' }, onSaved).then(told))
  expect(hook.current.settings?.theme).toBe('light')
  await answer(outcome)
  expect(told).toHaveBeenCalledWith(expect.objectContaining({ outcome }))
  await waitFor(() => expect(hook.current.settings?.theme).toBe('dark'))
  expect(log.mock.calls[0][0]).toMatch(/^Save settings (failed|error):$/)
  expect(onSaved).not.toHaveBeenCalled()
  expect(await getAlternateOutputs()).toEqual([output])
})
