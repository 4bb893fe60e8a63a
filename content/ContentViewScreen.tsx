import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useContent } from './loader/useContent'
import { useHeldCard } from './loader/useHeldCard'
import { ContentLoadingSkeleton } from './page/ContentLoadingSkeleton'
import { ContentViewWrapper } from './page/ContentViewWrapper'
import { Metadata } from './page/Metadata'

/** The page of one scenario or adventure. */
export function ContentViewScreen({ metadata }: { metadata?: Record<string, unknown> }) {
  const { contentType = '', shortId } = useRouteParams<'contentType' | 'shortId'>()
  const { content } = useContent({ contentType, shortId })
  const card = useHeldCard({ contentType, shortId })
  const shown = content === undefined ? card : content

  return (
    <>
      {metadata && <Metadata {...metadata} />}
      {shown ? <ContentViewWrapper key={shown.id} content={shown} /> : <ContentLoadingSkeleton />}
    </>
  )
}
