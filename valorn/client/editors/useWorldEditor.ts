/*
 * Connects the store that holds the edits of one world with the engine, the service and the
 * person. While open, it loads the world and feeds each change the engine reports for it into the
 * store, which merges it with the edits. Saving reads pending text, checks the result, sends it
 * and takes the answer back in the same way. After such a merge the opener gets the stored world,
 * and closing gives it none.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'zustand'

import { askInDialog } from '../../../foundation/modals/askInDialog'
import { useNotePage } from '../../../foundation/paths/useNotePage'
import { useEvent, useToastController } from '../../../kit'
import { isValidWorldConfig } from '../../engine'
import type { ValornWorldConfig, WorldState } from '../../engine'
import { useValornState } from '../state/ValornState'
import { withEmbeddingIds } from './worldEdit'
import { createWorldEditor, unsavedParts } from './worldEditor'

export interface Opening {
  /** False while the editor leaves. */
  isOpen: boolean
  valornWorld: ValornWorldConfig
  setValornWorld: (world?: ValornWorldConfig) => void
  onClose?: () => void
}

/** Edits a world that the engine loads, saves it there, and asks before edits are lost. */
export function useWorldEditor({ isOpen, valornWorld, setValornWorld, onClose }: Opening) {
  const { gameEngine, updateWorld } = useValornState()
  const toast = useToastController()
  const notePage = useNotePage()
  // Made once: a later valornWorld, such as the one handed over after a save, must not replace the
  // store, or the edits in it would be gone.
  const [editor] = useState(() => createWorldEditor(valornWorld))
  const edit = useStore(editor.store)
  const [isSaving, setIsSaving] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)

  /** The opener's record of the world follows. After the end it would open the editor again. */
  const handOver = useEvent(() => {
    if (isOpen) setValornWorld(editor.store.getState().stored)
  })

  const take = useEffectEvent((world: WorldState) => {
    if (world.worldShortId !== valornWorld.shortId) return
    editor.take(world)
    handOver()
  })

  const load = useEvent(async () => {
    setHasFailed(false)
    // The person is told why, and can go on with the world as it was listed.
    await gameEngine.initializeWorld(valornWorld.shortId, notePage()).catch(() => setHasFailed(true))
  })

  useEffect(() => {
    if (!isOpen) return
    // Listening starts before the load, so that nothing the load reports is missed.
    gameEngine.on('worldUpdating', setIsSaving)
    gameEngine.on('worldChanged', take)
    void load()
    return () => {
      gameEngine.off('worldUpdating', setIsSaving)
      gameEngine.off('worldChanged', take)
    }
  }, [isOpen, gameEngine, load])

  const showError = (message: string) => toast.show(message, { customData: { type: 'error' } })

  async function save() {
    // Text typed within the last pause is still unread; without this, the save would go out
    // without it and miss its problems.
    editor.flush()
    const { working, title, stored, wholeProblem } = editor.store.getState()
    if (wholeProblem) return showError(wholeProblem)
    let worldConfig
    try {
      worldConfig = withEmbeddingIds(working)
    } catch (error) {
      return showError((error as Error).message)
    }
    const { errors } = isValidWorldConfig(worldConfig)
    if (errors.length > 0) {
      const message = `${errors.length} errors found in JSON:\n\n${errors.join('\n\n')}`
      console.warn(message)
      return showError(message)
    }

    // Must come before the request and with no await since the state was read: it marks exactly
    // what is sent as settled, so whatever is typed during the request counts as a newer edit and
    // survives the merge.
    const takeBack = editor.send()
    setIsSaving(true)
    try {
      editor.take(await updateWorld({ shortId: stored.shortId, title, worldConfig }))
      handOver()
      toast.show('World updated successfully', { customData: { type: 'success' } })
    } catch {
      // The person has been told.
      takeBack()
    } finally {
      setIsSaving(false)
    }
  }

  async function requestClose() {
    editor.flush()
    const unsaved = unsavedParts(editor.store.getState())
    if (unsaved.length > 0) {
      const isWanted = await askInDialog({
        title: 'Unsaved changes',
        description: `You have unsaved changes in the following tabs: ${unsaved.join(', ')}. Would you like to save them?`,
        acceptButtonText: 'Save',
        cancelButtonText: 'Discard',
      })
      // Saving ends here with the editor still open. An undefined answer is no choice and changes
      // nothing; only false, for discarding, goes on to close.
      if (isWanted) return save()
      if (isWanted === undefined) return
    }
    setValornWorld()
    onClose?.()
  }

  return { editor, edit, isSaving, hasFailed, load, save, requestClose }
}
