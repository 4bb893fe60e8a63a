import { useState } from 'react'

import { askInDialog } from '../../../foundation/modals/askInDialog'
import type { SetTokenViewerState, TokenViewerState } from './tokenViewerState'
import { useMemoryChanges } from './useMemoryChanges'

/** The text that the token viewer shows. That of a memory can be edited. */
export function useMemoryText(state: TokenViewerState, setState: SetTokenViewerState) {
  const { data, actionId } = state
  const { editMemory, deleteMemory, isSaving, isDeleting } = useMemoryChanges(actionId)
  const [savedText, setSavedText] = useState(data.text ?? '')
  const [text, setText] = useState(savedText)
  const [isEditing, setEditing] = useState(false)

  function cancel() {
    setText(savedText)
    setEditing(false)
  }

  async function save() {
    setEditing(false)
    if (await editMemory(text)) setSavedText(text)
    else setEditing(true)
  }

  async function remove() {
    const isSure = await askInDialog({
      title: 'Delete Memory?',
      description: 'This memory will be permanently deleted.',
      acceptButtonText: 'Confirm',
      modal: true,
    })
    // Another piece may be open by then.
    if (isSure && (await deleteMemory())) setState((current) => (current === state ? null : current))
  }

  return {
    text,
    setText,
    isMemory: actionId !== undefined,
    isEditing,
    setEditing,
    isSaving,
    isDeleting,
    cancel,
    save,
    remove,
  }
}

export type MemoryText = ReturnType<typeof useMemoryText>
