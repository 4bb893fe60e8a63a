/*
 * Chooses the counters of a card from the story's state, the view and the width of the screen. The
 * order of the pushes is the order on the card, and MetricTickerList cuts off from the end.
 */
import type { CardContent } from './CardSearchable'

export type CardView = 'grid' | 'list' | 'compact'

export interface Metric {
  icon: string
  amount: number | string
  /** What it counts is the person's own doing, too. */
  isOwn?: boolean
}

/**
 * Several players outweigh the unlisted flag: an unlisted adventure with three players gives
 * "multi".
 */
function visibilityOf(content: CardContent) {
  if (content.__typename === 'Adventure' && content.playerCount > 1) return 'multi'
  return content.unlisted ? 'unlisted' : 'private'
}

/** The counters that a card has room for. */
export function cardMetrics(content: CardContent, view: CardView, isMobile: boolean) {
  const { published, publishedAt, voteCount, userVote, saveCount, isSaved, commentCount } = content
  const hasBookmarks = !isMobile || view === 'compact'
  // On a phone just the list goes without comments; on a wider screen just the grid does.
  const hasComments = isMobile ? view !== 'list' : view !== 'grid'
  const metrics: Metric[] = []

  if (!published) metrics.push({ icon: 'lock', amount: visibilityOf(content).toUpperCase() })
  if (publishedAt) metrics.push({ icon: 'thumbsup', amount: voteCount, isOwn: userVote === 'upvote' })
  if (content.__typename === 'Adventure') metrics.push({ icon: 'list', amount: content.actionCount })
  else if (published) metrics.push({ icon: 'play', amount: content.adventuresPlayed })
  if (publishedAt && hasBookmarks) metrics.push({ icon: 'bookmark', amount: saveCount, isOwn: isSaved })
  if (publishedAt && hasComments) metrics.push({ icon: 'comment', amount: commentCount })
  return metrics
}
