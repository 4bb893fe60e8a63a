import { act, fireEvent, screen } from '@testing-library/react-native'
import { router, usePathname } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { Text } from 'react-native'
import { create } from 'zustand'

import { config, TamaguiProvider } from '../../kit'
import { RootStack } from '../startup/RootStack'
import { BackButton } from './BackButton'

const leaving = jest.fn()

function Page() {
  const path = usePathname()
  return (
    <>
      <Text>{path}</Text>
      <BackButton callback={() => leaving(path)} />
    </>
  )
}

const Layout = () => (
  <TamaguiProvider config={config} defaultTheme="dark">
    <RootStack layout={({ children }) => <>{children}</>} />
  </TamaguiProvider>
)

const glyph = (name: string) => screen.getByText(`w_${name}`, { includeHiddenElements: true })

test('leads back, or home from a page that was opened first', () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { getPathname } = renderRouter(
    { _layout: Layout, index: Page, settings: Page, rewards: Page },
    { initialUrl: '/settings' },
  )
  act(() => router.push('/rewards'))

  fireEvent.press(glyph('arrow_left'))
  expect(getPathname()).toBe('/settings')
  fireEvent.press(glyph('close'))
  expect(getPathname()).toBe('/')
  expect(leaving.mock.calls.flat()).toEqual(['/rewards', '/settings'])
  // What was closed doesn't go on behind the other pages.
  expect(router.canGoBack()).toBe(false)
})

test('leads home from a page that took shape behind another one', () => {
  const useGame = create(() => ({ hasBegun: false }))
  const Game = () => (useGame().hasBegun ? <Page /> : null)
  const { getPathname } = renderRouter(
    { _layout: Layout, index: () => null, settings: Game, rewards: Page },
    { initialUrl: '/settings' },
  )
  act(() => router.push('/rewards'))
  act(() => useGame.setState({ hasBegun: true }))
  act(() => router.dismissTo('/settings'))
  fireEvent.press(glyph('close'))
  expect(getPathname()).toBe('/')
})
