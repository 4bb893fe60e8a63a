import { EmptyPage } from '../foundation/navigation/EmptyPage'
import { useRouteParams } from '../foundation/paths/useRouteParams'

export function EditContentScreen() {
  const { contentType } = useRouteParams<'contentType'>()
  if (contentType === 'adventure') return <EmptyPage title="Edit Adventure" />
  if (contentType === 'scenario') return <EmptyPage title="Edit Scenario" />
  return null
}
