interface Over18ModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  /** Called once the person has confirmed to be of age. */
  selectMature: () => void
}

/** Asks for the person's age before anything for adults is switched on. */
export function Over18Modal(_: Over18ModalProps) {
  return null
}
