import type { ApolloClient } from '@apollo/client'

import { saveAll } from '../../foundation/saving/autosave'

/**
 * Goes before whatever has the service take a story as it is there: the story may just have been edited. No game of Valorn is
 * waited for, which may take minutes.
 */
export const saveStories = (client: ApolloClient) =>
  saveAll(client, { triesRefused: false, isMeant: (key) => !key.startsWith('valorn ') })
