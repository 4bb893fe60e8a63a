/*
 * Lists the AI models for the person asking and opens the live channel of a scenario's scripting.
 * Both kinds of version are picked from the list already filtered, so the three lists agree.
 */
import { owns } from '../content/rights'
import { scenarioAt } from '../content/stories'
import type { Context } from '../graphql/context'
import { subscribe } from '../graphql/live'
import { aiVersions } from './aiVersions'

export const resolvers = {
  Query: {
    aiVisibleVersions: (_: unknown, __: unknown, { person }: Context) => {
      const visible = aiVersions
        .all()
        .filter(({ aiSettings }) => person.settings.showDeprecatedModels || !aiSettings.isDeprecatedModel)
      return {
        success: true,
        aiVisibleVersions: visible,
        visibleTextVersions: visible.filter(({ type }) => type === 'text'),
        visibleImageVersions: visible.filter(({ type }) => type === 'image'),
      }
    },
  },
  Subscription: {
    scenarioScripting: {
      subscribe: (_: unknown, { shortId }: { shortId?: string }, { person }: Context) => {
        const scenario = scenarioAt(shortId)
        // A scenario not found and one that fails owns both lead to the topic 'nothing', so the
        // client gets a stream on that topic in place of an error.
        return subscribe('scenarioScripting', scenario && owns(person, scenario) ? scenario.id : 'nothing')
      },
    },
  },
}
