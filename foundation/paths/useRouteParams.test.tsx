import { router } from 'expo-router'
import { act, renderRouter, screen } from 'expo-router/testing-library'
import { Text } from 'react-native'

import { pathSegment } from './pathSegment'
import { useRouteParams } from './useRouteParams'

const Profile = () => <Text>{useRouteParams<'username'>().username}</Text>

test.each([
  ...['a/b?c#d', 'Zoë & co', '100%', '%41'].map((name) => [pathSegment(name), name]),
  // Addresses that somebody else wrote.
  ['100%', '100%'],
  ['%zz', '%zz'],
])('the address /profile/%s names %s', (segment, name) => {
  renderRouter({ index: () => null, 'profile/[username]': Profile }, { initialUrl: '/' })
  act(() => router.push(`/profile/${segment}`))
  expect(screen.getByText(name)).toBeVisible()
})
