import { act, renderHook } from '@testing-library/react-native'
import { DeviceEventEmitter, TextInput, type GestureResponderEvent, type ScrollView } from 'react-native'
import type { TamaguiElement } from 'tamagui'

import { useRoomToType } from './useRoomToType'

const windowHeight = 844
const keyboardTop = 508

/** A field in a page that fills the window and is scrolled down by 100. */
function startTyping(field: { top: number; height: number }) {
  let scrollTop = 100
  const place = (top: number, bottom: number) => ({ top, bottom, height: bottom - top }) as DOMRect
  const input = { getBoundingClientRect: () => place(field.top, field.top + field.height) }
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(input as never)

  const scrollTo = jest.fn()
  const scroller = {
    scrollTo,
    getNativeScrollRef: () => ({
      scrollTop,
      contains: (element: unknown) => element === input,
      getBoundingClientRect: () => place(0, windowHeight - page.result.current.marginBottom),
    }),
  } as unknown as ScrollView
  const frame = { bottom: windowHeight }
  const view = { getBoundingClientRect: () => place(0, frame.bottom) } as unknown as TamaguiElement
  const page = renderHook(() => useRoomToType({ current: view }, { current: scroller }))

  const endCoordinates = { screenX: 0, screenY: keyboardTop, width: 390, height: windowHeight - keyboardTop }
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates }))
  function scrollByHand(way: number) {
    scrollTop += way
    field.top -= way
  }
  return { page, frame, scrollTo, scrollByHand, typing: () => page.result.current.typing }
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

test('a text higher than the room moves only by the line that was added', () => {
  const field = { top: 100, height: 700 }
  const { scrollTo, typing } = startTyping(field)
  typing().onContentSizeChange()
  field.height += 20
  typing().onContentSizeChange()
  expect(scrollTo.mock.calls).toEqual([[{ y: 120, animated: false }]])
})

test('the line of a long text that a finger has chosen stays in sight', () => {
  const { scrollTo, typing } = startTyping({ top: 100, height: 700 })
  typing().onTouchStart({ nativeEvent: { locationY: 500 } } as GestureResponderEvent)
  act(() => typing().onLayout())
  expect(scrollTo).toHaveBeenLastCalledWith({ y: 100 + 600 + 64 - keyboardTop, animated: true })
})

test('whoever has scrolled away to read stays there, whatever else grows', () => {
  const { scrollTo, scrollByHand, typing } = startTyping({ top: 340, height: 80 })
  act(() => typing().onLayout())
  scrollByHand(-100)
  typing().onContentSizeChange()
  expect(scrollTo).not.toHaveBeenCalled()
})

test('the field comes back into sight once a long text has been sent', () => {
  const field = { top: 100, height: 700 }
  const { scrollTo, scrollByHand, typing } = startTyping(field)
  typing().onContentSizeChange()
  scrollByHand(400)
  field.height = 48
  typing().onContentSizeChange()
  expect(scrollTo.mock.calls).toEqual([[{ y: 200, animated: false }]])
})
