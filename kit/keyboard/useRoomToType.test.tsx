import { act, renderHook } from '@testing-library/react-native'
import { DeviceEventEmitter, TextInput, type ScrollView } from 'react-native'
import type { TamaguiElement } from 'tamagui'

import { useRoomToType } from './useRoomToType'

const windowHeight = 844
const keyboardTop = 508

/** A field in a page that fills the window and is scrolled down by 100. */
function startTyping(field: { top: number; height: number }, hasKeyboard = true) {
  let scrollTop = 100
  const place = (top: number, bottom: number) => ({ top, bottom, height: bottom - top }) as DOMRect
  const scrolled = {
    get scrollTop() {
      return scrollTop
    },
    getBoundingClientRect: () => place(0, windowHeight - page.result.current.marginBottom),
  }
  const input = {
    parentElement: scrolled,
    getBoundingClientRect: () => place(field.top, field.top + field.height),
  }
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(input as never)

  const scrollTo = jest.fn()
  const scroller = { scrollTo, getNativeScrollRef: () => scrolled } as unknown as ScrollView
  const frame = { bottom: windowHeight }
  const view = { getBoundingClientRect: () => place(0, frame.bottom) } as unknown as TamaguiElement
  const page = renderHook(() => useRoomToType({ current: view }, { current: scroller }))

  function openKeyboard(screenY = keyboardTop) {
    const endCoordinates = { screenX: 0, screenY, width: 390, height: windowHeight - screenY }
    act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates }))
  }
  if (hasKeyboard) openKeyboard()
  function scrollByHand(way: number) {
    scrollTop += way
    field.top -= way
  }
  const typing = () => page.result.current.typing
  return { page, frame, field: input, scrollTo, scrollByHand, openKeyboard, typing }
}

afterEach(() => {
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))
  jest.restoreAllMocks()
})

test('the keyboard leaves the field in sight, and takes its room along', () => {
  const { page, scrollTo, typing } = startTyping({ top: 608, height: 72 })
  expect(page.result.current.marginBottom).toBe(windowHeight - keyboardTop)

  act(() => typing().onLayout())
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 100 + 680 + 64 - keyboardTop, animated: true })

  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))
  expect(page.result.current.marginBottom).toBe(0)
})

test('what gives way to the keyboard by itself keeps its room', () => {
  const { page, frame, typing } = startTyping({ top: 100, height: 40 })
  frame.bottom = keyboardTop
  act(() => typing().onLayout())
  expect(page.result.current.marginBottom).toBe(0)
})

test('a field above the keyboard stays where it is until its text has grown down to it', () => {
  const field = { top: 340, height: 80 }
  const { scrollTo, typing } = startTyping(field)
  typing().onContentSizeChange()
  expect(scrollTo).not.toHaveBeenCalled()

  field.height += 40
  typing().onContentSizeChange()
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 116, animated: false })
})

test('whoever has scrolled away to read stays there until they type', () => {
  const { scrollTo, scrollByHand, typing } = startTyping({ top: 340, height: 80 })
  act(() => typing().onLayout())
  scrollByHand(400)
  typing().onContentSizeChange()
  const type = (nativeEvent: object) => typing().onChangeCapture({ nativeEvent } as never)
  // A switch tells of itself like a field.
  type({ value: true })
  expect(scrollTo).not.toHaveBeenCalled()
  type({ text: 'owls', selection: { end: 4 } })
  expect(scrollTo.mock.calls).toEqual([[{ y: 440, animated: false }]])
})

test('whoever reads elsewhere stays there while the keyboard becomes higher, or comes back with the app', () => {
  const { scrollTo, scrollByHand, openKeyboard, typing } = startTyping({ top: 100, height: 900 })
  act(() => typing().onLayout())
  scrollTo.mockClear()
  typing().onScrollBeginDrag()
  scrollByHand(-400)
  openKeyboard(keyboardTop - 40)
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))
  openKeyboard()
  expect(scrollTo).not.toHaveBeenCalled()
  act(() => typing().onFocus())
  expect(scrollTo).toHaveBeenCalled()
})

test('a text is followed below the window, too, if nobody needs a keyboard on the screen', () => {
  const field = { top: 700, height: 80 }
  const { scrollTo, typing } = startTyping(field, false)
  const type = () =>
    typing().onChangeCapture({ nativeEvent: { text: 'owls', selection: { end: 4 } } } as never)
  type()
  expect(scrollTo).not.toHaveBeenCalled()
  field.height += 40
  type()
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 140, animated: false })
})

test('a finger that scrolls a long text leaves the line where one types', () => {
  const { scrollTo, scrollByHand, field, typing } = startTyping({ top: 100, height: 900 })
  const touch = (locationY: number) =>
    typing().onTouchStart({ target: field, nativeEvent: { locationY } } as never)
  touch(300)
  act(() => typing().onLayout())
  scrollTo.mockClear()
  touch(350)
  typing().onScrollBeginDrag()
  scrollByHand(600)
  typing().onChangeCapture({ nativeEvent: { text: 'owls', selection: { end: 1 } } } as never)
  expect(scrollTo.mock.calls).toEqual([[{ y: 468, animated: false }]])
})

test('a line that one touches after a look elsewhere shows as the keyboard comes back', () => {
  const { scrollTo, scrollByHand, openKeyboard, field, typing } = startTyping({ top: 100, height: 900 })
  act(() => typing().onLayout())
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))
  typing().onScrollBeginDrag()
  scrollByHand(100)
  scrollTo.mockClear()
  typing().onTouchStart({ target: field, nativeEvent: { locationY: 750 } } as never)
  openKeyboard()
  act(() => typing().onLayout())
  expect(scrollTo).toHaveBeenCalled()
})
