import { Field, Input, useTypedText } from '../../kit'
import type { Adventure, AdventureFields } from '../record/editFields'

interface AdventureDetailsViewProps {
  adventure: Adventure
  fields: AdventureFields
  setAdventureFields: (changes: Partial<AdventureFields>) => void
}

export function AdventureDetailsView({ fields, setAdventureFields }: AdventureDetailsViewProps) {
  const title = useTypedText(fields.title, (title) => setAdventureFields({ title }))
  return (
    <Field label="Title">
      <Input {...title} aria-label="Adventure title" maxLength={70} />
    </Field>
  )
}
