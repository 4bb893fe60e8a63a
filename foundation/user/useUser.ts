import { createContext, useContext } from 'react'

import type { UserContextGetUserQuery } from '../graphql/operations'

export type User = NonNullable<UserContextGetUserQuery['user']>

export interface UserContext {
  user?: User
  refetch: () => void
  startPolling: (interval: number) => void
  stopPolling: () => void
  loading: boolean
  /** The release channel is one that only we use. */
  isProtectedEnvironment: boolean
}

export const UserContext = createContext<UserContext>({
  refetch: () => {},
  startPolling: () => {},
  stopPolling: () => {},
  loading: true,
  isProtectedEnvironment: false,
})

export const useUser = () => useContext(UserContext)
