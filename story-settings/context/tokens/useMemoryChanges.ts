import { gql } from '@apollo/client'

import type { Operation } from '../../../foundation/graphql/operations'
import { useServiceChange } from '../../../foundation/graphql/useServiceChange'
import { remember } from '../../../foundation/store/deviceStore'
import { useEvents } from '../../../foundation/telemetry/useEvents'
import { useToastController } from '../../../kit'
import { gameplayState } from '../../../play-host/gameplay/gameplayState'
import { useGameplayState } from '../../../play-host/gameplay/useGameplayState'
import type { ActionId, ContextMemory } from '../../../play-host/gameplay/contextRecord'

const EDIT_MEMORY: Operation<'EditMemory'> = gql`
  mutation EditMemory($input: EditMemoryInput!) {
    editMemory(input: $input) {
      success
      message
    }
  }
`

const DELETE_MEMORY: Operation<'DeleteMemory'> = gql`
  mutation DeleteMemory($input: DeleteMemoryInput!) {
    deleteMemory(input: $input) {
      success
      message
    }
  }
`

/** Changes a memory of the played adventure. Each answers whether that was done. */
export function useMemoryChanges(actionId: ActionId = '') {
  const toast = useToastController()
  const { sendUserEvent } = useEvents()
  const adventureId = useGameplayState().adventure?.shortId ?? ''
  const memory = { adventureId, actionId: `${actionId}` }
  const [edit, isSaving] = useServiceChange(EDIT_MEMORY, `${actionId}`)
  const [remove, isDeleting] = useServiceChange(DELETE_MEMORY, `${actionId}`)

  const tellsOfAction = ({ actionIds }: ContextMemory) => actionIds?.includes(actionId) === true
  const told = (failure: string) => ({
    failure: () => failure,
    tell: (text: string) => toast.show(text, { customData: { type: 'error' } }),
  })

  async function editMemory(text: string) {
    const { outcome } = await edit({ input: { ...memory, text } }, told('Error saving memory'))
    if (outcome === 'lost') askAnew()
    if (outcome !== 'accepted') return false
    const isKept = changeMemories((memories) =>
      memories.map((one) => (tellsOfAction(one) ? { ...one, text } : one)),
    )
    if (isKept) {
      toast.show('Memory saved', { customData: { type: 'success' } })
      sendUserEvent({ eventName: 'memory_updated' })
    }
    return true
  }

  async function deleteMemory() {
    const { outcome } = await remove({ input: memory }, told('Error removing memory'))
    if (outcome === 'lost') askAnew()
    if (outcome !== 'accepted') return false
    const isKept = changeMemories((memories) => memories.filter((one) => !tellsOfAction(one)))
    if (isKept) {
      toast.show('Memory removed', { customData: { type: 'success' } })
      sendUserEvent({ eventName: 'memory_deleted' })
    }
    return true
  }

  return { editMemory, deleteMemory, isSaving, isDeleting }
}

/** With a new record, the list of memories asks the service what it has. */
const askAnew = () => changeMemories((memories) => memories)

/** Changes what the app and the device know of the latest action; false if they know of no memories. */
export function changeMemories(change: (memories: ContextMemory[]) => ContextMemory[]) {
  const record = gameplayState.getState().viewContextTokens
  if (!record?.memories) return false
  const memories = change(record.memories)
  const deleted = record.memories.length - memories.length
  const numMemoriesStored = Math.max(0, (record.numMemoriesStored ?? 0) - deleted)
  const viewContextTokens = { ...record, memories, numMemoriesStored }
  gameplayState.setState({ viewContextTokens })
  void remember('lastAction', viewContextTokens)
  return true
}
