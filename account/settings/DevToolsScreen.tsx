import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function DevToolsScreen() {
  return <EmptyPage title="Developer Tools" />
}
