import type { RewardsCalendarRewardFragment } from '../../foundation/graphql/operations'

export type RewardState = 'claimed' | 'available' | 'locked'

interface Progress {
  lastClaimedIndex?: number | null
  rewardAvailable?: boolean | null
}

/** Days count from 1, and only the one after the last that was claimed can be next. */
export function getState(
  { index }: Pick<RewardsCalendarRewardFragment, 'index'>,
  { lastClaimedIndex, rewardAvailable }: Progress,
): RewardState {
  const last = lastClaimedIndex ?? 0
  if (index && index <= last) return 'claimed'
  return index && index === last + 1 && rewardAvailable ? 'available' : 'locked'
}

const productNames: Record<string, string> = { currency: 'scales', contentImage: 'content image' }

export const getProductName = (type?: string | null) => (type ? (productNames[type] ?? type) : 'reward')

/** What somebody reads who has just claimed a reward. */
export function receivedText({ quantity, product }: RewardsCalendarRewardFragment) {
  const amount = Number(quantity) > 1 ? Number(quantity) : 'a new'
  return `You just received ${amount} ${getProductName(product?.type)}.`
}
