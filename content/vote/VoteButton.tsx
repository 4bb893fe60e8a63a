import { useEffect, useState } from 'react'

import type { UseVoteVotableFragment } from '../../foundation/graphql/operations'
import { Button, SavingSpinner, type GetProps } from '../../kit'
import { useVote } from './useVote'

interface VoteButtonProps extends Omit<GetProps<typeof Button>, 'children'> {
  record: UseVoteVotableFragment
  /** The number of votes, as it is shown here. */
  label: string
}

/** Upvotes what it stands on, or takes that back. */
export function VoteButton({ record, label, ...button }: VoteButtonProps) {
  const { updateVote, loading } = useVote(record)
  const isWaiting = useIsNoticeable(loading)
  const isUpvoted = record.userVote === 'upvote'
  const color = isUpvoted ? '$primary' : undefined
  return (
    <Button
      theme="coreA1"
      aria-label={`${isUpvoted ? 'remove upvote' : 'upvote'} ${record.voteCount}`}
      aria-busy={isWaiting}
      onPress={updateVote}
      {...button}
    >
      {isWaiting ? <SavingSpinner /> : <Button.Icon name="thumbsup" color={color} />}
      <Button.Text color={color}>{label}</Button.Text>
    </Button>
  )
}

/** In milliseconds. Most votes are answered sooner, and a spinner would only flicker. */
const NOTICEABLE = 400

function useIsNoticeable(isBusy: boolean) {
  const [isLong, setIsLong] = useState(false)
  useEffect(() => {
    if (!isBusy) return
    const timer = setTimeout(() => setIsLong(true), NOTICEABLE)
    return () => {
      clearTimeout(timer)
      setIsLong(false)
    }
  }, [isBusy])
  return isLong
}
