import { useLocalSearchParams } from 'expo-router'

import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function EditContentScreen() {
  const { contentType } = useLocalSearchParams<{ contentType: string }>()
  if (contentType === 'adventure') return <EmptyPage title="Edit Adventure" />
  if (contentType === 'scenario') return <EmptyPage title="Edit Scenario" />
  return null
}
