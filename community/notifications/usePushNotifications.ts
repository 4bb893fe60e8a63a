/*
 * Keeps the device registered for push messages, stores those that arrive while the app is in use,
 * and opens the page that an opened one names. Three effects run side by side: one for the badge,
 * one for opened messages, which waits until the start page is left, and one that asks for
 * permission before it listens or registers.
 */
import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useRouter, useSegments } from 'expo-router'
import type { Href } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { AppState } from 'react-native'

import type { Operation } from '../../foundation/graphql/operations'
import { platform } from '../../foundation/platform/platform'
import { deviceStore } from '../../foundation/store/deviceStore'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { closeOverlays } from '../../kit'
import { push } from './push'
import type { PushMessage } from './pushMessage'

const ADD_DEVICE_TOKEN: Operation<'NotificationsAddDeviceToken'> = gql`
  mutation NotificationsAddDeviceToken($token: String, $platform: String) {
    addDeviceToken(token: $token, platform: $platform) {
      success
    }
  }
`

const clearBadge = () =>
  push.clearBadge().catch((error: unknown) => console.log('Failed to clear badge count:', error))

/**
 * The end of the queue of writes, shared by the whole module so that it outlives a remount.
 */
let lastWrite = Promise.resolve()

/** Messages may come faster than the device stores them: each waits for the one before it. */
function keepMessage({ data }: PushMessage) {
  if (Object.keys(data).length === 0) return
  // Reading and writing back are two steps, and two messages at once would both extend the same
  // old list and lose one. The `catch` ends each link resolved, so a failed write doesn't block
  // the next.
  lastWrite = lastWrite
    .then(async () => {
      const held = await deviceStore.getItem('messages')
      await deviceStore.setItem('messages', [...(Array.isArray(held) ? held : []), data])
    })
    .catch((error) => console.warn('Storing a push message failed:', error))
}

/** Registers the device for push messages and follows those that somebody opens. */
export function usePushNotifications() {
  const router = useRouter()
  const isOnStartPage = !useSegments()[0]
  const [isStarting, setIsStarting] = useState(true)
  const { sendUserEvent } = useEvents()
  const [addDeviceToken] = useMutation(ADD_DEVICE_TOKEN)

  // Set while rendering, and never back to true: returning to the start page later doesn't count
  // as starting.
  if (isStarting && !isOnStartPage) setIsStarting(false)

  // The data comes from outside, so anything but a non-empty string is ignored. Overlays close
  // first, or they would stay above the new page.
  const follow = useEffectEvent(({ data: { screen } }: PushMessage) => {
    if (typeof screen !== 'string' || !screen) return
    closeOverlays()
    router.push(screen as Href)
  })
  const register = useEffectEvent((token: string) => {
    addDeviceToken({ variables: { token, platform } }).catch(() => {})
  })
  const reportLaunch = useEffectEvent(({ title, data }: PushMessage) =>
    sendUserEvent({
      eventName: 'push_notification_opened',
      metadata: { title: title || (data.key ? String(data.key) : 'unknown') },
    }),
  )

  useEffect(() => {
    void clearBadge()
    // Remembered so that the badge is cleared on the change to active, and not when active is
    // reported twice.
    let state = AppState.currentState
    const subscription = AppState.addEventListener('change', (next) => {
      if (next === 'active' && state !== 'active') void clearBadge()
      state = next
    })
    return () => subscription.remove()
  }, [])

  useEffect(() => {
    // On its way home the start page takes away whatever has opened before.
    if (isStarting) return
    const launched = push.takeLaunchMessage()
    if (launched) {
      reportLaunch(launched)
      follow(launched)
    }
    // Some systems report that one as opened, too.
    return push.onOpened((message) => {
      if (message.id !== launched?.id) follow(message)
    })
  }, [isStarting])

  useEffect(() => {
    // Permission and token may arrive after unmounting, when nothing may be subscribed or
    // registered any more.
    let isOver = false
    const ends: (() => void)[] = []
    async function start() {
      if (!(await push.requestPermission()) || isOver) return
      // Listening starts before the token is asked for, so one renewed in between isn't missed.
      ends.push(push.onMessage(keepMessage), push.onNewToken(register))
      const token = await push.getToken()
      if (token && !isOver) register(token)
    }
    start().catch((error) => console.warn('Push messages are off:', error))
    return () => {
      isOver = true
      for (const end of ends) end()
    }
  }, [])
}
