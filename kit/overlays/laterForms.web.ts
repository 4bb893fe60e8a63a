import { laterPiece } from '../loading/laterPiece'

// The first page opens without them, and many a visit needs none.
const forms = laterPiece(() => import('./overlayForms'))

export const loadOverlays = forms.load
export const MenuPopover = forms.component('MenuPopover')
export const MenuSheet = forms.component('MenuSheet')
export const ModalDialog = forms.component('ModalDialog')
export const ModalSheet = forms.component('ModalSheet')
