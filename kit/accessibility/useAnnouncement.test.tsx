import { act } from '@testing-library/react-native'
import { AccessibilityInfo, Platform } from 'react-native'

import { FormMessage, noMessage, type Message } from '../input/FormMessage'
import { renderWithKit } from '../testing/renderWithKit'
import { ToasterOven } from '../toasts/ToasterOven'
import { toaster } from '../toasts/toastStore'

const say = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions')
const said = () => say.mock.calls.map(([text]) => text)
beforeEach(() => say.mockClear())

test("a phone's screen reader says each refusal of a form once", () => {
  const refusal: Message = ['Wrong password', 'error']
  const { rerender } = renderWithKit(<FormMessage message={noMessage} />)
  for (const message of [refusal, refusal, noMessage, refusal]) rerender(<FormMessage message={message} />)
  expect(said()).toEqual(['Wrong password', 'Wrong password'])
})

test.each([
  ['ios', ['Saved, All of it', 'Not saved']],
  // It reads whatever appears in their place.
  ['android', []],
] as const)('toasts on %s', (system, texts) => {
  jest.replaceProperty(Platform, 'OS', system)
  renderWithKit(<ToasterOven />)
  act(() => toaster.show('Saved', { message: 'All of it' }))
  act(() => toaster.show('Not saved', { message: 'None of it', customData: { type: 'error' } }))
  expect(said()).toEqual(texts)
})
