import { TitledModal } from '../../../kit'

interface SettingsModalProps {
  open: boolean
  onClose: () => void
}

/** How this game is told and how it sounds. */
export function SettingsModal({ open, onClose }: SettingsModalProps) {
  return <TitledModal open={open} setOpen={onClose} title="Settings" icon="gear" />
}
