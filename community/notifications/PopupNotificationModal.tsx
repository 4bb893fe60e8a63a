import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useEffect, useEffectEvent } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, Image, Modal } from '../../kit'
import type { NotificationRecord } from './notificationRecord'
import { useNotificationActions } from './useNotificationActions'

const SAW_POPUP: Operation<'SawPopupNotification'> = gql`
  mutation SawPopupNotification($ids: [ID!]!) {
    notificationsSeen(ids: $ids) {
      success
      message
      notifications {
        id
        seenAt
      }
    }
  }
`

const PRESSED_POPUP: Operation<'PressedPopupNotification'> = gql`
  mutation PressedPopupNotification($id: ID!) {
    notificationPressed(id: $id) {
      success
      message
      notification {
        id
        seenAt
      }
    }
  }
`

/** Labels longer than this stand below each other. */
const SHORT_LABEL = 15

interface PopupNotificationModalProps {
  state: NotificationRecord | null
  setState: (notification: NotificationRecord | null) => void
}

/** Shows one announcement. */
export function PopupNotificationModal({ state, setState }: PopupNotificationModalProps) {
  const { sendUserEvent } = useEvents()
  const [markSeen] = useMutation(SAW_POPUP)
  const [markPressed] = useMutation(PRESSED_POPUP)
  const actions = useNotificationActions()
  const shown = useLastShown(state)
  const { title, body, image, buttonCancelLabel, buttonConfirm } = shown?.details ?? {}
  const metadata = { title }

  const report = useEffectEvent(() => {
    if (!state) return
    sendUserEvent({ eventName: 'popup_notification_viewed', metadata })
    markSeen({ variables: { ids: [state.id] } }).catch(() => {})
  })
  useEffect(() => report(), [state?.id])

  function cancel() {
    setState(null)
    sendUserEvent({ eventName: 'popup_notification_cancel_pressed', metadata })
  }

  function confirm() {
    if (!state) return
    if (!state.pressedAt) markPressed({ variables: { id: state.id } }).catch(() => {})
    setState(null)
    void actions.press(state)
  }

  const labels = [buttonCancelLabel, buttonConfirm?.label].flatMap((label) => label || [])
  const isStacked = labels.length === 2 && labels.some((label) => label.length > SHORT_LABEL)
  const button = !isStacked && { flex: 1 }

  return (
    <Modal open={state !== null} setOpen={() => setState(null)} accessibilityLabel={title ?? 'Announcement'}>
      <Modal.Question
        title={title}
        icon={
          image && <Image src={image} alt="Announcement Image" width={60} height={60} borderRadius={30} />
        }
        maxWidth="$46"
      >
        {body}
      </Modal.Question>
      {labels.length > 0 && (
        <Modal.Footer stacked={isStacked}>
          {buttonCancelLabel && (
            <Button {...button} onPress={cancel}>
              <Button.Text>{buttonCancelLabel}</Button.Text>
            </Button>
          )}
          {buttonConfirm?.label && (
            <Button {...button} theme="primary" onPress={confirm}>
              <Button.Text>{buttonConfirm.label}</Button.Text>
            </Button>
          )}
        </Modal.Footer>
      )}
    </Modal>
  )
}
