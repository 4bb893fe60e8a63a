import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'
import { useState, type ReactNode } from 'react'
import { AccessibilityInfo } from 'react-native'
import { makeMutable } from 'react-native-reanimated'
import type { ReactTestInstance } from 'react-test-renderer'

import { Button } from '../button/Button'
import { UseMediaProvider } from '../media/UseMediaProvider'
import { Beneath } from '../overlays/Beneath'
import { Menu } from '../overlays/Menu'
import { Modal } from '../overlays/Modal'
import { SizedScrollView } from '../scrolling/SizedScrollView'
import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { ToasterOven } from '../toasts/ToasterOven'
import { useToastController } from '../toasts/toastStore'

const toast = renderHook(useToastController).result.current
const band = [makeMutable(0), makeMutable(0), makeMutable(0)] as const

const frames = {
  page: (button: ReactNode) => (
    <SizedScrollView scrollY={makeMutable(0)} subBarScrollData={band}>
      {button}
    </SizedScrollView>
  ),
  modal: (button: ReactNode) => <Modal open>{button}</Modal>,
  menu: (button: ReactNode) => <Menu open>{button}</Menu>,
  toast: () => <ToasterOven />,
}

test.each([
  ['page', 390],
  ['modal', 390],
  ['modal', 1024],
  ['menu', 390],
  ['toast', 390],
] as const)('a screen reader reaches the buttons of a %s in a window %d wide', (frame, width) => {
  resizeWindow(width)
  renderWithKit(
    <UseMediaProvider>
      {frames[frame](
        <Button>
          <Button.Text>Retry</Button.Text>
        </Button>,
      )}
    </UseMediaProvider>,
  )
  act(() => toast.show('Not saved', { customData: { type: 'error', cta: 'Retry' } }))

  // A phone makes one element of whatever is accessible, and hides what lies inside.
  const around: ReactTestInstance[] = []
  for (let view = screen.getByRole('button').parent; view; view = view.parent) around.push(view)
  expect(around.filter(({ type, props }) => typeof type === 'string' && props.accessible)).toEqual([])
})

test.each([
  ['modal', 390],
  ['modal', 1024],
  ['menu', 390],
  ['menu', 1024],
] as const)("a phone's screen reader leaves the page for a %s in a window %d wide", (frame, width) => {
  jest.useFakeTimers()
  const arrive = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent')
  const Overlay = frame === 'menu' ? Menu : Modal
  function App() {
    const [isOpen, setIsOpen] = useState(false)
    return (
      <UseMediaProvider>
        <Beneath>
          <Button aria-label="Open" onPress={() => setIsOpen(true)} />
        </Beneath>
        <Overlay open={isOpen} setOpen={setIsOpen} onOpenChange={setIsOpen}>
          <Button aria-label="Inside" />
        </Overlay>
      </UseMediaProvider>
    )
  }
  resizeWindow(width)
  renderWithKit(<App />)
  fireEvent.press(screen.getByLabelText('Open'))
  act(() => jest.advanceTimersByTime(1000))
  expect(screen.queryByLabelText('Open')).toBeNull()
  expect(arrive).toHaveBeenCalledWith(expect.anything(), 'focus')

  // VoiceOver's gesture goes to the nearest view around that takes it.
  let view = screen.getByLabelText('Inside')
  while (!view.props.onAccessibilityEscape) view = view.parent!
  act(() => void view.props.onAccessibilityEscape())
  act(() => jest.advanceTimersByTime(1000))
  expect(screen.getByLabelText('Open')).toBeTruthy()
  jest.useRealTimers()
})
