/** Every field that the client's home screen shows, or it would ask the service all over again. */
export const RECENTLY_PLAYED = `query PageRecentlyPlayed($interval: String, $limit: Int) {
  recentlyPlayed(interval: $interval, limit: $limit) {
    __typename id contentType publicId shortId title description image tags userVote voteCount saveCount
    commentCount published unlisted publishedAt createdAt editedAt isOwner deletedAt blockedAt isSaved userId contentRating
   
    user { __typename id profile { __typename id title thumbImageUrl } }
    ... on Adventure { actionCount userJoined playPublicId playerCount }
    ... on Scenario { adventuresPlayed isDisliked }
  }
}`
