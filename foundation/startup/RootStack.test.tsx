import { act, fireEvent, screen } from '@testing-library/react-native'
import { Redirect, router } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Linking, Text } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'

import { Kit } from '../../kit/testing/renderWithKit'
import { RootStack } from './RootStack'

function Gate({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <Text onPress={() => setIsOpen(!isOpen)}>{isOpen ? 'Close the gate' : 'Open the gate'}</Text>
      {isOpen && children}
    </>
  )
}

const opened: string[] = []

const page = (name: string) =>
  function Page() {
    useEffect(() => void opened.push(name), [])
    return <Text>{name}</Text>
  }

const routes = {
  index: () => <Redirect href="/(tabs)" />,
  _layout: () => <RootStack layout={({ children }) => <Gate>{children}</Gate>} />,
  '(tabs)/_layout': page('Home'),
  signin: page('Sign in'),
  settings: page('Settings'),
  'profile/[username]': page('Profile'),
}

const layout = () => (
  <Kit>
    <RootStack />
  </Kit>
)

/** As on a phone, where each view around it is asked first, from the outermost on. */
function tap(element: ReactTestInstance) {
  const around: ReactTestInstance[] = []
  for (let view: ReactTestInstance | null = element; view; view = view.parent) around.unshift(view)
  const isTaken = around.some(
    ({ type, props }) => typeof type === 'string' && props.onStartShouldSetResponderCapture?.({}),
  )
  if (!isTaken) fireEvent.press(element)
}

beforeEach(() => {
  opened.length = 0
  jest.mocked(Linking.addEventListener).mockClear()
  // The stack names routes that this small app lacks.
  jest.spyOn(console, 'warn').mockReturnValue()
})

test('the start page leads to the home tab without starting the app anew', () => {
  renderRouter(routes, { initialUrl: '/' })
  fireEvent.press(screen.getByText('Open the gate'))
  expect(opened).toEqual(['Home'])
  expect(screen.getByText('Close the gate')).toBeVisible()
})

test('a page asked for while a gate is closed opens once, when the gate does', () => {
  renderRouter(routes, { initialUrl: '/signin' })
  fireEvent.press(screen.getByText('Open the gate'))
  expect(opened).toEqual(['Sign in'])

  // Signing in closes the gate, and the sign-in page then sends the person on.
  fireEvent.press(screen.getByText('Close the gate'))
  act(() => router.replace('/settings'))
  fireEvent.press(screen.getByText('Open the gate'))
  expect(opened).toEqual(['Sign in', 'Settings'])
  expect(screen.queryByText('Sign in')).toBeNull()
})

test('a page that shows again takes no press while the second tap on a way back may fall', () => {
  jest.useFakeTimers()
  renderRouter({ ...routes, _layout: layout }, { initialUrl: '/settings' })
  const isGuarded = () => screen.UNSAFE_queryAllByProps({ position: 'absolute', inset: 0 }).length > 0
  act(() => router.push('/signin'))
  expect(isGuarded()).toBe(false)
  act(() => router.back())
  expect(isGuarded()).toBe(true)
  act(() => jest.advanceTimersByTime(300))
  expect(isGuarded()).toBe(false)
  jest.useRealTimers()
})

test('a double tap opens a page once, and what the page beneath asks later can be answered', () => {
  jest.useFakeTimers()
  const settings = () => <Text onPress={() => router.push('/signin')}>Sign in again</Text>
  renderRouter({ ...routes, _layout: layout, settings }, { initialUrl: '/settings' })
  const link = screen.getByText('Sign in again')
  tap(link)
  tap(link)
  expect(opened).toEqual(['Sign in'])
  act(() => jest.advanceTimersByTime(1000))
  tap(link)
  expect(opened).toEqual(['Sign in', 'Sign in'])
  jest.useRealTimers()
})

test.each([
  ['another profile opens above', 'profile/jasper', ['Profile', 'Profile']],
  ['the same one with another query stays', 'profile/mira?contentType=adventure', ['Profile']],
])('a link to a profile: %s', (_, link, expected) => {
  renderRouter({ ...routes, _layout: layout }, { initialUrl: '/profile/mira' })
  const listeners = jest.mocked(Linking.addEventListener).mock.calls.map(([, listener]) => listener)
  act(() => listeners.forEach((follow) => follow({ url: `quillmere://${link}` })))
  expect(opened).toEqual(expected)
  expect(router.canGoBack()).toBe(expected.length > 1)
})
