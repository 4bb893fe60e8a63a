import { useIsFocused } from 'expo-router'
import { useState } from 'react'

import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useUnsaved } from '../foundation/saving/unsaved'
import { adventureSaver, scenarioSaver } from '../story-record/savers'
import { useContent } from '../story-record/useContent'
import { useHeldCard } from '../story-record/useHeldCard'
import { ContentLoadingSkeleton } from './page/ContentLoadingSkeleton'
import { ContentViewWrapper } from './page/ContentViewWrapper'
import { Metadata } from './page/Metadata'
import type { PageContent } from './page/pageContent'
import { StoryTrouble } from './page/StoryTrouble'

/** The page of one scenario or adventure. */
export function ContentViewScreen({ metadata }: { metadata?: Record<string, unknown> }) {
  const { contentType = '', shortId = '' } = useRouteParams<'contentType' | 'shortId'>()
  const { content, loading, error, refetch } = useContent({ contentType, shortId })
  const card = useHeldCard({ contentType, shortId })
  // Whoever removes the story leaves its page, which keeps its look until it is out of sight.
  const [loaded, setLoaded] = useState(content)
  if (content && content !== loaded) setLoaded(content)
  const lastSeen = loaded?.shortId === shortId ? loaded : undefined
  const typed = useTypedTexts(contentType, shortId)
  const shown = content ?? lastSeen ?? (loading ? card : null)

  return (
    <>
      {metadata && <Metadata {...metadata} />}
      {shown ? (
        <ContentViewWrapper key={shown.id} content={{ ...shown, ...typed }} />
      ) : loading ? (
        <ContentLoadingSkeleton />
      ) : (
        <StoryTrouble hasFailed={error !== undefined} reload={refetch} />
      )}
    </>
  )
}

/** What its author has written of a story and the service doesn't have yet. Its editor lies over the page while they type. */
function useTypedTexts(contentType: string, shortId: string) {
  const isFocused = useIsFocused()
  const saver = contentType === 'adventure' ? adventureSaver('details', shortId) : scenarioSaver(shortId)
  return useUnsaved<Pick<PageContent, 'title' | 'description' | 'image' | 'tags'>>(isFocused ? saver : '')
}
