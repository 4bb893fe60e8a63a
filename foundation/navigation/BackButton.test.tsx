import { act, fireEvent, screen } from '@testing-library/react-native'
import { router, usePathname } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { Text } from 'react-native'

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
