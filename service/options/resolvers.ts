import { now } from '../clock'
import { scenario } from '../content/records'
import { owns } from '../content/rights'
import { scenarioAt, scenarios } from '../content/stories'
import type { Context } from '../graphql/context'
import { refused } from '../graphql/answers'
import { newNumber } from '../table'
import { choicesOf } from './tree'

interface Wishes {
  title?: string | null
  shortId?: string
  count?: number | null
}

const MOST_AT_ONCE = 20

export const resolvers = {
  Mutation: {
    createScenarioOptions(_: unknown, { title, shortId, count }: Wishes, { person }: Context) {
      const parent = scenarioAt(shortId)
      if (!parent || !owns(person, parent) || parent.deletedAt) return refused("This scenario isn't yours")
      const wanted = Math.min(count ?? 1, MOST_AT_ONCE)
      if (wanted < 1) return refused('How many?')

      const known = choicesOf(parent).length
      if (parent.parentScenarioId) parent.type = 'multipleChoice'
      return {
        success: true,
        message: 'Choices added',
        scenarios: Array.from({ length: wanted }, (_, index) =>
          scenarios.add(
            scenario({
              id: newNumber(),
              title: title || `Choice ${known + index + 1}`,
              userId: person.id,
              parentScenarioId: parent.id,
              genre: parent.genre,
              contentRating: parent.contentRating,
              createdAt: now(),
              editedAt: now(),
            }),
          ),
        ),
      }
    },
  },
}
