import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'

import { Button } from '../button/Button'
import * as platform from '../platform'
import { renderWithKit } from '../testing/renderWithKit'
import { Input } from './Input'
import { useAfterCorrection } from './useAfterCorrection'

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

function Form({ send }: { send: (text: string) => void }) {
  const [text, setText] = useState('')
  const submit = useAfterCorrection(() => {
    send(text)
    setText('')
  })
  return (
    <>
      <Input aria-label="Move" value={text} onChangeText={setText} />
      <Button aria-label="Submit" onPress={submit} />
    </>
  )
}

function typeAndPress() {
  const send = jest.fn()
  renderWithKit(<Form send={send} />)
  const field = screen.getByLabelText('Move')
  fireEvent.changeText(field, 'wave at the fery')
  fireEvent.press(screen.getByLabelText('Submit'))
  return { send, field }
}

test('an iPhone sends what its keyboard corrects at the press, and once', () => {
  const { send, field } = typeAndPress()
  fireEvent.press(screen.getByLabelText('Submit'))
  fireEvent.changeText(field, 'wave at the ferry')
  act(() => jest.runAllTimers())
  expect(send.mock.calls).toEqual([['wave at the ferry']])
  expect(field.props.value).toBe('')

  fireEvent.changeText(field, 'Step on board')
  fireEvent.press(screen.getByLabelText('Submit'))
  act(() => jest.runAllTimers())
  expect(send).toHaveBeenLastCalledWith('Step on board')
})

test('Android sends at once', () => {
  jest.replaceProperty(platform, 'isAndroid', true)
  expect(typeAndPress().send.mock.calls).toEqual([['wave at the fery']])
})
