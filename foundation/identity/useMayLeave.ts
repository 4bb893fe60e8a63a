import { useApolloClient } from '@apollo/client/react'

import { toaster } from '../../kit'
import { askInDialog } from '../modals/askInDialog'
import { saveAll } from '../saving/autosave'
import { tellSaving } from '../saving/tellSaving'
import { unlessLeft } from './unlessLeft'

let isSaving = false

/**
 * For whoever wants to sign out, or to take another step after which the app begins anew: sends what isn't saved, and asks
 * about what doesn't arrive. Says whether they take it.
 */
export function useMayLeave(step = 'Sign out') {
  const client = useApolloClient()

  return async function mayLeave() {
    // Pressed again meanwhile.
    if (isSaving) return false
    isSaving = true
    const isSaved = await unlessLeft(
      tellSaving(saveAll(client)).finally(() => {
        isSaving = false
      }),
    )
    // What was told of it is for nobody else.
    toaster.hide()
    if (isSaved) return true
    const isSure = await askInDialog({
      title: step,
      description: `Your latest changes aren't saved yet. ${step} all the same?`,
      acceptButtonText: step,
      dangerous: true,
    })
    return isSure === true
  }
}
