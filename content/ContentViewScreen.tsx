import { useState } from 'react'

import { useContent } from '../discovery/loader/useContent'
import { useHeldCard } from '../discovery/loader/useHeldCard'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { ContentLoadingSkeleton } from './page/ContentLoadingSkeleton'
import { ContentViewWrapper } from './page/ContentViewWrapper'
import { Metadata } from './page/Metadata'

/** The page of one scenario or adventure. */
export function ContentViewScreen({ metadata }: { metadata?: Record<string, unknown> }) {
  const { contentType = '', shortId } = useRouteParams<'contentType' | 'shortId'>()
  const { content } = useContent({ contentType, shortId })
  const card = useHeldCard({ contentType, shortId })
  // Whoever removes the story leaves its page, which keeps its look until it is out of sight.
  const [loaded, setLoaded] = useState(content)
  if (content && content !== loaded) setLoaded(content)
  const lastSeen = loaded?.shortId === shortId ? loaded : undefined
  const shown = content ?? lastSeen ?? (content === undefined ? card : null)

  return (
    <>
      {metadata && <Metadata {...metadata} />}
      {shown ? <ContentViewWrapper key={shown.id} content={shown} /> : <ContentLoadingSkeleton />}
    </>
  )
}
