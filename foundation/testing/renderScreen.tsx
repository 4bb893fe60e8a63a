import AsyncStorage from '@react-native-async-storage/async-storage'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { Slot } from 'expo-router'
import Stack from 'expo-router/js-stack'
import { renderRouter } from 'expo-router/testing-library'
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { createRef, useContext, useImperativeHandle } from 'react'
import type { ComponentType, ReactElement, ReactNode, RefObject } from 'react'
import { createStore, useStore } from 'zustand'

import { UseMediaProvider } from '../../kit'
import { Kit, resizeWindow } from '../../kit/testing/renderWithKit'
import { useToastStore } from '../../kit/toasts/toastStore'
import { newUser } from '../graphql/fakeNetwork'
import { IdentityContext, type AuthContext } from '../identity/AuthContext'
import type { Identity } from '../identity/identityService'
import { globalModalsState } from '../modals/modalState'
import { endSavers } from '../saving/autosave'
import { SettingsProvider, type UserSettings } from '../settings/SettingsProvider'
import { GET_USER, useCurrentUser } from '../user/useCurrentUser'
import { UserContext, type User } from '../user/useUser'
import { scriptedService, type Answers } from './scriptedService'

type Account = Partial<Pick<Identity, 'isAnonymous' | 'emailVerified'>>

interface Situation {
  /** The screen's address in the app. */
  path?: string
  /** What sets whoever uses the app apart from Mira, who has had a verified account for long. */
  person?: Partial<User> & Account
  settings?: UserSettings
  answers?: Answers
  /** What the identity service does when the screen turns to it. */
  identity?: Partial<AuthContext>
  /** Other pages of the app that matter, by their files' names in `routes/`; the rest are blank. */
  pages?: Record<string, ComponentType>
  /** What the app has around its pages. */
  layout?: (props: { children: ReactNode }) => ReactElement
  /** Of the window: a phone's, unless it says otherwise. */
  width?: number
}

const routes = readdirSync(join(__dirname, '../../routes'), { recursive: true, encoding: 'utf8' })
  .filter((name) => name.endsWith('.tsx'))
  .map((name) => name.replace('.tsx', ''))

/** Her id: that of the service's `user` wherever an answer names none. */
export const mira = 'user'

/** Each test starts the app anew, on a new device. */
beforeEach(async () => {
  jest.spyOn(console, 'debug').mockReturnValue()
  globalModalsState.setState(globalModalsState.getInitialState(), true)
  useToastStore.setState(useToastStore.getInitialState(), true)
  endSavers()
  await AsyncStorage.clear()
})
afterEach(() => jest.useRealTimers())

/** Lets time pass: answers arrive, are drawn, and timers run. */
export async function wait(milliseconds = 100) {
  await act(async () => {})
  await act(() => jest.advanceTimersByTimeAsync(milliseconds))
}

/** Presses what has this label or text, and waits for what comes of it. */
export async function press(name: string) {
  fireEvent.press(screen.queryByLabelText(name) ?? screen.getByText(name), { stopPropagation() {} })
  await wait()
}

/**
 * For tests: opens a screen as the app does, among the app's other pages, and waits for what it first asks the
 * service for.
 */
export async function renderScreen(
  element: ReactElement,
  {
    path = '/',
    person = {},
    settings = {},
    answers = {},
    identity,
    pages = {},
    layout,
    width = 390,
  }: Situation = {},
) {
  const { isAnonymous = false, emailVerified = !isAnonymous, ...facts } = person
  const username = isAnonymous ? null : 'mira'
  const user = { ...newUser({ sub: 'mira' }), id: mira, isNewUser: false, username, settings, ...facts }
  const account = createStore<Account>(() => ({ isAnonymous, emailVerified }))
  const service = scriptedService({ UserContextGetUser: () => ({ user }), ...answers })
  service.client.writeQuery({ query: GET_USER, data: { user } })

  function App() {
    const auth = useContext(IdentityContext)
    const firebaseUser = { uid: 'mira', reload: async () => {}, ...useStore(account) } as unknown as Identity
    return (
      <Kit>
        <service.wrapper>
          <IdentityContext value={{ ...auth, firebaseUser, ...identity }}>
            <CurrentUser>
              <SettingsProvider>
                <UseMediaProvider>
                  <Stack screenOptions={{ headerShown: false, animation: 'none' }} layout={layout} />
                </UseMediaProvider>
              </SettingsProvider>
            </CurrentUser>
          </IdentityContext>
        </service.wrapper>
      </Kit>
    )
  }

  // The page that the address leads to is the first to be drawn.
  let opened: string | undefined
  const page = (name: string) => () => {
    opened ??= name
    return opened === name ? element : null
  }
  resizeWindow(width)
  const app = renderRouter(
    {
      ...Object.fromEntries(routes.map((name) => [name, page(name)])),
      _layout: App,
      '(tabs)/_layout': () => <Slot />,
      ...pages,
    },
    { initialUrl: path },
  )
  if (opened === '+not-found') throw new Error(`The app has no page at ${path}.`)
  await wait()

  return {
    ...service,
    answer: async (name: string, given: object | Error) => {
      await service.answer(name, given)
      await wait()
    },
    /** The identity service knows the person by another account from now on. */
    become: (change: Account) => act(async () => account.setState(change)),
    /** Where the app is now, with the query. */
    path: () => app.getPathnameWithParams(),
    /** The parameters of that address. */
    params: () => app.getSearchParams(),
    /** What the toast that was shown last says. */
    toast: () => useToastStore.getState().current,
  }
}

/** The same for a hook on a screen of its own; `result.current` is what it gave last. */
export async function renderHookOnScreen<Given>(useHook: () => Given, situation?: Situation) {
  const result = createRef<Given>() as RefObject<Given>
  function Probe() {
    const given = useHook()
    useImperativeHandle(result, () => given)
    return null
  }
  return { ...(await renderScreen(<Probe />, situation)), result }
}

function CurrentUser({ children }: { children: ReactNode }) {
  const current = useCurrentUser(() => {})
  return <UserContext value={{ ...current, isProtectedEnvironment: false }}>{children}</UserContext>
}
