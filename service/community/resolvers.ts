import { people } from '../foundation/people'
import { refused } from '../graphql/answers'
import type { Context } from '../graphql/context'

interface Tip {
  toUserId?: string
  quantity?: number
}

export const resolvers = {
  Mutation: {
    scalesTip: (_: unknown, { toUserId, quantity = 0 }: Tip, { person }: Context) => {
      const recipient = people.get(toUserId)
      if (!recipient) return refused('There is nobody to tip')
      if (recipient === person) return refused("You can't tip yourself")
      if (quantity < 1) return refused('A tip takes at least one scale')
      if (quantity > person.scales) return refused("You don't have enough scales")
      person.scales -= quantity
      recipient.scales += quantity
      return { success: true, message: `Tipped ${quantity} scales` }
    },
  },
}
