import { createStore } from 'zustand'

import type { VisibilitySearchableFragment } from '../graphql/operations'

/** What the generic dialog shows. The text "none" hides a button. */
export interface Dialog {
  title?: string
  description?: string
  /** Name of a kit icon; "circle_info" when absent. */
  icon?: string
  acceptButtonText?: string
  cancelButtonText?: string
  onAccept?: () => void
  onCancel?: () => void
  /** Accepting destroys something: the accept button is red. */
  dangerous?: boolean
  modal?: boolean
}

interface AccessMessage {
  message?: string
}

export interface ModalState {
  dialogState: Dialog | null
  loginRequiredOpen: AccessMessage | null
  verifyEmailOpen: AccessMessage | null
  shareContentModalState: { content?: VisibilitySearchableFragment | null } | null
  publishModalState: { contentType: string; onConfirm: () => void } | null
  reportModalState: {
    contentPublicId: string
    contentType: 'adventure' | 'scenario' | 'comment'
    contentRating?: string | null
  } | null
  /** `leaveProfile` runs once they are blocked. */
  reportUserModalState: { id: string; title: string; leaveProfile: () => void } | null
  selfReportModalState: { adventureShortId: string; errorContext?: unknown } | null
  curationModalState: { contentType: string; contentTitle?: string | null; contentShortId: string } | null
  tipScalesModalState: { toUserId: string; reason: string; reasonId: string } | null
  multiplayerModalOpen: boolean
}

/** One field for each modal that any screen may open; nothing (or false) closes it. */
export const globalModalsState = createStore<ModalState>(() => ({
  dialogState: null,
  loginRequiredOpen: null,
  verifyEmailOpen: null,
  shareContentModalState: null,
  publishModalState: null,
  reportModalState: null,
  reportUserModalState: null,
  selfReportModalState: null,
  curationModalState: null,
  tipScalesModalState: null,
  multiplayerModalOpen: false,
}))
