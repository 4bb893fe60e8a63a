import { TitledModal } from '../foundation/modals/TitledModal'
import { useModalState } from '../foundation/modals/useModalState'

export function TipScalesModal() {
  const { tipScalesModalState, setTipScalesModalState } = useModalState(['tipScalesModalState'])
  return (
    <TitledModal
      title="Tip Scales"
      open={tipScalesModalState !== null}
      close={() => setTipScalesModalState(null)}
    />
  )
}
