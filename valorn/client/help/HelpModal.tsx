import { TitledModal } from '../../../kit'

interface HelpModalProps {
  state: boolean
  setState: (open: boolean) => void
}

/** The commands that can be typed. */
export function HelpModal({ state, setState }: HelpModalProps) {
  return <TitledModal open={state} setOpen={setState} title="Help" icon="circle_question" />
}
