import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function EditChildScenarioScreen() {
  return <EmptyPage title="Edit Scenario" />
}
