import { Field, GrowingTextArea, useTypedText } from '../../kit'
import type { Scenario, ScenarioFields } from '../record/editFields'

interface SetupViewProps {
  scenario: Scenario
  fields: ScenarioFields
  setScenarioFields: (changes: Partial<ScenarioFields>) => void
  isRootScenario: boolean
}

export function SetupView({ fields, setScenarioFields }: SetupViewProps) {
  const prompt = useTypedText(fields.prompt, (prompt) => setScenarioFields({ prompt }))
  return (
    <Field label="Opening">
      <GrowingTextArea {...prompt} aria-label="Story opening" />
    </Field>
  )
}
