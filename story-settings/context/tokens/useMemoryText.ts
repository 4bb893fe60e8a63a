import { useState } from 'react'
import { create } from 'zustand'

import { askInDialog } from '../../../foundation/modals/askInDialog'
import { useAfterCorrection } from '../../../kit'
import type { ActionId } from '../../../play-host/gameplay/contextRecord'
import type { SetTokenViewerState, TokenViewerState } from './tokenViewerState'
import { useMemoryChanges } from './useMemoryChanges'

/** What somebody wrote into memories and the service didn't take. The viewer may close before it answers. */
const useRefusedTexts = create<Partial<Record<ActionId, string>>>(() => ({}))

/** The text that the token viewer shows. That of a memory can be edited. */
export function useMemoryText(state: TokenViewerState, setState: SetTokenViewerState) {
  const { data, actionId = '' } = state
  const savedText = data.text ?? ''
  const { editMemory, deleteMemory, isSaving, isDeleting } = useMemoryChanges(actionId)
  // Where the answer was lost, it may be saved after all.
  const refusedText = useRefusedTexts(({ [actionId]: text }) => (text === savedText ? undefined : text))
  const [typedText, setText] = useState<string>()
  const text = typedText ?? refusedText ?? savedText
  /** Until somebody decides, what was refused is open for another try. */
  const [isEditing = refusedText !== undefined, setEditing] = useState<boolean>()

  const keepRefused = (refused?: string) => useRefusedTexts.setState({ [actionId]: refused })

  const cancel = useAfterCorrection(() => {
    keepRefused()
    setText(undefined)
    setEditing(false)
  })

  const save = useAfterCorrection(async () => {
    keepRefused()
    setText(text)
    setEditing(undefined)
    if (!(await editMemory(text))) return keepRefused(text)
    setState((current) =>
      current?.actionId === actionId ? { ...current, data: { ...current.data, text } } : current,
    )
  })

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
    isMemory: state.actionId !== undefined,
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
