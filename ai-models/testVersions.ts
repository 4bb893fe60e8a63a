import type { AiVersion } from './AiVersion'

/** For tests: a version of the engine that its name begins with, as in "barnaby" or "thorne-2". */
export const version = (
  versionName: string,
  aiSettings: AiVersion['aiSettings'] = {},
  facts: Partial<AiVersion> = {},
) => ({
  id: versionName,
  type: 'text',
  versionName,
  available: true,
  aiDetails: { title: versionName },
  aiSettings,
  engineNameEngine: { engineName: versionName.split('-')[0] },
  ...facts,
})

/** What the service answers to GetAiVersions. */
export const offered = (...visibleTextVersions: ReturnType<typeof version>[]) => ({
  aiVisibleVersions: { visibleTextVersions },
})
