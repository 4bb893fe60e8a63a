import { fireEvent, screen } from '@testing-library/react-native'

import { offered, version } from '../../ai-models/testVersions'
import { installFakeNetwork } from '../../foundation/graphql/fakeNetwork'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { sessionTransferSignIn, type Identity } from '../../foundation/identity/identityService'
import { globalModalsState } from '../../foundation/modals/modalState'
import { getNativeUpdate, reloadOntoUpdate } from '../../foundation/release/nativeUpdate'
import { ReleaseContextProvider } from '../../foundation/release/ReleaseContext'
import { saveNow } from '../../foundation/saving/autosave'
import { deviceStore } from '../../foundation/store/deviceStore'
import { press, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { AccountSettingsHome } from './AccountSettingsHome'
import { SafetySettingsScreen } from './SafetySettingsScreen'
import { SettingsChangeEmail } from './SettingsChangeEmail'
import { SettingsChangePassword } from './SettingsChangePassword'
import { SettingsChangeUsername } from './SettingsChangeUsername'
import { SettingsLinkedAccounts } from './SettingsLinkedAccounts'
import { SettingsReleaseChannel } from './SettingsReleaseChannel'

jest.mock('../../foundation/release/nativeUpdate', () => ({
  getNativeUpdate: jest.fn(),
  reloadOntoUpdate: jest.fn(),
}))
jest.mock('../../foundation/platform/installedApp', () => ({
  applicationVersion: '1.4.0',
  readDeviceId: async () => 'device-1',
}))

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text)

test('only a deletion that the service agrees to signs out', async () => {
  const requestLogout = jest.fn(async () => {})
  const { answer, sent, path, toast } = await renderScreen(<AccountSettingsHome />, {
    path: '/settings',
    identity: { requestLogout },
  })
  await press('Delete Account')
  await press('Delete')
  await answer('DeleteAccount', new Error('No connection'))
  expect(toast()?.title).toBe(NO_ANSWER)
  expect(requestLogout).not.toHaveBeenCalled()
  expect(path()).toBe('/settings')

  await press('Delete')
  expect(screen.queryByText('Delete')).toBeNull()
  await answer('DeleteAccount', { deleteAccount: { success: true } })
  expect(sent('DeleteAccount')).toHaveLength(2)
  expect(requestLogout).toHaveBeenCalledTimes(1)
  expect(path()).toBe('/')
})

test('a deletion whose answer got lost counts once the identity service knows nobody any more', async () => {
  const requestLogout = jest.fn(async () => {})
  const reload = () => Promise.reject({ code: 'auth/user-token-expired' })
  const { answer, path, toast } = await renderScreen(<AccountSettingsHome />, {
    path: '/settings',
    identity: { requestLogout, firebaseUser: { reload } as Partial<Identity> as Identity },
  })
  await press('Delete Account')
  await press('Delete')
  await answer('DeleteAccount', new Error('No connection'))
  expect(toast()?.title).toBe('Your account is deleted')
  expect(requestLogout).toHaveBeenCalledTimes(1)
  expect(path()).toBe('/')
})

test('a new password leaves its form once it is taken, but not what is typed there by then', async () => {
  let take = () => {}
  const updateFirebasePassword = () => new Promise<void>((resolve) => (take = resolve))
  const { path, toast } = await renderScreen(<SettingsChangePassword />, {
    path: '/settings/change-password',
    identity: { updateFirebasePassword },
  })
  const submit = async (password: string) => {
    type('New password', password)
    type('New password again', password)
    await press('Submit')
  }
  await submit('endings')
  type('New password', 'beginnings')
  take()
  await wait()
  expect(toast()?.title).toBe('Password Updated!')
  expect(path()).toBe('/settings/change-password')

  await submit('beginnings')
  take()
  await wait()
  expect(path()).toBe('/')
})

test('a new name that was saved without an answer leaves its form with the next press', async () => {
  const { answer, answers, path } = await renderScreen(<SettingsChangeUsername />, {
    path: '/settings/change-username',
  })
  await press('Submit')
  expect(path()).toBe('/settings/change-username')

  type('New username', 'miranda')
  await press('Submit')
  answers.UserContextGetUser = () => ({ user: { username: 'miranda' } })
  await answer('UpdateProfile', new Error('No connection'))
  expect(path()).toBe('/settings/change-username')
  await press('Submit')
  expect(path()).toBe('/')
})

/** Signs Mira in at the identity service, which then refuses to change anything. */
async function signIn(...providerIds: string[]) {
  const { identity } = installFakeNetwork()
  const providerUserInfo = providerIds.map((providerId) => ({ providerId, rawId: 'mira' }))
  identity.add({ localId: 'mira', email: 'mira@quillmere.test', providerUserInfo })
  identity.refuse('accounts:update', 'TOO_MANY_ATTEMPTS_TRY_LATER')
  return (await sessionTransferSignIn('mira')).user
}

test.each([
  ['the last way in stays', ['google.com'], /^Google is the only way into this account/],
  ['a refused one comes back', ['password', 'google.com'], /^Unusual behavior detected/],
])('disconnecting: %s, and the reason is told', async (_, providerIds, reason) => {
  const firebaseUser = await signIn(...providerIds)
  await renderScreen(<SettingsLinkedAccounts />, {
    path: '/settings/linked-accounts',
    identity: { firebaseUser },
  })
  await press('Disconnect Google')
  expect(screen.getByText(reason)).toBeVisible()
  expect(screen.getByLabelText('Disconnect Google')).toBeVisible()
})

test('a refused password mails no new address', async () => {
  const updateFirebaseEmail = jest.fn(async () => {})
  await renderScreen(<SettingsChangeEmail />, {
    path: '/settings/change-email',
    identity: { updateFirebaseEmail, firebaseUser: await signIn('password') },
  })
  type('New email', 'mira@elsewhere.test')
  type('Current password', 'guess')
  await press('Submit')
  expect(screen.getByText(/^Incorrect password/)).toBeVisible()
  expect(updateFirebaseEmail).not.toHaveBeenCalled()
})

test('a refused new password is not told as updated', async () => {
  const updateFirebasePassword = () => Promise.reject({ code: 'auth/weak-password' })
  const { toast } = await renderScreen(<SettingsChangePassword />, {
    path: '/settings/change-password',
    identity: { updateFirebasePassword },
  })
  type('New password', 'end')
  type('New password again', 'end')
  await press('Submit')
  expect(screen.getByText(/^Insecure password/)).toBeVisible()
  expect(toast()).toBeUndefined()
})

test('a new address takes an account, and a password to confirm it', async () => {
  const updateFirebaseEmail = jest.fn(async () => {})
  const open = (situation: Parameters<typeof renderScreen>[1]) =>
    renderScreen(<SettingsChangeEmail />, { path: '/settings/change-email', ...situation })

  await open({ person: { isAnonymous: true }, identity: { updateFirebaseEmail } })
  await press('Submit')
  expect(globalModalsState.getState().loginRequiredOpen).toBeTruthy()

  await open({ identity: { updateFirebaseEmail, firebaseUser: await signIn('google.com') } })
  type('New email', 'mira@elsewhere.test')
  await press('Submit')
  expect(screen.getByText(/^You have no password yet/)).toBeVisible()
  expect(updateFirebaseEmail).not.toHaveBeenCalled()
})

describe('ratings for adults', () => {
  const openSafety = async (storyAiVersionName: string) => {
    const page = await renderScreen(<SafetySettingsScreen />, {
      path: '/settings/safety-settings',
      settings: { storyAiVersionName, safeSearch: true, contentRatingFilters: ['Teen'] },
      answers: {
        GetAiVersions: () =>
          offered(
            version('barnaby', { isDefaultFree: true, isDefaultPromo: true }),
            version('plimsoll', { isSafeModel: true }),
          ),
      },
    })
    return { ...page, saved: () => page.sent('useSettingsSaveSettings').map(({ settings }) => settings) }
  }

  test('wait for the answer about age', async () => {
    const { saved, events } = await openSafety('barnaby')
    await press('Mature')
    await press("I'M UNDER 18")
    await press('Unrated Content')
    await press("I'M OVER 18")
    // What was refused stays off.
    expect(saved()).toEqual([{ safeSearch: false }])
    expect(events()).toEqual(['search_safety_filter_pressed'])
  })

  test('wait for another model while the chosen one is only for safe stories', async () => {
    const { saved, events } = await openSafety('plimsoll')
    await press('Mature')
    await press("I'M OVER 18")
    expect(screen.getByText('Change AI Models?')).toBeVisible()
    expect(saved()).toEqual([])

    await press('Proceed')
    await press('Unrated Content')
    await press("I'M OVER 18")
    expect(events().slice(-2)).toEqual(['content_rating_setting_changed', 'search_safety_filter_pressed'])
  })

  test('ask nobody twice', async () => {
    await deviceStore.setItem('userOver18', 'true')
    const { saved } = await openSafety('barnaby')
    await press('Unrated Content')
    expect(saved()).toEqual([{ safeSearch: false }])
  })
})

test('another release channel, with which the app begins anew, asks about what is not saved', async () => {
  const { client } = await renderScreen(<SettingsReleaseChannel />, { path: '/settings/release-channel' })
  const save = async () => ({ outcome: 'refused', message: 'No ink' }) as const
  void saveNow(client, 'letter', { text: 'Dear' }, { save, refusal: null })
  await press('Change Release Channel')
  await press('Beta')
  expect(globalModalsState.getState().dialogState?.title).toBe('Change channel')
})

test.each([
  ['restarts the app', 'accepted', 1],
  ['waits for the next start', 'refused', 0],
] as const)(
  'an update that the page about release channels finds %s where what was typed is %s',
  async (_, outcome, restarts) => {
    jest.useFakeTimers()
    jest.mocked(reloadOntoUpdate).mockClear()
    const upToDate = { manifest: {}, updateAvailable: false }
    jest.mocked(getNativeUpdate).mockResolvedValueOnce(upToDate)
    jest.mocked(getNativeUpdate).mockResolvedValueOnce({ ...upToDate, updateAvailable: true })
    const { client } = await renderScreen(<SettingsReleaseChannel />, {
      path: '/settings/release-channel',
      layout: ReleaseContextProvider,
    })
    const save = async () => ({ outcome, message: '' })
    void saveNow(client, 'letter', { text: 'Dear' }, { save, refusal: null })
    await wait(3000)
    expect(reloadOntoUpdate).toHaveBeenCalledTimes(restarts)
  },
)

test('an iPad, which has no back button, leads out of the settings', async () => {
  const { path } = await renderScreen(<AccountSettingsHome />, { path: '/settings', width: 834 })
  await press('back')
  expect(path()).toBe('/')
})
