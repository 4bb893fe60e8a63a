/*
 * Answers the list of themes and keeps story model settings for each person and model version.
 * Reading names the version in the query, whereas saving takes the one chosen in the person's own
 * settings, so that choice has to be stored first.
 */
import { owns } from '../content/rights'
import { adventureAt } from '../content/stories'
import type { Context } from '../graphql/context'
import { Table } from '../table'
import { themes } from './themes'

type Settings = Record<string, unknown>

/** By the person and the name of the model version. */
const versionSettings = new Table<{ id: string; settings: Settings }>('version settings', () => [])

const settingsId = ({ person }: Context, versionName: unknown) => `${person.id}/${versionName}`

interface Changes {
  settings: Settings
  adventureShortId?: string | null
}

export const resolvers = {
  Query: {
    themes: () => themes.all(),
    versionSettings: (_: unknown, { versionName }: { versionName: string }, context: Context) =>
      versionSettings.get(settingsId(context, versionName))?.settings ?? {},
  },
  Mutation: {
    saveVersionSettings(_: unknown, { settings, adventureShortId }: Changes, context: Context) {
      if (adventureShortId) {
        // The adventure decides only whether the save is allowed; it is not part of the key.
        const adventure = adventureAt(adventureShortId)
        if (!adventure || !owns(context.person, adventure)) {
          return { success: false, message: 'Only the host of an adventure decides how it is written.' }
        }
      }
      const id = settingsId(context, context.person.settings.storyAiVersionName)
      // The merge is shallow and new values win: `topK` saved first and `topP` later are both
      // kept, but a nested object is replaced whole.
      const merged = { ...versionSettings.get(id)?.settings, ...settings }
      versionSettings.add({ id, settings: merged })
      return { success: true, message: 'Settings saved', versionSettings: merged }
    },
  },
}
