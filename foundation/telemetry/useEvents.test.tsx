import { renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'

import { newUser } from '../graphql/fakeNetwork'
import { scriptedService } from '../testing/scriptedService'
import { UserContext } from '../user/useUser'
import type { User } from '../user/useUser'
import { crashReporter } from './crashReporter'
import { useEvents } from './useEvents'

const setUserId = jest.spyOn(crashReporter, 'setUserId').mockReturnValue()
const log = jest.spyOn(crashReporter, 'log').mockReturnValue()

const mira = newUser({ sub: 'mira' })
const context = { loading: false, isProtectedEnvironment: false, refetch: async () => {} }

/** The events of whoever `user` is at each render. */
function openEvents() {
  const now: { user?: User } = {}
  const service = scriptedService({
    EventHookSendEventNative: () => ({ sendEvent: { __typename: 'SendEventResponse', success: true } }),
  })
  const wrapper = ({ children }: { children: ReactNode }) => (
    <service.wrapper>
      <UserContext value={{ ...context, user: now.user, startPolling: () => {}, stopPolling: () => {} }}>
        {children}
      </UserContext>
    </service.wrapper>
  )
  return { ...renderHook(useEvents, { wrapper }), now, sent: service.sent }
}

test.each([
  [{ eventName: 'home_pressed' }, 'User event: home_pressed - '],
  [{ eventName: 'opened', eventVariation: 'menu', metadata: { at: 1 } }, 'User event: opened - menu'],
  [{ eventName: 'page_viewed', metadata: { path: '/' } }, 'User event: page_viewed - {"path":"/"}'],
])('%j leaves a line for the crash reporter', (event, line) => {
  openEvents().result.current.sendUserEvent(event)
  expect(log).toHaveBeenLastCalledWith(line)
})

test('an event tells the platform and the device, unless it says otherwise', () => {
  const { result, sent } = openEvents()
  log.mockClear()
  result.current.sendSystemEvent({ eventName: 'redirect', metadata: { platform: 'paper', from: 'main' } })
  expect(sent('EventHookSendEventNative')).toEqual([
    {
      input: {
        eventType: 'system',
        eventName: 'redirect',
        metadata: { platform: 'paper', Device: expect.any(Object), from: 'main' },
      },
    },
  ])
  expect(log).not.toHaveBeenCalled()
})

test('the functions change only when the user arrives', () => {
  const { result, rerender, now } = openEvents()
  const before = result.current
  rerender({})
  expect(result.current.sendUserEvent).toBe(before.sendUserEvent)
  now.user = mira
  rerender({})
  const withUser = result.current
  expect(withUser.sendUserEvent).not.toBe(before.sendUserEvent)
  expect(withUser.sendSystemEvent).toBe(before.sendSystemEvent)
  now.user = { ...mira, username: 'Mira' }
  rerender({})
  expect(result.current.sendUserEvent).toBe(withUser.sendUserEvent)
  result.current.sendUserEvent({ eventName: 'home_pressed' })
  expect(setUserId).toHaveBeenCalledWith(mira.id)
})
