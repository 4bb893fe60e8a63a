interface VoteChange {
  userVote?: string | null
  newVote: string
  voteCount?: number | null
}

/** The number of upvotes to show once the current user's vote has changed. */
export function newTotalUpvotes({ userVote, newVote, voteCount }: VoteChange) {
  const before = Number(userVote === 'upvote')
  const after = Number(newVote === 'upvote')
  return (voteCount ?? 0) + after - before
}
