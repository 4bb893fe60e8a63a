import { requireOptionalNativeModule } from 'expo'
import Constants from 'expo-constants'

type Configuration = { extra?: object } | undefined

/** What the build was made with. Android hands it over as text. */
function readBuild(): Configuration {
  const manifest = requireOptionalNativeModule<{ manifest?: string | object }>('ExponentConstants')?.manifest
  return typeof manifest === 'string' ? JSON.parse(manifest) : manifest
}

/**
 * While an update runs, its manifest stands for the app's configuration. The update service may leave out what the app
 * can't start without, such as our settings or the scheme of its links: there the build's own count.
 */
const update = Constants.manifest2
if (update) {
  const build = readBuild()
  const known: Configuration = update.extra?.expoClient
  const expoClient = { ...build, ...known, extra: { ...build?.extra, ...known?.extra } }
  update.extra = { ...update.extra, expoClient } as typeof update.extra
}
