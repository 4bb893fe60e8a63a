import { gql } from '@apollo/client'

import { getProfileImage } from '../../foundation/avatars/getProfileImage'
import type { Fragment, RewardsCalendarRewardFragment } from '../../foundation/graphql/operations'
import { Avatar, Box, Icon, Masonry } from '../../kit'
import { Reward } from './Reward'
import type { RewardState } from './rewardState'

interface RewardsCalendarProps {
  rewards: readonly RewardsCalendarRewardFragment[]
  getState: (reward: RewardsCalendarRewardFragment) => RewardState
  claimReward: () => void
}

/** The days of the calendar, each with what it brings. */
export function RewardsCalendar({ rewards, getState, claimReward }: RewardsCalendarProps) {
  if (rewards.length === 0) return null
  return (
    <Box padding="$3" paddingTop="$2">
      <Masonry columns={[4, 4, 4, 5]} gap="$1">
        {rewards.map((reward) => {
          const { id, quantity, product } = reward
          const status = getState(reward)
          return (
            <Reward
              key={id}
              value={Number(quantity)}
              status={status}
              disabled={status !== 'available'}
              onPress={claimReward}
            >
              {product?.type === 'currency' && <Icon name="scales" />}
              {!product && <Icon name="present" color="$coreA5" />}
              {product?.fileName && (
                <Avatar size="$3" src={`${getProfileImage(product.fileName) ?? ''}/avatarLarge`} />
              )}
            </Reward>
          )
        })}
      </Masonry>
    </Box>
  )
}

const reward: Fragment<'RewardsCalendarReward'> = gql`
  fragment RewardsCalendarReward on Reward {
    id
    index
    quantity
    product {
      id
      name
      type
      fileName
    }
  }
`
RewardsCalendar.fragments = { reward }
