import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import Tabs from 'expo-router/js-tabs'
import { renderRouter } from 'expo-router/testing-library'
import { useEffect } from 'react'

import { Kit } from '../../kit/testing/renderWithKit'
import { RootStack } from '../startup/RootStack'
import { Index } from './Index'

const homeOpened = jest.fn()

function Home() {
  useEffect(homeOpened, [])
  return null
}

test('the start page leads to the home tab, and later back to it rather than to a second one', () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { getSegments } = renderRouter(
    {
      _layout: () => (
        <Kit>
          <RootStack />
        </Kit>
      ),
      index: Index,
      '(tabs)/_layout': () => <Tabs />,
      '(tabs)/index': Home,
      '(tabs)/discover': () => null,
      rewards: () => null,
    },
    { initialUrl: '/' },
  )
  expect(getSegments()).toEqual(['(tabs)'])

  act(() => router.navigate('/(tabs)/discover'))
  act(() => router.push('/rewards'))
  act(() => router.push('/'))
  expect(getSegments()).toEqual(['(tabs)'])
  expect(homeOpened).toHaveBeenCalledTimes(1)
})
