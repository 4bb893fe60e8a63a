import { useGlobalSearchParams } from 'expo-router'
import { renderRouter, screen } from 'expo-router/testing-library'
import { Text } from 'react-native'

import { UnknownPage } from './UnknownPage'

test('an address without a page leads home, which is told why', () => {
  const Home = () => <Text>{useGlobalSearchParams().error}</Text>
  renderRouter({ index: Home, '+not-found': UnknownPage }, { initialUrl: '/no/such/page' })
  expect(screen.getByText('We have no page at that address.')).toBeVisible()
})
