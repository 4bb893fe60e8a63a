import { createContext, useContext } from 'react'

import type { UserContextGetUserQuery } from '../graphql/operations'

export type User = NonNullable<UserContextGetUserQuery['user']>

export interface UserContextValue {
  user?: User
  /** Asks the service again. */
  refetch: () => Promise<unknown>
  startPolling: (interval: number) => void
  stopPolling: () => void
  loading: boolean
  /** The release channel is one that only we use. */
  isProtectedEnvironment: boolean
}

export const UserContext = createContext<UserContextValue>({
  refetch: async () => {},
  startPolling: () => {},
  stopPolling: () => {},
  loading: true,
  isProtectedEnvironment: false,
})

export const useUser = () => useContext(UserContext)
