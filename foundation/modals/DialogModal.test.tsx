import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'

import { renderWithKit } from '../../kit/testing/renderWithKit'
import { DialogModal } from './DialogModal'
import { globalModalsState } from './modalState'
import type { Dialog } from './modalState'
import { useModalState } from './useModalState'

const shownTitle = () => globalModalsState.getState().dialogState?.title

function open(dialog: Dialog) {
  const actions = { onAccept: jest.fn(), onCancel: jest.fn() }
  act(() => modals.openDialog({ title: 'Leave?', ...actions, ...dialog }))
  return actions
}

let modals: ReturnType<typeof useModalState<never>>

beforeEach(() => {
  globalModalsState.setState(globalModalsState.getInitialState())
  modals = renderHook(() => useModalState()).result.current
  renderWithKit(<DialogModal />)
})

test.each([
  ['Leave', { onAccept: 1, onCancel: 0 }],
  ['Cancel', { onAccept: 0, onCancel: 1 }],
])('%s runs its action once and closes the dialog', (label, calls) => {
  const { onAccept, onCancel } = open({ acceptButtonText: 'Leave' })
  fireEvent.press(screen.getByLabelText(label))
  expect({ onAccept: onAccept.mock.calls.length, onCancel: onCancel.mock.calls.length }).toEqual(calls)
  expect(shownTitle()).toBeUndefined()
})

test('a double tap accepts once', () => {
  const { onAccept } = open({ acceptButtonText: 'Pay' })
  const button = screen.getByLabelText('Pay')
  // The second one comes before anything is drawn anew.
  act(() => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  expect(onAccept).toHaveBeenCalledTimes(1)
})

test('an answer may ask the next question', () => {
  open({ onAccept: () => modals.openDialog({ title: 'Really?' }) })
  fireEvent.press(screen.getByLabelText('OK'))
  expect(shownTitle()).toBe('Really?')
})

test('a dialog without buttons closes only by dismissal, which runs no action', () => {
  const { onCancel } = open({ acceptButtonText: 'none', cancelButtonText: 'none' })
  expect(screen.queryByRole('button', { name: /OK|Cancel|none/ })).toBeNull()
  act(() => modals.setDialogOpen(true))
  expect(shownTitle()).toBe('Leave?')
  act(() => modals.setDialogOpen(false))
  expect(shownTitle()).toBeUndefined()
  expect(onCancel).not.toHaveBeenCalled()
})
