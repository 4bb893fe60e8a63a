import { act } from '@testing-library/react-native'
import { router, Slot } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'

import { PageViewed } from './PageViewed'

const mockSendUserEvent = jest.fn()
jest.mock('../telemetry/useEvents', () => ({ useEvents: () => ({ sendUserEvent: mockSendUserEvent }) }))

const Page = () => null

function Layout() {
  return (
    <>
      <PageViewed />
      <Slot />
    </>
  )
}

const views = () => mockSendUserEvent.mock.calls.map(([{ metadata }]) => metadata)
const open = (address: string) => act(() => router.push(address))

test('each page that a person comes to is reported once, without what gives an account away', () => {
  const initialUrl = '/settings/auth?mode=verifyEmail&oobCode=secret'
  const pages = [
    'settings/auth',
    'discover',
    'unsubscribe',
    'signin',
    '[contentType]/[shortId]/[title]/index',
  ]
  renderRouter({ _layout: Layout, ...Object.fromEntries(pages.map((page) => [page, Page])) }, { initialUrl })
  open('/discover')
  act(() => router.setParams({ query: 'dragons' }))
  open('/scenario/ab12/the-mere?from=discover')
  open('/discover')
  open('/unsubscribe?email=mira@quillmere.test&list=news')
  open(`/signin?redirect=${encodeURIComponent('/unsubscribe?email=mira@quillmere.test')}`)

  expect(views()).toEqual([
    { path: '/settings/auth', params: { mode: 'verifyEmail' } },
    { path: '/discover', params: {} },
    {
      path: '/scenario/ab12/the-mere',
      params: { contentType: 'scenario', shortId: 'ab12', title: 'the-mere', from: 'discover' },
    },
    { path: '/discover', params: {} },
    { path: '/unsubscribe', params: { list: 'news' } },
    { path: '/signin', params: { redirect: '/unsubscribe' } },
  ])
})
