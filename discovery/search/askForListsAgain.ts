import type { ApolloCache } from '@apollo/client'

import { searchCaches } from './searchCaches'

/**
 * Forgets the lists that a story has just come to belong to, by what they searched for: where it stands among the
 * others, only the service knows.
 */
export function askForListsAgain(cache: ApolloCache, isAffected: (input: string) => boolean) {
  for (const { key } of searchCaches) {
    cache.modify({
      fields: { [key]: (held, { storeFieldName, DELETE }) => (isAffected(storeFieldName) ? DELETE : held) },
    })
  }
}

/** Tells the lists of one person's stories from the others. */
export const isListOf = (username?: string | null) => (input: string) =>
  input.includes(`"username":${JSON.stringify(username)}`)
