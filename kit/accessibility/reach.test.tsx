import { act, renderHook, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { makeMutable } from 'react-native-reanimated'
import type { ReactTestInstance } from 'react-test-renderer'

import { Button } from '../button/Button'
import { UseMediaProvider } from '../media/UseMediaProvider'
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
