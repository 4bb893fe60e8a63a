import type { ApolloClient } from '@apollo/client'
import { AppState } from 'react-native'

import { isTimeUp } from './keepTimeLimit'
import { isLostRequest } from './lostRequests'
import { untilReachable } from './reconnection'

/** How often somebody has turned to another app, which ends what a phone is asking. */
let absences = 0
AppState.addEventListener('change', (state) => {
  if (state === 'background') absences++
})

/**
 * Asks for work that may be done twice, but costs too much to be repeated at will, such as the AI's. When the answer is
 * lost, it asks a second time, and once more for each absence, as soon as the service can be reached. What took too long
 * would do so again.
 */
export async function askSparingly<Answer>(client: ApolloClient, ask: () => Promise<Answer>) {
  const before = absences
  for (let times = 1; ; times++) {
    try {
      return await ask()
    } catch (error) {
      const isSpent = times >= 2 + absences - before
      if (isSpent || !isLostRequest(error) || isTimeUp(error)) throw error
      await untilReachable(client)
    }
  }
}
