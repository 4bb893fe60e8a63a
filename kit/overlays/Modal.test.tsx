import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { BackHandler, DeviceEventEmitter, Keyboard, ScrollView, TextInput } from 'react-native'
import { Text } from 'tamagui'

import { useKeyboardOfPage } from '../keyboard/closeKeyboard'
import { useMediaStore } from '../media/mediaStore'
import { UseMediaProvider } from '../media/UseMediaProvider'
import { Select } from '../controls/Select'
import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { toaster, useToastStore } from '../toasts/toastStore'
import { Modal, type ModalProps } from './Modal'

// Each test has a window of its own.
beforeEach(() => useMediaStore.setState(useMediaStore.getInitialState()))

function open(...modals: ModalProps[]) {
  renderWithKit(
    <UseMediaProvider>
      {modals.map((modal, index) => (
        <Modal key={index} open {...modal}>
          <Text>Sure?</Text>
        </Modal>
      ))}
    </UseMediaProvider>,
  )
}

test.each([
  ['a sheet on a phone', 390, {}, 'sheet'],
  ['a dialog on a tablet', 1024, {}, 'dialog'],
  ['a dialog where it may not adapt', 390, { adapt: false }, 'dialog'],
])('a modal is %s', (_, width, props, form) => {
  resizeWindow(width)
  open({ ...props, accessibilityLabel: 'Delete story' })
  expect(screen.getByText('Sure?')).toBeTruthy()
  expect(screen.getByLabelText(form === 'sheet' ? 'Delete story' : 'Modal').props.role).toBe('alertdialog')
})

test.each([
  ['what was told last makes room for a modal', undefined, 0, false],
  ['a warning that has only just come stays above it', 'warning', 1, true],
  ['a warning that was there to be read makes room, too', 'warning', 3, false],
] as const)('%s', (_, type, age, stays) => {
  jest.useFakeTimers()
  toaster.show('Not saved', { customData: { type } })
  jest.advanceTimersByTime(age * 1000)
  open({})
  expect(useToastStore.getState().isOpen).toBe(stays)
  jest.useRealTimers()
})

test.each([
  ['tablet', 1024, 600],
  ['phone', 390, 844],
])('what somebody types stays when they turn a %s', (_, width, turnedWidth) => {
  resizeWindow(width)
  renderWithKit(
    <UseMediaProvider>
      <Modal open>
        <TextInput aria-label="Notes" />
      </Modal>
    </UseMediaProvider>,
  )
  const field = screen.getByLabelText('Notes')
  resizeWindow(turnedWidth)
  expect(screen.getByLabelText('Notes')).toBe(field)
})

test.each([
  ['sheet', 390],
  ['dialog', 1024],
])('a %s scrolls what somebody types in above the keyboard', (_, width) => {
  resizeWindow(width)
  open({})
  const place = (top: number, bottom: number) => ({ top, bottom, height: bottom - top })
  const frame = { scrollTop: 0, getBoundingClientRect: () => place(80, 508) }
  jest.spyOn(ScrollView.prototype, 'getNativeScrollRef').mockReturnValue(frame as never)
  jest
    .spyOn(TextInput.State, 'currentlyFocusedInput')
    .mockReturnValue({ parentElement: frame, getBoundingClientRect: () => place(600, 640) } as never)
  const scrollTo = jest.spyOn(ScrollView.prototype, 'scrollTo')

  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 508, height: 336 } }))
  fireEvent(screen.getByText('Sure?'), 'focus')
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 640 + 64 - 508, animated: true })
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))
  jest.restoreAllMocks()
})

test.each([
  ['fits its content', {}],
  ['fills the window', { fullScreen: true }],
])('a sheet that %s puts the keyboard away as it leaves', (_, props) => {
  resizeWindow(390)
  const modal = (isOpen: boolean) => (
    <UseMediaProvider>
      <Modal open={isOpen} {...props}>
        <TextInput />
      </Modal>
    </UseMediaProvider>
  )
  renderWithKit(modal(true))
  const endCoordinates = { screenY: 508, height: 336 }
  act(() => {
    for (const event of ['WillShow', 'DidShow'])
      DeviceEventEmitter.emit(`keyboard${event}`, { endCoordinates })
  })
  const dismiss = jest.spyOn(Keyboard, 'dismiss').mockClear()
  screen.rerender(modal(false))
  expect(dismiss).toHaveBeenCalled()
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))
})

test('a choice opens inside a phone’s dialog', () => {
  renderWithKit(
    <UseMediaProvider>
      <Modal open adapt={false}>
        <Select accessibilityLabel="Mood" items={[{ label: 'grim', value: 'grim' }]} />
      </Modal>
    </UseMediaProvider>,
  )
  fireEvent.press(screen.getByLabelText('Mood'))
  // In React's tree it lies in the dialog, which is covered now.
  expect(screen.getByText('grim', { includeHiddenElements: true })).toBeTruthy()
})

test('the system’s back closes the modal that opened last', () => {
  const listeners: Parameters<typeof BackHandler.addEventListener>[1][] = []
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener)
    return { remove() {} }
  })
  const below = jest.fn()
  const above = jest.fn()
  open({ setOpen: below }, { setOpen: above })

  let isHandled
  act(() => {
    isHandled = listeners.at(-1)?.({} as never)
  })
  expect(isHandled).toBe(true)
  expect(above).toHaveBeenCalledWith(false)
  expect(below).not.toHaveBeenCalled()
})

test('a press beside a dialog asks its owner to close it', () => {
  const setOpen = jest.fn()
  resizeWindow(1024)
  open({ setOpen })
  fireEvent.press(screen.getByLabelText('Close Dialog', { includeHiddenElements: true }))
  expect(setOpen).toHaveBeenCalledWith(false)
})

test('a sheet that opens again as soon as it closes stays open', () => {
  const dismiss = jest.fn()
  let close = () => {}
  function Owner() {
    const [isOpen, setIsOpen] = useState(true)
    useEffect(() => {
      close = () => setIsOpen(false)
      if (!isOpen) setIsOpen(true)
    }, [isOpen])
    const setOpen = (next: boolean) => {
      dismiss()
      setIsOpen(next)
    }
    return (
      <Modal open={isOpen} setOpen={setOpen}>
        <Text>Sure?</Text>
      </Modal>
    )
  }
  resizeWindow(390)
  renderWithKit(
    <UseMediaProvider>
      <Owner />
    </UseMediaProvider>,
  )
  act(() => close())
  expect(screen.getByText('Sure?')).toBeTruthy()
  expect(dismiss).not.toHaveBeenCalled()
})

test('the keyboard goes as a modal opens, also from a web page', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss')
  const page = { current: { injectJavaScript: jest.fn() } }
  renderHook(() => useKeyboardOfPage(page))
  open({})
  expect(dismiss).toHaveBeenCalled()
  expect(page.current.injectJavaScript).toHaveBeenCalledWith(expect.stringContaining('blur()'))
})

test('a sheet that closes before it has risen leaves nothing behind', () => {
  jest.useFakeTimers()
  resizeWindow(390)
  const sheet = (isOpen: boolean) => (
    <UseMediaProvider>
      <Modal open={isOpen}>
        <Text>Sure?</Text>
      </Modal>
    </UseMediaProvider>
  )
  const { rerender } = renderWithKit(sheet(true))
  rerender(sheet(false))
  act(() => jest.advanceTimersByTime(1000))
  expect(screen.queryByText('Sure?', { includeHiddenElements: true })).toBeNull()
  jest.useRealTimers()
})
