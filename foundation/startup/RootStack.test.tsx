import { act, fireEvent, screen } from '@testing-library/react-native'
import { Redirect, router } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { Text } from 'react-native'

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
}

beforeEach(() => {
  opened.length = 0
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
  const layout = () => (
    <Kit>
      <RootStack />
    </Kit>
  )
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
