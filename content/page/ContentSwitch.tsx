import { gql } from '@apollo/client'

import type { ContentSwitchSearchableFragment } from '../../foundation/graphql/operations'
import { formatNumber, PillSwitch, useMedia } from '../../kit'

/** What the page of a story shows below its head. */
export type ContentCategory = 'details' | 'comments' | 'adventures'

interface ContentSwitchProps {
  content: ContentSwitchSearchableFragment
  value: ContentCategory
  setValue: (category: ContentCategory) => void
}

/** The tabs of a story's page. */
export function ContentSwitch({ content, value, setValue }: ContentSwitchProps) {
  const { tablet } = useMedia()
  const pill = (category: ContentCategory) => ({
    isActive: value === category,
    onPress: () => setValue(category),
    pointerEvents: 'auto' as const,
    ...(tablet && { theme: 'coreA1' as const }),
  })

  return (
    <PillSwitch>
      <PillSwitch.Pill label="Details" pillIcon="list" {...pill('details')} />
      <PillSwitch.Pill
        label="Comments"
        pillIcon="comment"
        value={formatNumber(content.commentCount)}
        {...pill('comments')}
      />
      {content.__typename !== 'Adventure' && (
        <PillSwitch.Pill label="Adventures" pillIcon="sword" {...pill('adventures')} />
      )}
    </PillSwitch>
  )
}

ContentSwitch.fragments = {
  searchable: gql`
    fragment ContentSwitchSearchable on Searchable {
      id
      published
      commentCount
    }
  `,
}
