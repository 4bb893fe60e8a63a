import { MainMobileBar } from '../foundation/navigation/MainMobileBar'
import { PageWrapper } from '../foundation/navigation/PageWrapper'

export function DiscoverScreen() {
  return <PageWrapper header={<MainMobileBar />} />
}
