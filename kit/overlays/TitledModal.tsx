import { Icon } from '../icon/Icon'
import { Row } from '../layout/stacks'
import { Heading } from '../text/Text'
import { Modal, type ModalProps } from './Modal'

interface TitledModalProps extends ModalProps {
  title: string
  icon?: string
  setOpen: (open: boolean) => void
  /** Called by the close button in place of `setOpen`. */
  close?: () => void
}

/** A modal headed by its title and a close button. It holds `Modal.Content` and, for its buttons, `Modal.Footer`. */
export function TitledModal({ title, icon, close, children, ...modal }: TitledModalProps) {
  return (
    <Modal accessibilityLabel={title} {...modal}>
      <Modal.Header>
        <Row alignItems="center" gap="$1" flexShrink={1}>
          {icon && <Icon name={icon} />}
          <Heading extraSmall inRow numberOfLines={1}>
            {title}
          </Heading>
        </Row>
        <Modal.CloseButton setOpen={close ?? modal.setOpen} />
      </Modal.Header>
      {children}
    </Modal>
  )
}
