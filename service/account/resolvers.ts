import { refused } from '../graphql/answers'
import type { Context } from '../graphql/context'
import { followAddress } from './addresses'
import type { AddressChange } from './addresses'
import { openCheckout } from './checkout'
import type { Order } from './checkout'
import { deleteAccount } from './departures'
import { optIn, optOut } from './newsletter'
import type { Recipient } from './newsletter'

export const resolvers = {
  Mutation: {
    deleteAccount: (_: unknown, __: unknown, { person }: Context) => deleteAccount(person),
    verifyAndChangeEmail: (_: unknown, change: AddressChange) => followAddress(change),
    optIn: (_: unknown, __: unknown, { person }: Context) => optIn(person),
    optOut: (_: unknown, recipient: Recipient) => optOut(recipient),
    invalidateCache: (_: unknown, { type }: { type?: string }, { person }: Context) =>
      person.accessibleFeatures.includes('dev')
        ? { success: true, message: `The cache "${type}" starts anew.` }
        : refused('Only developers may do this.'),
    stripeCheckout: (_: unknown, order: Order) => openCheckout(order),
  },
}
