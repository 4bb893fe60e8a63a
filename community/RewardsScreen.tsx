import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function RewardsScreen() {
  return <EmptyPage title="Rewards" />
}
