import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'

import { renderWithKit } from '../../kit/testing/renderWithKit'
import { useToastStore } from '../../kit/toasts/toastStore'
import { DetailFields } from './DetailFields'

const words = { title: 'Title', description: 'Description', descriptionPlaceholder: '' }

function openWith(tagCount: number) {
  function Details() {
    const tags = Array.from({ length: tagCount }, (_, index) => `tag ${index + 1}`)
    const [fields, setFields] = useState({ title: '', description: '', tags })
    const change = (changes: object) => setFields({ ...fields, ...changes })
    return <DetailFields fields={fields} setFields={change} words={words} closesAt={11} />
  }
  renderWithKit(<Details />)
}

test('an eleventh tag is refused with a word', () => {
  jest.useFakeTimers()
  openWith(10)
  fireEvent.changeText(screen.getByLabelText('Tag input'), 'dragons')
  fireEvent(screen.getByLabelText('Tag input'), 'submitEditing')
  act(() => jest.runAllTimers())
  jest.useRealTimers()
  expect(screen.queryByLabelText('dragons')).toBeNull()
  expect(useToastStore.getState().current?.title).toBe('You can only have 10 tags')
})

test('a story with more tags than that can lose them', () => {
  openWith(12)
  fireEvent.press(screen.getByLabelText('tag 7'))
  expect(screen.queryByLabelText('tag 7')).toBeNull()
})
