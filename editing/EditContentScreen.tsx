import { useRouteParams } from '../foundation/paths/useRouteParams'
import { EditAdventureScreen } from './EditAdventureScreen'
import { EditScenarioScreen } from './EditScenarioScreen'

export function EditContentScreen() {
  const { contentType } = useRouteParams<'contentType'>()
  if (contentType === 'adventure') return <EditAdventureScreen />
  if (contentType === 'scenario') return <EditScenarioScreen />
  return null
}
