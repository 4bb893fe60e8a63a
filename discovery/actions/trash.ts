import { gql } from '@apollo/client'
import type { ApolloCache, Reference } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import { removeRecord } from '../../foundation/graphql/keepChanges'
import type { Fragment } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { useEvents } from '../../foundation/telemetry/useEvents'
import type { CardContent } from '../card/CardSearchable'
import { askForListsAgain, isListOf } from '../search/askForListsAgain'
import { trashSteps } from './trashMutations'

const removeFromLists = (content: CardContent, isForGood: boolean) => (cache: ApolloCache) => {
  const id = cache.identify(content)
  // What is on its way may be the list of the trash.
  if (isForGood) removeRecord(cache, id)
  else cache.evict({ id })
}

const isTrash = (input: string) => input.includes('"deletedOnly":true')

/** The cache's names of all that the trash page has shown and that is still in the trash. */
export function shownTrash(cache: ApolloCache) {
  const ids = new Set<string>()
  cache.modify<Record<string, readonly Reference[]>>({
    fields: (held, { storeFieldName, readField }) => {
      const stories = isTrash(storeFieldName) ? held : []
      for (const story of stories) if (readField('deletedAt', story)) ids.add(story.__ref)
      return held
    },
  })
  return [...ids]
}

const KEPT: Fragment<'TrashKept'> = gql`
  fragment TrashKept on Searchable {
    deletedAt
  }
`

/** Where a story is, as far as the app knows. */
function placeOf(cache: ApolloCache, content: CardContent) {
  const held = cache.readFragment({ fragment: KEPT, from: content })
  if (!held) return 'nowhere'
  return held.deletedAt ? 'in the trash' : 'among the stories'
}

const placeAfter = { delete: 'in the trash', destroy: 'nowhere', restore: 'among the stories' }

function useTrashStep(step: keyof typeof trashSteps) {
  const [changeAdventure] = useServiceChange(trashSteps[step].Adventure.mutation)
  const [changeScenario] = useServiceChange(trashSteps[step].Scenario.mutation)
  const { sendUserEvent } = useEvents()
  const client = useApolloClient()

  return {
    sendStepEvent: ({ __typename }: CardContent) =>
      sendUserEvent({ eventName: trashSteps[step][__typename].event }),

    /** Answers whether it is done, which may turn out only later. */
    async take(content: CardContent, deletedAt: string | null) {
      const { __typename, shortId } = content
      const { refusal, failure } = trashSteps[step][__typename]
      const change = __typename === 'Adventure' ? changeAdventure : changeScenario
      const field = `${step}${__typename}`
      const record = { ...content, deletedAt }
      const expected = {
        [field]: {
          __typename: `${field[0].toUpperCase()}${field.slice(1)}Response`,
          success: true,
          message: '',
          // The mutation takes the one that it selects.
          adventure: record,
          scenario: record,
        },
      }
      const update = step === 'restore' ? undefined : removeFromLists(content, step === 'destroy')
      const { outcome, settled } = await change({ shortId }, { expected, update, refusal, failure })
      if (outcome !== 'accepted') {
        await settled
        if (placeOf(client.cache, content) !== placeAfter[step]) return false
        update?.(client.cache)
      }
      // Not before the service agrees: what is collected doesn't come back with a refused removal.
      client.cache.gc()
      return true
    },
  }
}

interface Deletion {
  content: CardContent
  /** Runs before the request leaves. */
  onDelete?: () => void | Promise<void>
}

/** Moves a story to its owner's trash, once they have confirmed. */
export function useDeleteContent() {
  const { take, sendStepEvent } = useTrashStep('delete')
  const { cache } = useApolloClient()
  const { openDialog } = useModalState()

  return ({ content, onDelete }: Deletion) =>
    openDialog({
      title: 'Trash?',
      description: `This ${content.__typename.toLowerCase()} will be placed in the trash.`,
      acceptButtonText: 'Delete',
      async onAccept() {
        await onDelete?.()
        if (!(await take(content, new Date().toISOString()))) return
        sendStepEvent(content)
        askForListsAgain(cache, isTrash)
      },
    })
}

interface Destruction {
  content: CardContent
  /** Runs as soon as the request has left. */
  onDestroy?: () => void
}

/** Deletes a story for good, once its owner has confirmed. */
export function useDestroyContent() {
  const { take, sendStepEvent } = useTrashStep('destroy')
  const { openDialog } = useModalState()

  return ({ content, onDestroy }: Destruction) =>
    openDialog({
      title: 'Permanently Delete?',
      description: `This ${content.__typename.toLowerCase()} will be permanently deleted.`,
      acceptButtonText: 'Confirm',
      onAccept() {
        void take(content, null)
        sendStepEvent(content)
        onDestroy?.()
      },
    })
}

interface Restoration {
  content: CardContent
  /** Runs once the story is back. */
  onRestore?: () => void
}

/** Takes a story out of the trash. */
export function useRestoreContent() {
  const { take, sendStepEvent } = useTrashStep('restore')
  const { cache } = useApolloClient()

  return async ({ content, onRestore }: Restoration) => {
    if (!(await take(content, null))) return
    sendStepEvent(content)
    const isOwn = isListOf(content.user?.profile?.title)
    askForListsAgain(cache, (input) => isOwn(input) && !isTrash(input))
    onRestore?.()
  }
}
