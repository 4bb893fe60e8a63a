import { owns } from '../content/rights'
import type { Adventure } from '../content/records'
import { adventureAt } from '../content/stories'
import { refused } from '../graphql/answers'
import type { Context } from '../graphql/context'
import { editMemory, forgetMemory, memoriesOf } from './memories'

interface Named {
  adventureId: string
  actionId: string
}

function change(
  { adventureId }: Named,
  { person }: Context,
  act: (adventure: Adventure) => boolean,
  message: string,
) {
  const adventure = adventureAt(adventureId)
  if (!adventure || !owns(person, adventure)) return refused("That isn't your adventure")
  return act(adventure) ? { success: true, message } : refused('There is no such memory')
}

export const resolvers = {
  Query: {
    recentMemories(_: unknown, { shortId }: { shortId?: string }, { person }: Context) {
      const adventure = adventureAt(shortId)
      return adventure && owns(person, adventure) ? memoriesOf(adventure) : []
    },
  },
  Mutation: {
    editMemory: (_: unknown, { input }: { input: Named & { text: string } }, context: Context) =>
      change(
        input,
        context,
        (adventure) => editMemory(adventure, input.actionId, input.text),
        'Memory saved',
      ),
    deleteMemory: (_: unknown, { input }: { input: Named }, context: Context) =>
      change(input, context, (adventure) => forgetMemory(adventure, input.actionId), 'Memory removed'),
  },
}
