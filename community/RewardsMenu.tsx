export function RewardsMenu() {
  return null
}
