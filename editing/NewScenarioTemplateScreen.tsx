import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function NewScenarioTemplateScreen() {
  return <EmptyPage title="New Scenario" />
}
