import { TitledModal } from '../foundation/modals/TitledModal'
import { useModalState } from '../foundation/modals/useModalState'

export function SelfReportPopup() {
  const { selfReportModalState, setSelfReportModalState } = useModalState(['selfReportModalState'])
  return (
    <TitledModal
      title="Unsupported Content"
      open={selfReportModalState !== null}
      close={() => setSelfReportModalState(null)}
    />
  )
}
