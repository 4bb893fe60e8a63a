import { catchUp } from '../../../foundation/graphql/reconnection'
import { endSavers } from '../../../foundation/saving/autosave'
import { clearOutbox } from '../../../foundation/saving/outbox'
import { scriptedService } from '../../../foundation/testing/scriptedService'
import type { Answers } from '../../../foundation/testing/scriptedService'
import { appTurns } from '../../../foundation/testing/weather/appState'
import { toaster } from '../../../kit'
import { useToastStore } from '../../../kit/toasts/toastStore'
import { GameEngine } from '../../engine'
import { createNetworkClient } from '../state/networkClient'
import { createTellFailure } from '../state/tellFailure'

/**
 * For tests: an engine with its way to the service, as one device has them. Each device takes this file from a registry
 * of its own (`jest.isolateModules`), since all of an app shares its savers and toasts. One that `isUsed` has what the
 * app's last run left there.
 */
export function openDevice(answers: Answers, isUsed = false) {
  endSavers()
  if (!isUsed) clearOutbox()
  toaster.hide()
  const { client, sent } = scriptedService(answers)
  const networkClient = createNetworkClient(client, toaster, createTellFailure(toaster), () => engine)
  const engine = new GameEngine({ networkClient, defaultWorldId: 'thevale00001' })
  networkClient.begin()
  return {
    engine,
    sent,
    getSaves: networkClient.getSaves,
    reserve: networkClient.reserve,
    release: networkClient.release,
    /** Somebody comes back to the game. */
    comeBack: networkClient.followGame,
    reconnect: () => catchUp(client),
    /** The device ends the app while another one is in front. */
    end() {
      appTurns('background')
      endSavers()
      networkClient.end()
      appTurns('active')
    },
    toast: () => (useToastStore.getState().isOpen ? useToastStore.getState().current?.title : undefined),
  }
}
