import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { shownTrash } from '../../discovery/actions/trash'
import { removeRecord } from '../../foundation/graphql/keepChanges'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useToastController } from '../../kit'

const EMPTY_TRASH: Operation<'EmptyTrash'> = gql`
  mutation EmptyTrash {
    emptyTrash {
      success
      message
      adventureIds
      scenarioIds
    }
  }
`

/** Deletes all that is in the user's trash for good, once they have confirmed. */
export function useEmptyTrash() {
  const { cache } = useApolloClient()
  const toast = useToastController()
  const { openDialog } = useModalState()
  const { sendUserEvent } = useEvents()
  const [emptyTrash] = useServiceChange(EMPTY_TRASH)

  async function empty(onEmpty?: () => void) {
    const failure = (reason: string) => `Failed to empty trash. ${reason}`
    const shown = shownTrash(cache)
    const { outcome, answer } = await emptyTrash({}, { failure, concerns: ['searchNoCache'] })
    const gone = [
      ...(answer?.adventureIds ?? []).map((id) => `Adventure:${id}`),
      ...(answer?.scenarioIds ?? []).map((id) => `Scenario:${id}`),
      // Where the first answer was lost, the second names none.
      ...(outcome === 'accepted' ? shown : []),
    ]
    for (const id of gone) removeRecord(cache, id)
    cache.gc()
    if (outcome !== 'accepted') return
    toast.show('Successfully emptied trash')
    onEmpty?.()
    sendUserEvent({ eventName: 'trash_emptied' })
  }

  return ({ onEmpty }: { onEmpty?: () => void } = {}) =>
    openDialog({
      title: 'Empty the Trash',
      description: 'Everything, including filtered content, in the trash will be permanently deleted',
      icon: 'triangle_warn',
      acceptButtonText: 'Delete',
      dangerous: true,
      onAccept: () => void empty(onEmpty),
    })
}
