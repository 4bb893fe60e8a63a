import { useRouter } from 'expo-router'

import { storyPath } from '../../foundation/paths/storyPath'
import { Column, formatNumber, timeSince } from '../../kit'
import type { PageContent } from '../page/pageContent'
import { TableStat } from './TableStat'

export function ContentStats({ content }: { content: PageContent }) {
  const router = useRouter()
  const { published, createdAt, editedAt, contentRating, storyCardCount } = content
  const isAdventure = content.__typename === 'Adventure'
  const origin = isAdventure ? content.scenario : null

  return (
    <Column role="list" aria-label="Content stats">
      {isAdventure && <TableStat label="Actions" icon="list" amount={formatNumber(content.actionCount)} />}
      {!isAdventure && published && (
        <TableStat label="Plays" icon="play" amount={formatNumber(content.adventuresPlayed)} />
      )}
      <TableStat label="Created" icon="wand" amount={timeSince(createdAt)} />
      {editedAt && <TableStat label="Updated" icon="retry" amount={timeSince(editedAt)} />}
      <TableStat label="Rating" icon="triangle_warn" amount={contentRating || 'Unrated'} />
      {storyCardCount ? <TableStat label="Story cards" icon="assets" amount={`${storyCardCount}`} /> : null}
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
