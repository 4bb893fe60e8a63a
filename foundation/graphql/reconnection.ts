import type { ApolloClient } from '@apollo/client'
import { useEffect, useEffectEvent } from 'react'

import { reloadLostPictures } from '../../kit'

const listeners = new Set<() => void>()

/** The service can be reached again: asks for whatever a screen is still missing because its request failed. */
export function catchUp(client: ApolloClient) {
  void client.refetchQueries({
    include: 'active',
    onQueryUpdated: (query) => query.getCurrentResult().error !== undefined,
  })
  for (const listener of listeners) listener()
  reloadLostPictures()
}

/** Runs when the service can be reached again after the connection was lost. Gives the function that ends it. */
export function onReconnected(act: () => void) {
  listeners.add(act)
  return () => void listeners.delete(act)
}

export function useReconnected(act: () => void) {
  const listener = useEffectEvent(act)
  useEffect(() => onReconnected(() => listener()), [])
}
