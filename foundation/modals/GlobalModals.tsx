import type { ReactNode } from 'react'

import { ValornTributeModal } from '../../account/tribute/ValornTributeModal'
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

/** Holds the modals that any screen may open, above every screen. */
export function GlobalModals({ children }: { children: ReactNode }) {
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
      <ValornTributeModal />
      {children}
    </>
  )
}
