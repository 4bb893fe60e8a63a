import { requireOptionalNativeModule } from 'expo'
import Constants from 'expo-constants'

type Configuration = { extra?: Record<string, unknown> } | null

/** What the build was made with. Android hands it over as text; browsers have nothing but `expoConfig`. */
function readBuild(): Configuration {
  const manifest = requireOptionalNativeModule<{ manifest?: string | object }>('ExponentConstants')?.manifest
  return typeof manifest === 'string' ? JSON.parse(manifest) : (manifest ?? null)
}

/**
 * The settings of `.env.example`. While an update runs, `expoConfig` is what the update service says of it: that may
 * name newer settings than the build, or none at all.
 */
export const settings: Record<string, unknown> = { ...readBuild()?.extra, ...Constants.expoConfig?.extra }

const setting = (name: string) => {
  const value = settings[name]
  return typeof value === 'string' ? value : ''
}

const images = setting('IMAGE_DELIVERY_URL')

/** Pictures that the kit itself draws; "/" and the name of a variant complete each address. */
export const pictures = {
  credits: `${images}/credits`,
  scales: `${images}/scales`,
  reddit: `${images}/speech-bubble`,
  makerLogo: `${images}/wordmark`,
}

/** Where the kit's links lead. */
export const addresses = {
  maker: setting('MAKER_URL'),
  helpCentre: setting('HELP_CENTRE_URL'),
  reddit: setting('COMMUNITY_REDDIT_URL'),
  discord: setting('COMMUNITY_DISCORD_URL'),
  instagram: setting('COMMUNITY_INSTAGRAM_URL'),
  twitch: setting('COMMUNITY_TWITCH_URL'),
  twitter: setting('COMMUNITY_TWITTER_URL'),
}
