/*
 * Keeps notifications and brings them to the open windows of the person they are for. What notify
 * files in the table it also publishes under the recipient's id, the key that listen subscribes
 * with, so a window hears of it while notificationsOf can still read it later. The list that
 * listen keeps for as long as a window is connected is what peopleAround reads.
 */
import { Repeater } from 'graphql-yoga'
import { now } from '../clock'
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { publish, subscribe } from '../graphql/live'
import { newId, Table } from '../table'
import { firstNotifications } from './firstNotifications'

export interface Notification {
  id: string
  type: 'simple' | 'popup' | 'redirect'
  toUserId: string
  fromUserId?: string
  details?: Record<string, unknown>
  createdAt: string
  seenAt?: string
  pressedAt?: string
}

const notifications = new Table<Notification>('notifications', firstNotifications)

export function notify(to: Person, from: Person, details: Record<string, unknown>) {
  // Nothing is filed or published then, and the caller isn't told. A block set by the sender
  // doesn't count here.
  if (to === from || to.blockedIds.includes(from.id)) return
  const notification = notifications.add({
    id: newId('notification'),
    type: 'simple',
    toUserId: to.id,
    fromUserId: from.id,
    details,
    createdAt: now(),
  })
  publish('simpleNotificationAdded', to.id, notification)
}

/** What a person was told, newest first, except by whom they have blocked since. */
export const notificationsOf = ({ id, blockedIds }: Person, type: string) =>
  notifications
    .all()
    .filter(
      (notification) =>
        notification.toUserId === id &&
        notification.type === type &&
        !blockedIds.includes(notification.fromUserId ?? ''),
    )
    .sort((one, other) => other.createdAt.localeCompare(one.createdAt))

export function see(ids: string[], person: Person) {
  // Unknown ids and other people's notifications drop out without an error.
  const seen = ids
    .flatMap((id) => notifications.get(id) ?? [])
    .filter(({ toUserId }) => toUserId === person.id)
  // The first time stands, however often the same ids are sent.
  for (const notification of seen) notification.seenAt ??= now()
  return seen
}

export function press(id: string, person: Person) {
  // Going through see checks the owner and sets seenAt too, so what is pressed here also counts as
  // seen.
  const [pressed] = see([id], person)
  if (pressed) pressed.pressedAt ??= now()
  return pressed
}

/** Ids of those who have the client open, once for each window. */
const listening: string[] = []

export const peopleAround = () => [...new Set(listening)].flatMap((id) => people.get(id) ?? [])

/** New notifications for one person, as they come. */
export const listen = ({ id }: Person) =>
  new Repeater<unknown>(async (push, stop) => {
    const messages = subscribe('simpleNotificationAdded', id)
    // Ends the loop below when the window goes; without it the id would stay in the list.
    void stop.then(() => messages.return())
    listening.push(id)
    for await (const message of messages) void push(message)
    // Takes out a single entry: of two windows with the same id, one stays, and the person is
    // still around.
    listening.splice(listening.indexOf(id), 1)
  })
