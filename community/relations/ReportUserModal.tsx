import { gql } from '@apollo/client'
import { useState } from 'react'

import { useReportContent } from '../../content/reports/useReportContent'
import { useSendReport } from '../../content/reports/useSendReport'
import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { globalModalsState, type ModalState } from '../../foundation/modals/modalState'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { closeIfShown, useModalState } from '../../foundation/modals/useModalState'
import {
  BusyButton,
  Button,
  Heading,
  Modal,
  Row,
  Switch,
  Text,
  TextArea,
  TextCounter,
  TitledModal,
  useAfterCorrection,
  useEvent,
} from '../../kit'
import { useBlockUser } from './useBlockUser'

const BLOCK: Operation<'ReportUserModalBlockUser'> = gql`
  mutation ReportUserModalBlockUser($targetUserId: String) {
    blockUser(targetUserId: $targetUserId) {
      success
      message
      targetUser {
        id
        isBlockedByCurrentUser
      }
    }
  }
`

const LONGEST_COMMENT = 500

/** Reports somebody. It stands above the pages, as blocking them at the same time changes their profile. */
export function ReportUserModal() {
  const { reportUserModalState, setReportUserModalState } = useModalState(['reportUserModalState'])
  const shown = useLastShown(reportUserModalState)
  const close = () => setReportUserModalState(null)
  if (!shown) return null
  return (
    <TitledModal
      title={`Report ${shown.title}`}
      modal={false}
      open={reportUserModalState !== null}
      setOpen={close}
    >
      <ReportForm key={shown.id} {...shown} close={close} />
    </TitledModal>
  )
}

type ReportFormProps = NonNullable<ModalState['reportUserModalState']> & { close: () => void }

function ReportForm({ id, title, leaveProfile, close }: ReportFormProps) {
  const [comment, setComment] = useState('')
  const [blocks, setBlocks] = useState(false)
  const [isSending, setSending] = useState(false)
  const [report] = useReportContent()
  const sendReport = useSendReport()
  const block = useBlockUser(BLOCK, id)
  const isStillThere = useEvent((text: string) => text === comment)

  const submit = useAfterCorrection(async () => {
    const opening = globalModalsState.getState().reportUserModalState
    setSending(true)
    const input = { contentType: 'user', contentPublicId: id, notes: comment }
    const [isReported, blocking] = await Promise.all([
      sendReport(report({ variables: once({ input }) }).then(({ data }) => data?.reportContent)),
      blocks && block(),
    ])
    setSending(false)
    // What wasn't sent, or was written since, is still there to be sent.
    if (!isReported || !isStillThere(comment)) return
    setComment('')
    closeIfShown('reportUserModalState', opening)
    if (blocking && (await blocking.isBlocked)) leaveProfile()
  })

  return (
    <>
      <Modal.Content $tablet={{ width: '$42' }}>
        <Heading extraSmall>Provide more details</Heading>
        <TextArea
          value={comment}
          onChangeText={setComment}
          maxLength={LONGEST_COMMENT}
          placeholder="Enter your comments here."
          aria-label="Provide more details"
        />
        <TextCounter value={comment.length} maxValue={LONGEST_COMMENT} />
        <Row
          justifyContent="space-between"
          alignItems="center"
          gap="$2"
          padding="$2"
          borderWidth={1}
          borderColor="$coreA2"
          borderRadius="$1"
        >
          <Text flexShrink={1}>{`Block ${title}?`}</Text>
          <Switch
            checked={blocks}
            onCheckedChange={setBlocks}
            accessibilityLabel={`Block user: ${blocks ? 'on' : 'off'}`}
            accessibilityHint="Toggle to block user"
          />
        </Row>
      </Modal.Content>
      <Modal.Footer>
        <Button flex={1} onPress={close}>
          <Button.Text>CANCEL</Button.Text>
        </Button>
        <BusyButton flex={1} theme="primary" label="Submit" isBusy={isSending} onPress={submit} />
      </Modal.Footer>
    </>
  )
}
