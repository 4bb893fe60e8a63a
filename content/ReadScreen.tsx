import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { AccessibilityInfo } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { LoginRequiredModal } from '../foundation/access/LoginRequiredModal'
import type { Operation } from '../foundation/graphql/operations'
import { BackButton } from '../foundation/navigation/BackButton'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { Box, LoadingFlame, type GetProps } from '../kit'
import { useHeldCard } from '../story-record/useHeldCard'
import { Metadata } from './page/Metadata'
import { StoryTrouble } from './page/StoryTrouble'
import { FooterComponent } from './reader/FooterComponent'
import { ReadImage } from './reader/ReadImage'
import { ReadNavigationBar } from './reader/ReadNavigationBar'
import { separateSections } from './reader/separateSections'
import { StoryPage, type Section } from './reader/StoryPage'
import { usePagePosition } from './reader/usePagePosition'

export const GET_ADVENTURE: Operation<'ReadScreenGetAdventure'> = gql`
  query ReadScreenGetAdventure($shortId: String, $offset: Int, $pageSize: Int) {
    adventure(shortId: $shortId) {
      id
      contentType
      createdAt
      editedAt
      deletedAt
      isOwner
      userJoined
      publicId
      shortId
      playPublicId
      title
      description
      actionCount
      published
      unlisted
      isSaved
      userVote
      nsfw
      user {
        id
        isCurrentUser
        profile {
          title
          thumbImageUrl
        }
      }
      read(offset: $offset, pageSize: $pageSize) {
        actions {
          id
          text
          type
          createdAt
          ...ReadImageAction
        }
        pageInfo {
          hasNextPage
          endCursor
        }
      }
      ...ReadNavigationBarAdventure
    }
  }
  ${ReadImage.fragments.action}
  ${ReadNavigationBar.fragments.adventure}
`

interface ReadScreenProps {
  metadata?: GetProps<typeof Metadata>
}

/** An adventure to read, a page of its steps at a time. */
export function ReadScreen({ metadata }: ReadScreenProps) {
  const { top } = useSafeAreaInsets()
  const { adventure, page, totalPages, shown, loading, hasArrived, error, refetch, turnTo } = usePages()
  // Whoever removes the story leaves the reader, which keeps its look until it is out of sight.
  const isMissing = !loading && !hasArrived && (error !== undefined || shown.sections.length === 0)

  const announcePage = useEffectEvent(() => {
    if (totalPages > 0) AccessibilityInfo.announceForAccessibility(`Page ${page} of ${totalPages}`)
  })
  useEffect(() => announcePage(), [page])

  return (
    <>
      {metadata && <Metadata {...metadata} />}
      <Box flex={1} marginTop={top}>
        {adventure ? (
          <ReadNavigationBar adventure={adventure} />
        ) : (
          // Who waits for a story in vain has to get away, too.
          loading && (
            <Box position="absolute" top={12} left={16} zIndex={1}>
              <BackButton />
            </Box>
          )
        )}
        {isMissing ? (
          <StoryTrouble hasFailed={error !== undefined} reload={refetch} />
        ) : (
          <StoryPage
            // A list would look for the passage it showed among the steps of a longer page.
            key={shown.pageSize}
            page={shown.page}
            sections={shown.sections}
            title={page === 1 || shown.page === 1 ? adventure?.title : undefined}
          />
        )}
        {!hasArrived && loading && (
          <Box position="absolute" bottom={120} alignSelf="center" pointerEvents="none">
            <LoadingFlame />
          </Box>
        )}
        {adventure && (
          <FooterComponent
            currentPage={page}
            totalPages={totalPages}
            onPageChange={(next) => turnTo(next)}
            disabled={loading}
          />
        )}
      </Box>
      <LoginRequiredModal />
    </>
  )
}

interface ShownPage {
  page: number
  pageSize: number
  sections: Section[]
}

function usePages() {
  const { shortId } = useRouteParams<'shortId'>()
  const { page, pageSize, turnTo } = usePagePosition()

  const { data, previousData, loading, error, refetch } = useQuery(GET_ADVENTURE, {
    variables: { shortId, offset: (page - 1) * pageSize, pageSize },
  })
  // What the list that led here knew of the story serves until the story itself has arrived.
  const card = useHeldCard({ contentType: 'adventure', shortId })
  const adventure =
    data?.adventure ??
    previousData?.adventure ??
    (loading && card?.__typename === 'Adventure' ? card : undefined)
  const totalPages = Math.ceil((adventure?.actionCount ?? 0) / pageSize)

  const actions = data?.adventure?.read?.actions
  const sections = useMemo(() => actions && separateSections(actions), [actions])
  const [shown, setShown] = useState<ShownPage>({ page, pageSize, sections: [] })
  // Until a page has arrived, the one before it stays.
  if (sections?.length && sections !== shown.sections) setShown({ page, pageSize, sections })

  const startOver = useEffectEvent(() => {
    turnTo(1)
    // The link reports a failure, and the page shows it.
    refetch({ shortId, offset: 0, pageSize }).catch(() => {})
  })
  useEffect(() => startOver(), [pageSize])

  const hasArrived = Boolean(sections)
  return { adventure, page, totalPages, shown, loading, hasArrived, error, refetch, turnTo }
}
