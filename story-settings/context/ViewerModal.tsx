import type { ReactNode } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useOpening } from '../../foundation/modals/useOpening'
import { Column, Modal, useKeyboardFoot, useMedia, useWindowDimensions, type GetProps } from '../../kit'

const HEIGHT = 512

/** What every dialog leaves free of the window around it. */
export const EDGE = 16

interface ViewerModalProps extends GetProps<typeof Modal> {
  setOpen: (open: boolean) => void
  /** Fills the dialog, and scrolls inside it. */
  children: ReactNode
}

/** A dialog that opens above the context viewer: on phones as high as the window above the keyboard, and never a sheet. */
export function ViewerModal({ children, ...modal }: ViewerModalProps) {
  const { isMobile } = useMedia()
  const insets = useSafeAreaInsets()
  const opening = useOpening(modal.open)
  const room = useWindowDimensions().height - useKeyboardFoot() - 2 * EDGE
  const height = isMobile ? room : Math.min(HEIGHT, room)
  const border = isMobile ? 0 : 1
  return (
    <Modal
      adapt={false}
      height={height}
      width="98%"
      maxWidth={480}
      borderWidth={border}
      borderColor="$coreA1"
      overflow="hidden"
      {...modal}
    >
      <Column
        key={opening}
        height={height - 2 * border}
        paddingTop={isMobile ? Math.max(insets.top - EDGE, 0) : 0}
        paddingBottom={isMobile ? Math.max(insets.bottom - EDGE, 0) : 0}
      >
        {children}
      </Column>
    </Modal>
  )
}
