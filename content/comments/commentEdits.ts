import { createContext, useContext } from 'react'
import { createStore, useStore } from 'zustand'

import { noMessage, type Message } from '../../kit'

/** A change to a comment that is being written, or that has failed. */
interface CommentEdit {
  isEditing: boolean
  text: string
  message: Message
}

const noEdit: CommentEdit = { isEditing: false, text: '', message: noMessage }

/**
 * The edits on one page, by the comment's id. The list reuses its rows, so a row that kept an edit itself would
 * lose it, or hand it to the next comment.
 */
export const createCommentEdits = () => createStore<Record<string, CommentEdit | undefined>>(() => ({}))

export const CommentEdits = createContext(createCommentEdits())

/** The edit of one comment, the way to change it and, once it is over, to forget it. */
export function useCommentEdit(id: string) {
  const edits = useContext(CommentEdits)
  const edit = useStore(edits, (all) => all[id])

  const changeEdit = (change: (current: CommentEdit) => Partial<CommentEdit>) =>
    edits.setState(({ [id]: current = noEdit }) => ({ [id]: { ...current, ...change(current) } }))
  const endEdit = () => edits.setState({ [id]: undefined })

  return { edit, changeEdit, endEdit }
}
