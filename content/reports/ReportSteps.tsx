/*
 * Draws the two steps that both report popups share. Which step is open is part of the draft, as
 * are the notes, so the component holds no state of its own and a reopened popup continues where
 * it was left. The caller supplies the first step's content and does the sending.
 */
import type { ReactNode } from 'react'

import { Button, Modal, Text, TextArea, TextCounter, useAfterCorrection } from '../../kit'
import type { ReportDraft } from './useReportDraft'

const LONGEST_NOTES = 500

interface ReportStepsProps {
  draft: ReportDraft
  edit: (change: Partial<ReportDraft>) => void
  /** The first step, and its two buttons. */
  children: ReactNode
  leave: string
  next: string
  placeholder: string
  close: () => void
  submit: () => void
}

/** First what is wrong, then as much about it as somebody wants to write. */
export function ReportSteps({
  draft,
  edit,
  children,
  leave,
  next,
  placeholder,
  close,
  submit,
}: ReportStepsProps) {
  const { isDetailed, notes, delivery } = draft
  // Closing comes first because submit doesn't wait for the answer. It still has the item and the
  // notes, which it took from the render that made it.
  const finish = useAfterCorrection(() => {
    close()
    submit()
  })
  if (!isDetailed) {
    return (
      <>
        <Modal.Content>{children}</Modal.Content>
        <Modal.Footer>
          <Button flex={1} onPress={close}>
            <Button.Text>{leave}</Button.Text>
          </Button>
          <Button flex={1} onPress={() => edit({ isDetailed: true })}>
            <Button.Text>{next}</Button.Text>
          </Button>
        </Modal.Footer>
      </>
    )
  }
  // A popup can be reopened while its report is on the way, so Submit stays disabled until the
  // delivery is no longer underway. Going back only changes the step and keeps the notes.
  return (
    <>
      <Modal.Content>
        <Text>Provide more details</Text>
        <TextArea
          value={notes}
          onChangeText={(text) => edit({ notes: text })}
          maxLength={LONGEST_NOTES}
          placeholder={placeholder}
          aria-label="Provide more details"
        />
        <TextCounter value={notes.length} maxValue={LONGEST_NOTES} />
      </Modal.Content>
      <Modal.Footer>
        <Button flex={1} onPress={() => edit({ isDetailed: false })}>
          <Button.Text>back</Button.Text>
        </Button>
        <Button flex={1} theme="primary" disabled={delivery === 'underway'} onPress={finish}>
          <Button.Text>Submit</Button.Text>
        </Button>
      </Modal.Footer>
    </>
  )
}
