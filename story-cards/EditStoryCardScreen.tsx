import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { LoginRequiredModal } from '../foundation/access/LoginRequiredModal'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { Column, useWindowDimensions } from '../kit'
import { EditorGate } from '../story-record/EditorGate'
import { useContent } from '../story-record/useContent'
import { EditStoryCardContent } from './editor/EditStoryCardContent'
import type { CardOwner } from './record/storyCard'

/** The editor of one story card, on phones. */
export function EditStoryCardScreen() {
  const {
    contentType = 'adventure',
    shortId,
    storyCardId,
  } = useRouteParams<'contentType' | 'shortId' | 'storyCardId'>()
  const { content, loading, refetch } = useContent({ contentType, shortId })
  const leave = useLeavePage()

  return (
    <EditorGate
      kind={contentType === 'scenario' ? 'scenario' : 'adventure'}
      story={content}
      isLoading={loading}
      reload={refetch}
    >
      {(content) => <LoadedCard content={content} storyCardId={storyCardId} goBack={leave} />}
    </EditorGate>
  )
}

interface LoadedCardProps {
  content: CardOwner
  storyCardId?: string
  goBack: () => void
}

function LoadedCard({ content, storyCardId, goBack }: LoadedCardProps) {
  const { height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const [storyCard] = useState(() => content.storyCards?.find(({ id }) => id === storyCardId) ?? {})
  return (
    <Column flex={1} theme="core1" backgroundColor="$background" paddingTop={top} paddingBottom={bottom}>
      <EditStoryCardContent
        storyCard={storyCard}
        content={content}
        goBack={goBack}
        height={height - top - bottom}
      />
      <LoginRequiredModal />
    </Column>
  )
}
