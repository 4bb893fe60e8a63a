import type { ApolloClient } from '@apollo/client'

/** Asks again for whatever a screen is still missing because its request failed. */
export const askAgain = (client: ApolloClient) =>
  client.refetchQueries({
    include: 'active',
    onQueryUpdated: (query) => query.getCurrentResult().error !== undefined,
  })
