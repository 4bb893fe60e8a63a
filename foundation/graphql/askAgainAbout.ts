import type { ApolloClient, StoreObject } from '@apollo/client'

/** Asks again for every list and page that shows a record: only the service knows what has become of it. */
export const askAgainAbout = (client: ApolloClient, record: StoreObject) =>
  client.refetchQueries({
    updateCache: (cache) =>
      cache.modify({ id: cache.identify(record), fields: (_, { INVALIDATE }) => INVALIDATE }),
  })
