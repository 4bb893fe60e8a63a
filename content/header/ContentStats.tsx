import { useRouter } from 'expo-router'

import { storyPath } from '../../foundation/paths/storyPath'
import { Column, formatNumber, timeSince } from '../../kit'
import type { PageContent } from '../page/pageContent'
import { TableStat } from './TableStat'

export function ContentStats({ content }: { content: PageContent }) {
  const router = useRouter()
  const { published, createdAt, editedAt, contentRating } = content
  const isAdventure = content.__typename === 'Adventure'
  const origin = isAdventure ? content.scenario : null
  const cardCount = countCards(content)

  return (
    <Column role="list" aria-label="Content stats">
      {isAdventure && <TableStat label="Actions" icon="list" amount={formatNumber(content.actionCount)} />}
      {!isAdventure && published && (
        <TableStat label="Plays" icon="play" amount={formatNumber(content.adventuresPlayed)} />
      )}
      <TableStat label="Created" icon="wand" amount={timeSince(createdAt)} />
      {editedAt && <TableStat label="Updated" icon="retry" amount={timeSince(editedAt)} />}
      <TableStat label="Rating" icon="triangle_warn" amount={contentRating || 'Unrated'} />
      {cardCount ? <TableStat label="Story cards" icon="assets" amount={`${cardCount}`} /> : null}
      {origin && (
        <TableStat
          label="Created from scenario"
          icon="scroll"
          amount={origin.title ?? ''}
          onPress={() => router.push(storyPath({ ...origin, contentType: 'scenario' }))}
        />
      )}
    </Column>
  )
}

/** Who writes the story has its cards, and may have changed them since they were counted. Others are told the number. */
const countCards = ({ storyCards, storyCardCount }: PageContent) =>
  storyCards?.length ? storyCards.filter(({ deletedAt }) => !deletedAt).length : storyCardCount
