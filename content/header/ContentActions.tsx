import { useRouter } from 'expo-router'

import { useBookmark } from '../../discovery/actions/useBookmark'
import { useModalState } from '../../foundation/modals/useModalState'
import { editPath } from '../../foundation/paths/storyPath'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Button, formatNumber, hint, useMedia, type GetProps } from '../../kit'
import type { PageContent } from '../page/pageContent'
import { VoteButton } from '../vote/VoteButton'

/** The buttons beside the primary one; owners have others than their readers. */
export function ContentActions({ content }: { content: PageContent }) {
  return content.isOwner ? <OwnerActions content={content} /> : <ReaderActions content={content} />
}

function OwnerActions({ content }: { content: PageContent }) {
  const router = useRouter()
  const { setShareContentModalState } = useModalState()
  return (
    <>
      <Action icon="pencil" label="Edit" onPress={() => router.push(editPath(content))} />
      <Action icon="share" label="Share" onPress={() => setShareContentModalState({ content })} />
    </>
  )
}

function ReaderActions({ content }: { content: PageContent }) {
  const { isMobile } = useMedia()
  const { setShareContentModalState } = useModalState()
  const { sendUserEvent } = useEvents()
  const { bookmarkContent } = useBookmark(content)
  const { contentType, isSaved, saveCount } = content

  function share() {
    if (isMobile) {
      sendUserEvent({ eventName: `${contentType}_share_opened`, eventVariation: 'ContentHeader' })
    }
    setShareContentModalState({ content })
  }

  return (
    <>
      <VoteButton
        record={content}
        label={formatNumber(content.voteCount)}
        flex={1}
        {...hint('upvote this content')}
      />
      <Action
        icon="bookmark"
        label={formatNumber(saveCount)}
        isActive={isSaved}
        aria-label={`${isSaved ? 'remove bookmark' : 'bookmark'} ${saveCount}`}
        {...hint('bookmark this content')}
        onPress={bookmarkContent}
      />
      <Action icon="share" label="share" aria-label="share" {...hint('share this content')} onPress={share} />
    </>
  )
}

interface ActionProps extends GetProps<typeof Button> {
  icon: string
  label: string
  isActive?: boolean
}

/** One of several that share a line. */
function Action({ icon, label, isActive = false, ...button }: ActionProps) {
  const color = isActive ? '$primary' : undefined
  return (
    <Button theme="coreA1" flex={1} {...button}>
      <Button.Icon name={icon} color={color} />
      <Button.Text color={color}>{label}</Button.Text>
    </Button>
  )
}
