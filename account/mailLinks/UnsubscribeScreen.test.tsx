import { act, screen } from '@testing-library/react-native'
import { router } from 'expo-router'

import { press, renderScreen } from '../../foundation/testing/renderScreen'
import { UnsubscribeScreen } from './UnsubscribeScreen'

test('each link takes its own address off the list, and the person may change their mind', async () => {
  const { answer, sent } = await renderScreen(<UnsubscribeScreen />, {
    path: '/unsubscribe?user=mira&email=old@quillmere.test',
  })
  await answer('UnsubscribeScreenOptOut', { optOut: { success: false, message: 'We have no such address.' } })
  expect(screen.getByText('We have no such address.')).toBeVisible()

  act(() => router.setParams({ email: 'mira@quillmere.test' }))
  expect(screen.queryByText('We have no such address.')).toBeNull()
  await answer('UnsubscribeScreenOptOut', { optOut: { success: true } })
  expect(screen.getByText('Your Email mira@quillmere.test has been Successfully Unsubscribed')).toBeVisible()
  expect(sent('UnsubscribeScreenOptOut')).toHaveLength(2)

  await press('Re-subscribe to emails')
  await answer('UnsubscribeScreenOptIn', { optIn: { success: true } })
  expect(screen.getByText('Your Email mira@quillmere.test has been Successfully Subscribed')).toBeVisible()
})
