import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { ToasterOven } from './ToasterOven'
import { useToastController } from './toastStore'

const toast = renderHook(useToastController).result.current
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds))

/** More than the time in which a closed toast slides away. */
const leaving = 1000

beforeEach(() => {
  jest.useFakeTimers()
  renderWithKit(<ToasterOven />)
})

afterEach(() => jest.useRealTimers())

test('a new toast takes the place of the one before it at once', () => {
  act(() => {
    toast.show('Saved')
  })
  act(() => {
    toast.show('Copied', { message: 'Paste it anywhere.' })
  })
  expect(screen.queryByText('Saved')).toBeNull()
  expect(screen.getByText('Copied')).toBeTruthy()
  expect(screen.getByText('Paste it anywhere.')).toBeTruthy()
})

test('a toast leaves after its time, five seconds unless it says otherwise', () => {
  act(() => toast.show('Saved'))
  wait(4999)
  expect(screen.getByText('Saved')).toBeTruthy()
  wait(1)
  wait(leaving)
  expect(screen.queryByText('Saved')).toBeNull()
  act(() => toast.show('Quick', { duration: 1000 }))
  wait(1000)
  wait(leaving)
  expect(screen.queryByText('Quick')).toBeNull()
})

test('an error shows 200 characters of its title and no second line', () => {
  act(() => toast.show('x'.repeat(250), { message: 'Hidden', customData: { type: 'error' } }))
  expect(screen.getByText(`${'x'.repeat(197)}...`)).toBeTruthy()
  expect(screen.getByText('OKAY')).toBeTruthy()
  expect(screen.queryByText('Hidden')).toBeNull()
})

test('the button of a warning acts, then closes it', () => {
  const onPress = jest.fn()
  act(() => toast.show('Not saved', { customData: { type: 'warning', cta: 'Retry', onPress } }))
  fireEvent.press(screen.getByText('Retry'))
  expect(onPress).toHaveBeenCalledTimes(1)
  wait(leaving)
  expect(screen.queryByText('Not saved')).toBeNull()
})

test('what a press on the button has to say stays on screen', () => {
  const onPress = () => toast.show('Still not saved')
  act(() => toast.show('Not saved', { customData: { type: 'error', onPress } }))
  fireEvent.press(screen.getByText('OKAY'))
  wait(leaving)
  expect(screen.getByText('Still not saved')).toBeTruthy()
})
