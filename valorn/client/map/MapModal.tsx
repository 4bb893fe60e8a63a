import { TitledModal } from '../../../kit'

interface MapModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  /** Where the party is, in kilometres east and north of its region's centre. */
  coordinates: number[]
}

export function MapModal({ open, setOpen }: MapModalProps) {
  return <TitledModal open={open} setOpen={setOpen} title="Region Map" icon="globe" />
}
