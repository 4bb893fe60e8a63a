import { TitledModal } from '../foundation/modals/TitledModal'
import { useModalState } from '../foundation/modals/useModalState'

export function ReportPopup() {
  const { reportModalState, setReportModalState } = useModalState(['reportModalState'])
  return (
    <TitledModal
      title="Report content"
      open={reportModalState !== null}
      close={() => setReportModalState(null)}
    />
  )
}
