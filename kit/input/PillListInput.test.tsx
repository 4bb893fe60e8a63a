import { act, fireEvent } from '@testing-library/react-native'
import { useState } from 'react'

import { renderWithKit } from '../testing/renderWithKit'
import { PillListInput } from './PillListInput'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function Tags({ disabled }: { disabled?: boolean }) {
  const [list, setList] = useState(['dragons'])
  return <PillListInput list={list} setList={setList} disabled={disabled} aria-label="Tag input" />
}

function openTags(disabled?: boolean) {
  const { getByLabelText, getAllByRole } = renderWithKit(<Tags disabled={disabled} />)
  const field = () => getByLabelText('Tag input')
  return {
    text: () => field().props.value,
    submit: (text: string) => {
      fireEvent.changeText(field(), text)
      fireEvent(field(), 'submitEditing')
      act(() => jest.runAllTimers())
    },
    add: () => getByLabelText('Add Tag input'),
    remove: (entry: string) => fireEvent.press(getByLabelText(entry)),
    entries: () =>
      getAllByRole('button')
        .map((button) => button.props['aria-label'])
        .slice(1),
  }
}

test('collects what is submitted, as it was typed', () => {
  const tags = openTags()
  expect(tags.add()).toBeDisabled()
  tags.submit(' dragons')
  expect(tags.entries()).toEqual(['dragons', ' dragons'])
  expect(tags.text()).toBe('')
})

test('leaves the list and the field alone when the entry is there already', () => {
  const tags = openTags()
  tags.submit('dragons')
  expect(tags.entries()).toEqual(['dragons'])
  expect(tags.text()).toBe('dragons')
})

test('only lets go of entries while disabled', () => {
  const tags = openTags(true)
  tags.submit('castles')
  expect(tags.entries()).toEqual(['dragons'])
  expect(tags.text()).toBe('castles')
  tags.remove('dragons')
  expect(tags.entries()).toEqual([])
})
