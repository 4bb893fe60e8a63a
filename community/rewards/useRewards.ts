import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useRef, useState } from 'react'

import { once } from '../../foundation/graphql/once'
import type { Operation, RewardsCalendarRewardFragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { getState } from './rewardState'
import { RewardsCalendar } from './RewardsCalendar'

const GET_CALENDAR: Operation<'RewardsMenuGetUser'> = gql`
  query RewardsMenuGetUser {
    user {
      id
      rewardCalendar {
        id
        title
        rewardAvailable
        lastClaimedIndex
        rewards {
          id
          ...RewardsCalendarReward
        }
      }
      scalesBalance {
        id
        currentBalance
      }
    }
  }
  ${RewardsCalendar.fragments.reward}
`

const GET_REWARD: Operation<'RewardsMenuGetReward'> = gql`
  mutation RewardsMenuGetReward {
    getReward {
      success
      message
      reward {
        id
        quantity
        product {
          id
          type
        }
      }
      user {
        id
        scalesBalance {
          id
          currentBalance
        }
      }
    }
  }
`

/** How long a received reward is shown, in milliseconds. */
const SHOWN_FOR = 5000

type Reward = RewardsCalendarRewardFragment

/** The user's calendar of rewards, and how the day's is claimed. */
export function useRewards() {
  const { data, refetch } = useQuery(GET_CALENDAR)
  const [getReward] = useServiceChange(GET_REWARD)
  const [received, setReceived] = useState<Reward>()
  const [isUncertain, setUncertain] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const user = data?.user
  const held = user?.rewardCalendar
  // Until somebody knows whether the day's was claimed, it isn't offered again.
  const calendar = held && isUncertain ? { ...held, rewardAvailable: false } : held
  const rewards = calendar?.rewards?.filter((reward) => reward !== null) ?? []
  const stateOf = (reward: Reward) => getState(reward, calendar ?? {})
  const available = rewards.find((reward) => stateOf(reward) === 'available')

  /** What fails leaves the calendar as it was. */
  const askAgain = () => refetch().catch(() => {})

  function expectedAnswer(reward: Reward) {
    if (!user?.scalesBalance) return undefined
    const { id, currentBalance } = user.scalesBalance
    const more = reward.product?.type === 'currency' ? Number(reward.quantity) : 0
    return {
      getReward: {
        __typename: 'GetRewardResponse' as const,
        success: true,
        message: 'Reward claimed',
        reward,
        user: {
          __typename: 'User' as const,
          id: user.id,
          scalesBalance: {
            __typename: 'ResourceBalance' as const,
            id,
            currentBalance: String(Number(currentBalance) + more),
          },
        },
      },
    }
  }

  async function claimReward() {
    if (received || !available) return
    setReceived(available)
    const { outcome, settled } = await getReward(once<Record<string, never>>({}), {
      expected: expectedAnswer(available),
      failure: 'Error claiming reward',
      concerns: user ? [user] : [],
    })
    // A press may report itself twice.
    if (outcome === 'underway') return
    if (outcome !== 'accepted') {
      setReceived(undefined)
      setUncertain(outcome === 'lost')
      await settled
      setUncertain(false)
      return
    }
    timer.current = setTimeout(async () => {
      await askAgain()
      setReceived(undefined)
    }, SHOWN_FOR)
  }

  return { rewards, stateOf, available, received, claimReward, askAgain }
}
