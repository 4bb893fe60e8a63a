import { TitledModal } from '../../../kit'

interface AchievementModalProps {
  /** Open while there is one. */
  state: unknown
  setState: (state?: undefined) => void
}

export function AchievementModal({ state, setState }: AchievementModalProps) {
  return <TitledModal open={Boolean(state)} setOpen={() => setState()} title="Achievements" icon="gem" />
}
