import { act } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useState } from 'react'
import { TextInput } from 'react-native'

import { Modal, Text } from '../../kit'
import { press, renderScreen, wait } from '../testing/renderScreen'
import { useNotePlace } from './useNotePlace'

let isStillThere = () => false

function Page() {
  const notePlace = useNotePlace()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Text onPress={() => (isStillThere = notePlace())}>Ask</Text>
      <Text onPress={() => setOpen(true)}>Open</Text>
      <Modal open={isOpen} setOpen={setOpen}>
        <Text onPress={() => setOpen(false)}>Close</Text>
      </Modal>
    </>
  )
}

const goOn = () => act(() => router.push('/rewards'))
const write = () => void jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as never)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.restoreAllMocks())

test.each([
  ['waits', [], true],
  ['has gone on to another page', [goOn], false],
  ['has opened something on the page', [() => press('Open')], false],
  ['has closed it again', [() => press('Open'), () => press('Close')], true],
  ['has begun to write', [write], false],
])('whoever %s', async (_, steps, isThere) => {
  await renderScreen(<Page />)
  await press('Ask')
  for (const step of steps) await step()
  await wait()
  expect(isStillThere()).toBe(isThere)
})

test('what was open when the answer was asked for is no way on', async () => {
  await renderScreen(<Page />)
  await press('Open')
  await press('Ask')
  expect(isStillThere()).toBe(true)
})
