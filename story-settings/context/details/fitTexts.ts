import { formatNumber } from '../../../kit'
import type { ContextSection } from '../../../play-host/gameplay/contextRecord'
import { getTotalTokens, getTotalUnusedTokens, getTotalUsedTokens } from '../record/tokenCounts'

/** How much of something fitted into the context. */
export interface Fit {
  used: number
  total: number
  unused: number
  /** Of its tokens, from 0 to 100. */
  percentage: number
}

export const percentageOf = (part: number, whole: number) => (whole > 0 ? (part / whole) * 100 : 0)

export function fitOf(sections: ContextSection[]): Fit {
  const used = getTotalUsedTokens(sections)
  const total = getTotalTokens(sections)
  return { used, total, unused: getTotalUnusedTokens(sections), percentage: percentageOf(used, total) }
}

export const percentText = (percentage: number) =>
  `${percentage < 1 ? (Math.round(percentage * 10) / 10).toFixed(1) : Math.round(percentage)}%`

const plural = (count: number) => (count > 1 ? 's' : '')

export function sectionMessage(label: string, { used, unused, percentage }: Fit) {
  if (percentage === 0)
    return `This action was not able to fit any of ${label} (${formatNumber(unused)} tokens).`
  if (percentage >= 100) return `This action was able to fit ${used} token${plural(used)} (100%) of ${label}`
  return `This action was able to fit the first ${formatNumber(used)} tokens of ${label} (${percentText(percentage)})`
}

export function storyCardsMessage(fitted: number, excluded: number) {
  const triggered = fitted + excluded
  if (fitted === 0) return 'This action was not able to fit any of the triggered Story Cards'
  if (excluded > 0)
    return `This action was only able to fit ${fitted} of the ${triggered} triggered Story Cards (${percentText(percentageOf(fitted, triggered))})`
  return 'This action was able to fit all triggered Story Cards (100%)'
}

interface AdventureFit {
  used: number
  total: number
  /** It fitted without the help of memories. */
  historyOnly: boolean
  hasMemoryBank: boolean
  isOwner: boolean
}

export function adventureMessage({ used, total, historyOnly, hasMemoryBank, isOwner }: AdventureFit) {
  const advice = !hasMemoryBank && isOwner ? '. Memory Bank is disabled in Memory System settings.' : ''
  if (used === 0) return `This action was not able to fit any of your adventure text${advice}`
  if (historyOnly && hasMemoryBank)
    return 'This action was able to fit 100% of your adventure text without using memories'
  const share = percentText(percentageOf(used, total))
  return `This action was able to fit ${formatNumber(used)} token${plural(used)} of your ${formatNumber(total)} token adventure (${share})${advice}`
}
