import type { ApolloCache, ApolloClient } from '@apollo/client'

/** What links remember together while they are renewed with each token. A new person has a new client, and starts afresh. */
export function perClient<Memory>(begin: () => Memory) {
  const memories = new WeakMap<ApolloCache, Memory>()
  return ({ client: { cache } }: { client: Pick<ApolloClient, 'cache'> }) => {
    const memory = memories.get(cache) ?? begin()
    memories.set(cache, memory)
    return memory
  }
}
