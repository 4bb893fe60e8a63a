/*
 * Opens when the shared modal state names an adventure, explains that its content may not be
 * supported, and sends the player's objection with notes. It uses the same steps, draft hook and
 * toast handling as the report popup, but offers no reasons to tick, so the draft's labels stay
 * empty. Nothing is sent from the first step; the player has to go on to the notes and submit
 * them.
 */
import { config } from '../../foundation/config/config'
import { once } from '../../foundation/graphql/once'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useModalState } from '../../foundation/modals/useModalState'
import { KeyboardSpacer } from '../../foundation/navigation/KeyboardSpacer'
import { Column, Icon, Text, TitledModal, WebviewNewTabLink } from '../../kit'
import { ReportSteps } from './ReportSteps'
import { useReportDraft } from './useReportDraft'
import { useSelfReportContent } from './useSelfReportContent'
import { useSendReport } from './useSendReport'

/** Lets a player dispute that their adventure can't go on. */
export function SelfReportPopup() {
  const { selfReportModalState, setSelfReportModalState } = useModalState(['selfReportModalState'])
  const isOpen = selfReportModalState !== null
  const { adventureShortId, errorContext } = useLastShown(selfReportModalState) ?? {}
  // The notes are kept under the adventure's id, so another adventure starts with a blank draft.
  const { draft, edit, send } = useReportDraft(adventureShortId, isOpen)
  const [selfReportContent] = useSelfReportContent()
  const sendReport = useSendReport()

  const close = () => setSelfReportModalState(null)

  function submit() {
    // An empty id counts as none. The popup has closed by now, and neither a request nor an event
    // goes out.
    if (!adventureShortId) return
    // The error context goes back just as it came with the modal state.
    const input = { adventureShortId, notes: draft.notes, errorContext }
    // The callback has to give a boolean: true clears the draft at the next opening, false keeps
    // the notes for another try.
    void send(() =>
      sendReport(
        selfReportContent({ variables: once({ input }) }).then(({ data }) => data?.selfReportContent),
      ),
    )
  }

  return (
    <TitledModal title="Unsupported Content" modal={false} open={isOpen} setOpen={close}>
      <Column $tablet={{ width: '$40' }}>
        <ReportSteps
          draft={draft}
          edit={edit}
          leave="CLOSE"
          next="Report"
          placeholder="Please describe why you feel you received this message in error"
          close={close}
          submit={submit}
        >
          <Text>Your adventure may contain content that isn&apos;t supported.</Text>
          <Text>If you think this was an error, you can submit a report and continue your game.</Text>
          <Text>Otherwise, please adjust your content and retry.</Text>
          <WebviewNewTabLink href={`${config.HELP_CENTRE_URL}/content-moderation`}>
            <Text aria-label="Learn more" color="$primary">
              {'Learn more '}
              <Icon name="outbound" asText color="$primary" />
            </Text>
          </WebviewNewTabLink>
        </ReportSteps>
        <KeyboardSpacer />
      </Column>
    </TitledModal>
  )
}
