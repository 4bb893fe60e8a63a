import { gql } from '@apollo/client'
import { useState } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import { once } from '../../foundation/graphql/once'
import type { CommentInputSearchableFragment, Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import {
  Avatar,
  BusyButton,
  Column,
  FormMessage,
  GrowingTextArea,
  hint,
  noMessage,
  Row,
  useAfterCorrection,
} from '../../kit'
import { useLoadedComments, type Comment } from './useComments'

const SHORTEST_COMMENT = 3

/** What was sent and got no answer, and how many comments like it one had already written. */
const nothingSent = { text: '', countBefore: Infinity }

const CREATE_COMMENT: Operation<'CommentInputCreateComment'> = gql`
  mutation CommentInputCreateComment($input: CommentInput) {
    createComment(input: $input) {
      success
      message
      content {
        id
        commentCount
      }
    }
  }
`

export type BlockedComment = Pick<Comment, 'commentText'>

interface CommentInputProps {
  content: CommentInputSearchableFragment
  /** What moderation kept back last. Its text returns, to be softened. */
  blocked?: BlockedComment
}

/** Writes a comment on a story. It joins the list once moderation has let it pass. */
export function CommentInput({ content, blocked }: CommentInputProps) {
  const { user } = useUser()
  const { requireVerify } = useAccess()
  const { sendUserEvent } = useEvents()
  const [text, setText] = useState('')
  const [isFocused, setIsFocused] = useState(false)
  const [message, setMessage] = useState(noMessage)
  const { publicId, contentType } = content
  const [createComment, isSending] = useServiceChange(CREATE_COMMENT, publicId)
  const canSend = !isSending && text.length >= SHORTEST_COMMENT

  const comments = useLoadedComments(publicId, contentType)
  const countOwn = (text: string) =>
    comments.filter(({ commentText, user }) => user?.isCurrentUser && commentText === text).length
  const [sent, setSent] = useState(nothingSent)
  // The answer may be lost on its way while the comment itself arrives.
  if (!isSending && countOwn(sent.text) > sent.countBefore) {
    setSent(nothingSent)
    setMessage(noMessage)
    if (text === sent.text) setText('')
  }

  // Moderation may tell before the answer comes, which empties the field, after it, or in its place.
  const [seenBlocked, setSeenBlocked] = useState<BlockedComment>()
  if (blocked && blocked !== seenBlocked && (text === '' || message !== noMessage)) {
    setSeenBlocked(blocked)
    setMessage(noMessage)
    setText(text || blocked.commentText)
  }

  function type(next: string) {
    setSeenBlocked(blocked)
    setText(next)
  }

  const send = useAfterCorrection(async () => {
    if (!canSend || !requireVerify()) return
    setSeenBlocked(blocked)
    setMessage(noMessage)
    const sending = { text, countBefore: countOwn(text) }
    sendUserEvent({ eventName: 'comment_submitted', eventVariation: contentType })
    const { outcome } = await createComment(once({ input: { publicId, contentType, commentText: text } }), {
      failure: (reason) => reason || 'Your comment could not be posted.',
      concerns: [content],
      tell: (text, kind) => setMessage([text, kind]),
    })
    if (outcome === 'accepted') setText((current) => (current === text ? '' : current))
    setSent(outcome === 'lost' ? sending : nothingSent)
  })

  return (
    <Column
      gap="$1"
      padding="$1"
      borderRadius="$2"
      borderWidth={1}
      borderColor={isFocused ? '$primary' : '$coreA1'}
      backgroundColor="$core1"
    >
      <Row gap="$1" alignItems="flex-start">
        <Avatar src={profileAvatar(user?.profile?.thumbImageUrl, 'public') ?? ''} />
        <GrowingTextArea
          flex={1}
          minHeight="$6"
          borderWidth={0}
          value={text}
          onChangeText={type}
          placeholder="Write a comment..."
          aria-label="Comment input field"
          {...hint('Type your comment and press "Send" to post it')}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
        />
      </Row>
      <FormMessage message={message} />
      <BusyButton
        label="Send"
        icon="send"
        alignSelf="flex-end"
        theme={canSend ? 'primary' : 'core2'}
        isBusy={isSending}
        disabled={!canSend}
        onPress={send}
      />
    </Column>
  )
}

CommentInput.fragments = {
  searchable: gql`
    fragment CommentInputSearchable on Searchable {
      id
      publicId
      contentType
    }
  `,
}
