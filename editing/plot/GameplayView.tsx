import { Field, GrowingTextArea, useTypedText } from '../../kit'
import type { Adventure, AdventureFields } from '../record/editFields'

interface GameplayViewProps {
  adventure: Adventure
  fields: AdventureFields
  setAdventureFields: (changes: Partial<AdventureFields>) => void
}

export function GameplayView({ fields, setAdventureFields }: GameplayViewProps) {
  const memory = useTypedText(fields.memory, (memory) => setAdventureFields({ memory }))
  return (
    <Field label="Plot Essentials">
      <GrowingTextArea {...memory} aria-label="Plot Essentials" />
    </Field>
  )
}
