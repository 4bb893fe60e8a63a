import { MainMobileBar } from '../foundation/navigation/MainMobileBar'
import { PageWrapper } from '../foundation/navigation/PageWrapper'

export function HomeScreen() {
  return <PageWrapper header={<MainMobileBar />} opacityTransitionDistance={324} />
}
