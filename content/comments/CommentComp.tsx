import { gql } from '@apollo/client'
import { useRouter } from 'expo-router'
import { memo } from 'react'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import type { CommentSearchableFragment } from '../../foundation/graphql/operations'
import { pathSegment } from '../../foundation/paths/pathSegment'
import { useEvents } from '../../foundation/telemetry/useEvents'
import {
  Avatar,
  Button,
  canBeSelected,
  Column,
  FormMessage,
  GrowingTextArea,
  growsFreely,
  hint,
  noMessage,
  Row,
  Text,
  timeSince,
  useAfterCorrection,
} from '../../kit'
import { VoteButton } from '../vote/VoteButton'
import { useCommentEdit } from './commentEdits'
import { CommentMenu } from './CommentMenu'
import type { Comment } from './useComments'
import { useUpdateComment } from './useUpdateComment'

const LONGEST_COMMENT = 2000

interface CommentCompProps {
  comment: Comment
  /** Its place in the list. */
  index: number
  /** How many comments the list shows. */
  commentTotal: number
  content: CommentSearchableFragment
  /** Loads the list anew. */
  refetch: () => void
}

export const CommentComp = memo(function CommentComp({
  comment,
  index,
  commentTotal,
  content,
  refetch,
}: CommentCompProps) {
  const { sendUserEvent } = useEvents()
  const updateComment = useUpdateComment(comment)
  const { edit, changeEdit, endEdit } = useCommentEdit(comment.id)
  const { commentText } = comment
  // No answer may have come although it is saved.
  const isSaved = edit?.text === commentText
  const isFirst = index === 0
  const isLast = index === commentTotal - 1

  function startEditing() {
    // A text that couldn't be saved waits for its author.
    changeEdit(() => ({ isEditing: true, text: edit?.text ?? commentText }))
    sendUserEvent({ eventName: 'comment_card_comment_edited' })
  }

  const cancel = useAfterCorrection(() => {
    sendUserEvent({ eventName: 'comment_card_edit_canceled' })
    endEdit()
  })

  const save = useAfterCorrection(async () => {
    const text = edit?.text ?? commentText
    endEdit()
    if (text === commentText) return
    sendUserEvent({ eventName: 'comment_card_comment_updated' })
    const failure = await updateComment(text)
    if (failure === noMessage) return
    changeEdit((later) => ({ message: failure, text: later.isEditing ? later.text : text }))
  })

  return (
    <Column
      gap="$1.5"
      padding="$2"
      backgroundColor="$core1"
      borderColor="$coreA1"
      borderBottomWidth={isLast ? 0 : 1}
      borderTopLeftRadius={isFirst ? '$2' : 0}
      borderTopRightRadius={isFirst ? '$2' : 0}
      borderBottomLeftRadius={isLast ? '$2' : 0}
      borderBottomRightRadius={isLast ? '$2' : 0}
    >
      <Author comment={comment} />
      <FormMessage message={edit && !isSaved ? edit.message : noMessage} />
      {edit?.isEditing ? (
        <GrowingTextArea
          autoFocus
          minHeight="$8"
          maxLength={LONGEST_COMMENT}
          value={edit.text}
          onChangeText={(text) => changeEdit(() => ({ text }))}
          onSubmitEditing={save}
          placeholder="Edit your comment..."
          aria-label="Comment edit field"
          {...hint('Edit your comment and press "Enter" to post it')}
        />
      ) : (
        <Text {...canBeSelected} {...growsFreely}>
          {commentText}
        </Text>
      )}
      <Row alignItems="center" gap="$1">
        <VoteButton record={comment} label={`${comment.voteCount}`} />
        <Row flex={1} />
        {edit?.isEditing && (
          <>
            <Button circular theme="coreA1" aria-label="Save" onPress={save}>
              <Button.Icon name="checkmark" />
            </Button>
            <Button circular theme="coreA1" aria-label="Cancel" onPress={cancel}>
              <Button.Icon name="close" />
            </Button>
          </>
        )}
        <CommentMenu comment={comment} content={content} refetch={refetch} onEdit={startEditing} />
      </Row>
    </Column>
  )
})

function Author({ comment: { user, createdAt } }: { comment: Comment }) {
  const router = useRouter()
  const { title, thumbImageUrl } = user?.profile ?? {}
  // Whoever has deleted their account leaves what others have answered, and no profile.
  const open = title ? () => router.push(`/profile/${pathSegment(title)}`) : undefined
  return (
    <Row alignItems="center" gap="$1.5">
      <Avatar name={title ?? ''} src={profileAvatar(thumbImageUrl, 'public') ?? ''} onPress={open} />
      <Column flex={1} gap="$1" alignItems="flex-start">
        <Button wrapper theme="coreA0" borderWidth={0} role="link" disabled={!open} onPress={open}>
          <Text large numberOfLines={1}>
            {title || 'Somebody who has left'}
          </Text>
        </Button>
        <Text small color="$coreA8" textTransform="lowercase">
          {timeSince(createdAt)}
        </Text>
      </Column>
    </Row>
  )
}

export const CommentFragments = {
  searchable: gql`
    fragment CommentSearchable on Searchable {
      id
      userId
    }
  `,
  comment: gql`
    fragment CommentComment on Comment {
      id
      reviewStatus
      commentText
      createdAt
      updatedAt
      deletedAt
      contentId
      contentType
      publicId
      voteCount
      userVote
      user {
        id
        isCurrentUser
        profile {
          id
          title
          thumbImageUrl
        }
      }
    }
  `,
}
