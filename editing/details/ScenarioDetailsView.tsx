import { Field, Input, useTypedText } from '../../kit'
import type { Scenario, ScenarioFields } from '../record/editFields'

interface ScenarioDetailsViewProps {
  scenario: Scenario
  fields: ScenarioFields
  setScenarioFields: (changes: Partial<ScenarioFields>) => void
}

export function ScenarioDetailsView({ fields, setScenarioFields }: ScenarioDetailsViewProps) {
  const title = useTypedText(fields.title, (title) => setScenarioFields({ title }))
  return (
    <Field label="Title">
      <Input {...title} aria-label="Scenario title" maxLength={70} />
    </Field>
  )
}
