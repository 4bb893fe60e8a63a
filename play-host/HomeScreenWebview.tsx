import { EmptyPage } from '../foundation/navigation/EmptyPage'

/** The home of tablets: the hosted web app. */
export function HomeScreenWebview() {
  return <EmptyPage title="Quillmere" />
}
