import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import * as device from 'expo-device'
import { useCallback } from 'react'

import type { EventInput, EventStreamInput, Operation } from '../graphql/operations'
import { platform } from '../platform/platform'
import { useUser } from '../user/useUser'
import { crashReporter } from './crashReporter'

export interface UserEvent {
  /** Area, object and what happened: "play_menu_continue_pressed". */
  eventName: string
  /** Where it started or what kind it was about: "profile_menu", "adventure". */
  eventVariation?: string
  metadata?: Record<string, unknown>
}

const SEND_EVENT: Operation<'EventHookSendEventNative'> = gql`
  mutation EventHookSendEventNative($input: EventStreamInput) {
    sendEvent(input: $input) {
      success
    }
  }
`

const SEND_EXPERIMENT_EVENT: Operation<'EventHookSendExperimentEventNative'> = gql`
  mutation EventHookSendExperimentEventNative($input: EventInput) {
    sendExperimentEvent(input: $input) {
      success
    }
  }
`

/** What never changes on a device, but for its name, which is often its owner's. */
const deviceInformation = {
  deviceType: device.deviceType,
  isDevice: device.isDevice,
  brand: device.brand,
  manufacturer: device.manufacturer,
  modelId: device.modelId,
  modelName: device.modelName,
  designName: device.designName,
  productName: device.productName,
  deviceYearClass: device.deviceYearClass,
  totalMemory: device.totalMemory,
  supportedCpuArchitectures: device.supportedCpuArchitectures,
  osName: device.osName,
  osVersion: device.osVersion,
  osBuildId: device.osBuildId,
  platformApiLevel: device.platformApiLevel,
}

const eventInput = (eventType: 'user' | 'system', { metadata, ...event }: UserEvent) => ({
  eventType,
  ...event,
  metadata: { platform, Device: deviceInformation, ...metadata },
})

/** Nobody waits for an event, and the GraphQL link has reported its failure. */
const ignoreFailure = () => {}

/** Reports what people do and what happens by itself. The functions never throw and stay the same. */
export function useEvents() {
  const client = useApolloClient()
  const userId = useUser().user?.id

  // Not through `useMutation`, which would render the sender again for each event.
  const send = useCallback(
    (input: EventStreamInput) => {
      client
        .mutate({ mutation: SEND_EVENT, variables: { input }, fetchPolicy: 'no-cache' })
        .catch(ignoreFailure)
    },
    [client],
  )

  const sendUserEvent = useCallback(
    (event: UserEvent) => {
      const { eventName, eventVariation, metadata } = event
      send(eventInput('user', event))
      if (userId) crashReporter.setUserId(userId)
      const detail = eventVariation ?? (metadata ? JSON.stringify(metadata) : '')
      crashReporter.log(`User event: ${eventName} - ${detail}`)
    },
    [send, userId],
  )

  const sendSystemEvent = useCallback((event: UserEvent) => send(eventInput('system', event)), [send])

  const sendExperimentEvent = useCallback(
    (input: EventInput) => {
      client
        .mutate({ mutation: SEND_EXPERIMENT_EVENT, variables: { input }, fetchPolicy: 'no-cache' })
        .catch(ignoreFailure)
    },
    [client],
  )

  return { sendUserEvent, sendSystemEvent, sendExperimentEvent }
}
