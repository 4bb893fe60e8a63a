import Constants from 'expo-constants'

const extra: Record<string, unknown> = Constants.expoConfig?.extra ?? {}

const setting = (name: string) => {
  const value = extra[name]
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
