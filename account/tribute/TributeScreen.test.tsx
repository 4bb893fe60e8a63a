import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import { Linking } from 'react-native'

import { globalModalsState } from '../../foundation/modals/modalState'
import { flagAnswer } from '../../foundation/graphql/fakeNetwork'
import { press, renderScreen } from '../../foundation/testing/renderScreen'
import { TributeScreen } from './TributeScreen'

test('a failed checkout can be tried again, and an open one is found again', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const { answer, sent, toast, params } = await renderScreen(<TributeScreen />, {
    path: '/settings/tribute',
    answers: { GetFlagVariations: () => flagAnswer({ tribute: 'true' }) },
  })
  await press('$25')
  await press('SEND TRIBUTE')
  await answer('StripeCheckout', { stripeCheckout: { success: false, message: 'Out of order' } })
  expect(toast()?.title).toBe('Checkout failed: Out of order')

  const redirectUrl = 'https://pay.test/1'
  await press('SEND TRIBUTE')
  await press('$50')
  await answer('StripeCheckout', { stripeCheckout: { success: true, redirectUrl } })
  // It comes too late for whoever wants to give more.
  expect(openURL).not.toHaveBeenCalled()
  await press('$25')
  await press('SEND TRIBUTE')
  await press('SEND TRIBUTE')
  expect(openURL.mock.calls).toEqual([[redirectUrl], [redirectUrl]])
  expect(sent('StripeCheckout').map(({ amount }) => amount)).toEqual([2500, 2500])

  act(() => router.setParams({ success: 'true' }))
  expect(globalModalsState.getState().dialogState).toMatchObject({ title: 'Thank You for Your Tribute!' })
  expect(params().success).toBeUndefined()
  await press('$25')
  await press('SEND TRIBUTE')
  expect(sent('StripeCheckout')).toHaveLength(3)
})
