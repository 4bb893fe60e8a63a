import type { ApolloClient, ApolloLink } from '@apollo/client'

/** What links remember together while they are renewed with each token. A new person has a new client, and starts afresh. */
export function perClient<Memory>(begin: () => Memory) {
  const memories = new WeakMap<ApolloClient, Memory>()
  return ({ client }: ApolloLink.Operation) => {
    const memory = memories.get(client) ?? begin()
    memories.set(client, memory)
    return memory
  }
}
