export { MenuPopover, MenuSheet } from './menuForms'
export { ModalDialog, ModalSheet } from './modalForms'
