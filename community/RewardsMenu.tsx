import { NavBarIconButton } from '../foundation/navigation/NavBarIconButton'
import { useEvents } from '../foundation/telemetry/useEvents'
import { Heading, Menu } from '../kit'

export function RewardsMenu() {
  const { sendUserEvent } = useEvents()
  return (
    <Menu
      accessibilityLabel="Daily Rewards"
      trigger={
        <NavBarIconButton
          iconName="present"
          accessibilityLabel="Daily Rewards"
          accessibilityHint="Open Daily Rewards"
          onPress={() => sendUserEvent({ eventName: 'navigation_bar_rewards_pressed' })}
        />
      }
    >
      <Menu.Group padding="$3">
        <Heading extraSmall>Daily Rewards</Heading>
      </Menu.Group>
    </Menu>
  )
}
