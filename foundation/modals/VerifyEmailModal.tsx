import { useEffect, useEffectEvent, useState } from 'react'

import { BusyButton, Button, Column, Modal, Text } from '../../kit'
import { useAuthContext } from '../identity/AuthContext'
import { sendErrorEvent } from '../telemetry/sendErrorEvent'
import { useUser } from '../user/useUser'
import { useModalState } from './useModalState'
import { afterClosing, nextAction, statusOfFailure, statusText } from './verifyEmailStatus'
import type { VerifyEmailStatus } from './verifyEmailStatus'

/** Leads a registered person through the verification of the e-mail address. */
export function VerifyEmailModal() {
  const { verifyEmailOpen, setVerifyEmailOpen } = useModalState(['verifyEmailOpen'])
  const { firebaseUser, sendFirebaseEmailVerification, refreshFirebaseToken } = useAuthContext()
  const { refetch } = useUser()
  const [status, setStatus] = useState<VerifyEmailStatus>({ step: 'default' })
  const [isSending, setIsSending] = useState(false)

  /** It gets no lower while it is open: the next button would slide away under the finger. */
  const [height, setHeight] = useState(0)

  const [lastOpening, setLastOpening] = useState(verifyEmailOpen)
  if (verifyEmailOpen !== lastOpening) {
    setLastOpening(verifyEmailOpen)
    setStatus(afterClosing)
    setHeight(0)
  }

  // The link may have been followed elsewhere.
  const isOpen = verifyEmailOpen !== null
  const acceptNews = useEffectEvent(async () => {
    if (!firebaseUser?.emailVerified) return
    setStatus({ step: 'verified' })
    await refreshFirebaseToken(true)
    void refetch()
  })
  useEffect(() => {
    if (!isOpen || !firebaseUser || firebaseUser.emailVerified) return
    firebaseUser
      .reload()
      .then(acceptNews)
      .catch((failure) => console.warn('Looking at the identity failed:', failure))
  }, [isOpen, firebaseUser])

  const close = () => setVerifyEmailOpen(null)
  const shown: VerifyEmailStatus = firebaseUser?.emailVerified ? { step: 'verified' } : status

  async function send() {
    setIsSending(true)
    try {
      const isSent = await sendFirebaseEmailVerification()
      setStatus({ step: isSent ? 'sent' : 'sendFailed' })
    } catch (failure) {
      setStatus(statusOfFailure(failure))
    }
    setIsSending(false)
  }

  async function check() {
    setStatus({ step: 'waiting' })
    try {
      await refreshFirebaseToken(true)
      await firebaseUser?.reload()
      void refetch()
    } catch (failure) {
      void sendErrorEvent({
        message: 'qmr.verify_email.check_failed',
        extensions: { reason: String(failure) },
        path: ['verify_email_modal'],
      })
    }
    setStatus({ step: firebaseUser?.emailVerified ? 'verified' : 'notVerified' })
  }

  const actions = {
    send: { label: 'Send Email', run: send },
    check: { label: 'Check Verification', run: check },
    close: { label: 'Close', run: close },
  }
  const next = nextAction(shown)

  return (
    <Modal open={isOpen} setOpen={close} accessibilityLabel="Verify Email">
      <Column
        justifyContent="space-between"
        minHeight={height}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        <Modal.Question title="Verify Email">
          <Text textAlign="center">{firebaseUser?.email}</Text>
          <Text textAlign="center">{statusText(shown)}</Text>
        </Modal.Question>
        <Modal.Footer stacked>
          <Button onPress={close}>
            <Button.Text>Cancel</Button.Text>
          </Button>
          {next && (
            <BusyButton
              theme="primary"
              label={actions[next].label}
              isBusy={isSending}
              onPress={actions[next].run}
            />
          )}
        </Modal.Footer>
      </Column>
    </Modal>
  )
}
