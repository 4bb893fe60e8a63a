/*
 * Shows the report popup whenever the shared modal state names an item, and sends what was chosen
 * and written about it. The draft hook holds the reasons and notes, ReportSteps leads through the
 * two steps, and submit hands the request to the draft hook, which tracks its delivery. The popup
 * closes before the answer arrives, so a failure is told in a toast.
 */
import { once } from '../../foundation/graphql/once'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useModalState } from '../../foundation/modals/useModalState'
import { Column, Text, TickBox, TitledModal } from '../../kit'
import { ReportSteps } from './ReportSteps'
import { useReportContent } from './useReportContent'
import { useReportDraft } from './useReportDraft'
import { useSendReport } from './useSendReport'

/**
 * The value is what the service gets in `labels`; the label is only read on the screen.
 */
const reasons = [
  { value: 'spam', label: 'This is spam' },
  { value: 'rating', label: 'This content is rated incorrectly' },
  { value: 'not allowed', label: 'Text violates community guidelines' },
  { value: 'image', label: 'Image violates community guidelines' },
]

/** Reports a story or a comment to the moderators. */
export function ReportPopup() {
  const { reportModalState, setReportModalState } = useModalState(['reportModalState'])
  const isOpen = reportModalState !== null
  const { contentPublicId, contentType, contentRating } = useLastShown(reportModalState) ?? {}
  // Drafts are kept by item id in this component's state, so it has to stay mounted while closed
  // for them to survive.
  const { draft, edit, send } = useReportDraft(contentPublicId, isOpen)
  const [reportContent] = useReportContent()
  const sendReport = useSendReport()
  const { labels, notes } = draft
  const isRated = Boolean(contentRating) && contentRating !== 'Unrated'

  const close = () => setReportModalState(null)

  function submit() {
    if (!contentPublicId) return
    const input = { contentType, contentPublicId, labels: [...labels], notes }
    // The request starts inside the callback, after the draft is marked as underway. An answer
    // without data counts as refused, and a rejected request becomes false, which keeps the draft.
    void send(() =>
      sendReport(reportContent({ variables: once({ input }) }).then(({ data }) => data?.reportContent)),
    )
  }

  // Ticking appends a reason and unticking filters it out, so the reasons are sent in the order in
  // which they were ticked.
  return (
    <TitledModal title="Report content" modal={false} open={isOpen} setOpen={close}>
      <Column $tablet={{ width: '$42' }}>
        <ReportSteps
          draft={draft}
          edit={edit}
          leave="CANCEL"
          next="NEXT"
          placeholder="Enter your comments here."
          close={close}
          submit={submit}
        >
          <Text>What&apos;s going on?</Text>
          <Column>
            {reasons
              .filter(({ value }) => value !== 'rating' || isRated)
              .map(({ value, label }) => (
                <TickBox
                  key={value}
                  label={label}
                  checked={labels.includes(value)}
                  onCheckedChange={(checked) =>
                    edit({ labels: checked ? [...labels, value] : labels.filter((held) => held !== value) })
                  }
                />
              ))}
          </Column>
        </ReportSteps>
      </Column>
    </TitledModal>
  )
}
