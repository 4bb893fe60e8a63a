import { createContext, useContext } from 'react'
import type { ReactNode } from 'react'

import { config } from '../config/config'
import type { ReleaseChannel } from './releaseChannels'

export interface ReleaseContext {
  /** Host name and port, without scheme. */
  graphqlHost: string
  releaseChannel: ReleaseChannel
  receivedBytes: number
  totalBytes: number
  statusMessage: string
  updateVersion?: string
  /** A switch of the channel or an update check is running. */
  loading: boolean
  selectDeployment: (channel: ReleaseChannel) => Promise<void>
  checkForNativeUpdate: (channel: ReleaseChannel) => Promise<void>
}

const Context = createContext<ReleaseContext>({
  graphqlHost: config.GRAPHQL_HOST_PRODUCTION,
  releaseChannel: 'production',
  receivedBytes: 0,
  totalBytes: 0,
  statusMessage: '',
  loading: false,
  selectDeployment: async () => {},
  checkForNativeUpdate: async () => {},
})

export const useReleaseContext = () => useContext(Context)

export function ReleaseContextProvider({ children }: { children: ReactNode }) {
  return children
}
