import { dropUnsaved } from '../../../foundation/graphql/autosave'
import { catchUp } from '../../../foundation/graphql/reconnection'
import { scriptedService } from '../../../foundation/testing/scriptedService'
import type { Answers } from '../../../foundation/testing/scriptedService'
import { toaster } from '../../../kit'
import { useToastStore } from '../../../kit/toasts/toastStore'
import { GameEngine } from '../../engine'
import { createNetworkClient } from '../state/networkClient'
import { createTellFailure } from '../state/tellFailure'

/**
 * For tests: an engine with its way to the service, as one device has them. Each device takes this file from a registry
 * of its own (`jest.isolateModules`), since all of an app shares its savers and toasts.
 */
export function openDevice(answers: Answers) {
  dropUnsaved()
  toaster.hide()
  const { client, sent } = scriptedService(answers)
  const networkClient = createNetworkClient(client, toaster, createTellFailure(toaster), () => engine)
  const engine = new GameEngine({ networkClient, defaultWorldId: 'thevale00001' })
  return {
    engine,
    sent,
    getSaves: networkClient.getSaves,
    reserve: networkClient.reserve,
    release: networkClient.release,
    /** Somebody comes back to the game. */
    comeBack: networkClient.followGame,
    reconnect: () => catchUp(client),
    toast: () => (useToastStore.getState().isOpen ? useToastStore.getState().current?.title : undefined),
  }
}
