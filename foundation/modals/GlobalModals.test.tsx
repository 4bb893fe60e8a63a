import { act } from '@testing-library/react-native'
import { Linking } from 'react-native'

import { renderScreen } from '../testing/renderScreen'
import { GlobalModals } from './GlobalModals'
import { globalModalsState } from './modalState'
import { openDialog } from './useModalState'

test('a question that is open doesn’t lie above the page of a link', async () => {
  const { path } = await renderScreen(<></>, { layout: GlobalModals })
  await act(async () => openDialog({ title: 'Empty the trash?' }))
  const listeners = jest.mocked(Linking.addEventListener).mock.calls.map(([, listener]) => listener)
  await act(async () => listeners.forEach((follow) => follow({ url: 'quillmere://rewards' })))
  expect(path()).toBe('/rewards')
  expect(globalModalsState.getState().dialogState).toBeNull()
})
