import { router } from 'expo-router'
import Stack from 'expo-router/js-stack'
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

test('opens another page above an address with an emoji', () => {
  const Story = () => <Text>The story</Text>
  const routes = { _layout: () => <Stack />, index: () => null, 'profile/[username]': Profile, story: Story }
  renderRouter(routes, { initialUrl: `/profile/${pathSegment('Ines 🦉')}` })
  expect(screen.getByText('Ines 🦉')).toBeVisible()
  act(() => router.push('/story'))
  expect(screen.getByText('The story')).toBeVisible()
})
