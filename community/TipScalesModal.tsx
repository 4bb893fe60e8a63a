import { useModalState } from '../foundation/modals/useModalState'
import { TitledModal } from '../kit'

export function TipScalesModal() {
  const { tipScalesModalState, setTipScalesModalState } = useModalState(['tipScalesModalState'])
  return (
    <TitledModal
      title="Tip Scales"
      modal={false}
      open={tipScalesModalState !== null}
      setOpen={() => setTipScalesModalState(null)}
    />
  )
}
