import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { removeRecord } from '../../foundation/graphql/keepChanges'
import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { usePath } from '../../foundation/paths/usePath'
import { useToastController } from '../../kit'

const LEAVE_ADVENTURE: Operation<'UseLeaveAdventure'> = gql`
  mutation UseLeaveAdventure($shortId: String!) {
    leaveMultiplayerAdventure(shortId: $shortId) {
      success
      message
      adventure {
        id
        userJoined
      }
    }
  }
`

interface Leaving {
  id: string
  shortId: string
  contentTitle?: string | null
  /** Runs as soon as the request has left. */
  onLeave?: () => void
}

/** Takes the person out of somebody else's multiplayer game, once they have confirmed. */
export function useLeaveAdventure() {
  const [leaveAdventure] = useServiceChange(LEAVE_ADVENTURE)
  const client = useApolloClient()
  const toast = useToastController()
  const leavePage = useLeavePage()
  const path = usePath()
  const { openDialog } = useModalState()

  async function leave(id: string, shortId: string) {
    const { outcome } = await leaveAdventure(
      { shortId },
      {
        update: (cache, { adventure }) => {
          if (adventure) removeRecord(cache, cache.identify(adventure))
        },
        concerns: [{ __typename: 'Adventure', id }],
        refusal: 'Failed to leave adventure',
        failure: 'Error leaving adventure',
      },
    )
    if (outcome !== 'accepted') return
    toast.show('Successfully left the adventure', { customData: { type: 'success' } })
    client.cache.gc()
  }

  return ({ id, shortId, contentTitle, onLeave }: Leaving) =>
    openDialog({
      title: 'Leave Game?',
      description: `You are about to leave the ${contentTitle ? `${contentTitle} ` : ''}multiplayer game. You can join again by using the invite link.`,
      acceptButtonText: 'Leave',
      onAccept() {
        void leave(id, shortId)
        onLeave?.()
        if (path.includes(shortId)) leavePage()
      },
    })
}
