import type { Context } from '../graphql/context'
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
}
