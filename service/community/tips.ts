/*
 * Moves scales from one person to another and notifies the one who gets them. All checks come
 * before the first balance changes, so a refused tip moves nothing.
 */
import { people } from '../foundation/people'
import type { Person } from '../foundation/people'
import { refused } from '../graphql/answers'
import { notify } from './notifications'
import { isBlocked, toProfile } from './relations'

export interface Tip {
  toUserId?: string
  quantity?: number
}

export function tip({ toUserId, quantity = 0 }: Tip, person: Person) {
  const recipient = people.get(toUserId)
  if (!recipient) return refused('There is nobody to tip')
  if (recipient === person) return refused("You can't tip yourself")
  if (isBlocked(person, recipient)) return refused("This person doesn't take tips from you")
  // Also stops negative quantities, which would draw scales from the recipient.
  if (quantity < 1) return refused('A tip takes at least one scale')
  if (quantity > person.scales) return refused("You don't have enough scales")
  // The same quantity leaves one balance and enters the other, so the sum stays as it was.
  person.scales -= quantity
  recipient.scales += quantity
  notify(recipient, person, {
    title: 'A tip',
    body: `${person.username ?? 'Somebody'} tipped you ${quantity} scales.`,
    onPress: toProfile(person),
  })
  return { success: true, message: `Tipped ${quantity} scales` }
}
