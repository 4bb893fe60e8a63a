import { getProfileImage } from '../../foundation/avatars/getProfileImage'
import type { RewardsCalendarRewardFragment } from '../../foundation/graphql/operations'
import { NavBarIconButton } from '../../foundation/navigation/NavBarIconButton'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { AnimatePresence, Box, Icon, Image, Menu } from '../../kit'
import { ClaimedRewardDisplay } from './ClaimedRewardDisplay'
import { MenuHeader } from './MenuHeader'
import { RewardsCalendar } from './RewardsCalendar'
import { getProductName, receivedText } from './rewardState'
import { useRewards } from './useRewards'

/** The calendar that hands out something every day. */
export function RewardsMenu() {
  const { sendUserEvent } = useEvents()
  const { rewards, stateOf, available, received, claimReward, askAgain } = useRewards()

  return (
    <Menu
      accessibilityLabel="Daily Rewards"
      autoClose={false}
      onOpenChange={(open) => open && void askAgain()}
      trigger={
        <NavBarIconButton
          iconName="present"
          notify={available !== undefined && !received}
          accessibilityLabel="Daily Rewards"
          accessibilityHint="Open Daily Rewards"
          onPress={() => sendUserEvent({ eventName: 'navigation_bar_rewards_pressed' })}
        />
      }
    >
      <Menu.Group>
        <MenuHeader label="Daily Rewards" />
        <Box width={304} backgroundColor="$core2" $isMobile={{ width: '100%' }}>
          <AnimatePresence exitBeforeEnter>
            {received ? (
              <ClaimedRewardDisplay
                key="received"
                amount={received.quantity}
                message={receivedText(received)}
              >
                <Product product={received.product} />
              </ClaimedRewardDisplay>
            ) : (
              <RewardsCalendar
                key="calendar"
                rewards={rewards}
                getState={stateOf}
                claimReward={() => void claimReward()}
              />
            )}
          </AnimatePresence>
        </Box>
      </Menu.Group>
    </Menu>
  )
}

function Product({ product }: Pick<RewardsCalendarRewardFragment, 'product'>) {
  if (getProductName(product?.type) === 'scales')
    return <Icon name="scales" size="$10" imageVariant="avatarLarge" />
  return (
    <Image
      width="$10"
      height="$10"
      borderRadius="$64"
      src={`${getProfileImage(product?.fileName) ?? ''}/avatarLarge`}
      alt={product?.name || 'Reward'}
    />
  )
}
