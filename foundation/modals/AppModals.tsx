import { ReportUserModal } from '../../community/relations/ReportUserModal'
import { TipScalesModal } from '../../community/rewards/TipScalesModal'
import { CurationModal } from '../../content/curation/CurationModal'
import { ReportPopup } from '../../content/reports/ReportPopup'
import { SelfReportPopup } from '../../content/reports/SelfReportPopup'
import { MultiplayerStartModal } from '../../play-host/MultiplayerStartModal'
import { DialogModal } from './DialogModal'
import { PublishConfirmationModal } from './PublishConfirmationModal'
import { ShareContentModal } from './ShareContentModal'
import { VerifyEmailModal } from './VerifyEmailModal'

/** The modals that any screen may open by `useModalState`. */
export function AppModals() {
  return (
    <>
      <VerifyEmailModal />
      <PublishConfirmationModal />
      <DialogModal />
      <TipScalesModal />
      <ReportPopup />
      <ReportUserModal />
      <CurationModal />
      <SelfReportPopup />
      <MultiplayerStartModal />
      <ShareContentModal />
    </>
  )
}
