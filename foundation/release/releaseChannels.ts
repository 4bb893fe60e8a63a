import { Platform } from 'react-native'

import { config } from '../config/config'

export const releaseChannels = ['production', 'beta', 'alpha', 'internal', 'dev'] as const

export type ReleaseChannel = (typeof releaseChannels)[number]

/** The development machine as the Android emulator sees it. */
const EMULATOR_HOST = '10.0.2.2:8001'

const hosts = new Map<unknown, string>([
  ['beta', config.GRAPHQL_HOST_BETA],
  ['alpha', config.GRAPHQL_HOST_ALPHA],
  ['internal', config.GRAPHQL_HOST_INTERNAL],
  ['dev', Platform.OS === 'android' ? EMULATOR_HOST : config.GRAPHQL_HOST_DEVELOPMENT],
])

export const graphqlHostOf = (channel: unknown) => hosts.get(channel) ?? config.GRAPHQL_HOST_PRODUCTION

export const isReleaseChannel = (value: unknown): value is ReleaseChannel =>
  releaseChannels.some((channel) => channel === value)
