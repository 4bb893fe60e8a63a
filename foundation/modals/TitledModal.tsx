import type { ReactNode } from 'react'

import { Heading, Icon, Modal, Row } from '../../kit'

interface TitledModalProps {
  title: string
  icon?: string
  open: boolean
  /** Called by the close button. */
  close: () => void
  /** Called when the overlay is pressed or the sheet dragged down; `close` when absent. */
  dismiss?: () => void
  children?: ReactNode
}

/** A modal that lies in the page it was opened from, headed by its title and a close button. */
export function TitledModal({ title, icon, open, close, dismiss = close, children }: TitledModalProps) {
  return (
    <Modal open={open} setOpen={dismiss} modal={false} accessibilityLabel={title}>
      <Modal.Header>
        <Row alignItems="center" gap="$1" flexShrink={1}>
          {icon && <Icon name={icon} />}
          <Heading extraSmall numberOfLines={1}>
            {title}
          </Heading>
        </Row>
        <Modal.CloseButton setOpen={close} />
      </Modal.Header>
      {children}
    </Modal>
  )
}
