import { memo } from 'react'

import type { ReadScreenGetAdventureQuery } from '../../foundation/graphql/operations'
import { ReadImage } from './ReadImage'
import { kindOf } from './separateSections'
import { SlimActionCard } from './SlimActionCard'
import { StoryText } from './StoryText'

type Read = NonNullable<NonNullable<ReadScreenGetAdventureQuery['adventure']>['read']>

export type ReadAction = Read['actions'][number]

/** One item of the reader's page. */
export const StorySection = memo(function StorySection({ actions }: { actions: readonly ReadAction[] }) {
  if (actions.length === 0) return null
  const [first] = actions
  switch (sectionKind(actions)) {
    case 'input':
      return <SlimActionCard action={first} type={kindOf(first)} />
    case 'image':
      return <ReadImage action={first} />
    default:
      return <StoryBlock actions={actions} />
  }
})

/** Tells the list which of its cells can take over from one another. */
export function sectionKind([first]: readonly ReadAction[]) {
  if (!first) return 'empty'
  const kind = kindOf(first)
  if (kind === 'do' || kind === 'say') return 'input'
  return kind === 'see' ? 'image' : 'text'
}

/** The prose between two inputs; its steps run on as one text. */
function StoryBlock({ actions }: { actions: readonly ReadAction[] }) {
  const spoken = actions.map(({ text }) => text ?? '').join(' ')
  return (
    <StoryText role="article" aria-label={`Story section: ${spoken.trim()}`}>
      {actions.map(({ id, text }) => (
        <StoryText key={`storyText#${id}`} color="$core9">
          {text}
        </StoryText>
      ))}
    </StoryText>
  )
}
