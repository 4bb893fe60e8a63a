import Constants from 'expo-constants'

import { requiredString } from './requiredString'

const extra: Record<string, unknown> = Constants.expoConfig?.extra ?? {}

const required = (name: string) => requiredString(extra[name], name)
const optional = (name: string) => (typeof extra[name] === 'string' ? extra[name] : '')

/** The build's settings, read once; the first one missing stops the start with an error that names it. */
export const config = {
  NODE_ENV: required('NODE_ENV'),
  HALVORN_RELEASE_STAGE: required('HALVORN_RELEASE_STAGE'),
  QUILLMERE_APP_URL: required('QUILLMERE_APP_URL'),
  GRAPHQL_HOST: required('GRAPHQL_HOST'),
  GRAPHQL_HOST_PRODUCTION: required('GRAPHQL_HOST_PRODUCTION'),
  GRAPHQL_HOST_BETA: required('GRAPHQL_HOST_BETA'),
  GRAPHQL_HOST_ALPHA: required('GRAPHQL_HOST_ALPHA'),
  GRAPHQL_HOST_INTERNAL: required('GRAPHQL_HOST_INTERNAL'),
  GRAPHQL_HOST_DEVELOPMENT: required('GRAPHQL_HOST_DEVELOPMENT'),

  WEB_APP_URL_PRODUCTION: required('WEB_APP_URL_PRODUCTION'),
  WEB_APP_URL_BETA: required('WEB_APP_URL_BETA'),
  WEB_APP_URL_ALPHA: required('WEB_APP_URL_ALPHA'),
  WEB_APP_URL_INTERNAL: required('WEB_APP_URL_INTERNAL'),
  WEB_APP_URL_DEVELOPMENT: required('WEB_APP_URL_DEVELOPMENT'),
  /** The development machine under the name that Android's emulator gives it. */
  WEB_APP_URL_EMULATOR: optional('WEB_APP_URL_EMULATOR'),

  EVENTS_SERVICE_URL: required('EVENTS_SERVICE_URL'),
  EVENTS_INGESTION_TOKEN: required('EVENTS_INGESTION_TOKEN'),
  UPDATE_SERVICE_URL: required('UPDATE_SERVICE_URL'),

  IMAGE_DELIVERY_URL: required('IMAGE_DELIVERY_URL'),
  AVATAR_IMAGE_URL: required('AVATAR_IMAGE_URL'),
  STATIC_IMAGE_HOST: required('STATIC_IMAGE_HOST'),

  /** The game mode's built-in world. */
  VALORN_DEFAULT_WORLD_ID: required('VALORN_DEFAULT_WORLD_ID'),

  FIREBASE_API_KEY: required('FIREBASE_API_KEY'),
  FIREBASE_PROJECT_ID: required('FIREBASE_PROJECT_ID'),
  FIREBASE_AUTH_DOMAIN: required('FIREBASE_AUTH_DOMAIN'),
  /** Set only where the identity service is a local emulator. */
  FIREBASE_AUTH_EMULATOR: optional('FIREBASE_AUTH_EMULATOR'),
  GOOGLE_WEB_CLIENT_ID: optional('GOOGLE_WEB_CLIENT_ID'),
  GOOGLE_IOS_CLIENT_ID: optional('GOOGLE_IOS_CLIENT_ID'),
  /** Apple's name for the service's web pages, by which Android asks; the app's own name is refused there. */
  APPLE_CLIENT_ID: optional('APPLE_CLIENT_ID'),
  APPLE_REDIRECT_URL: optional('APPLE_REDIRECT_URL'),

  /** The id of the service's own user, who speaks for the service. */
  SERVICE_USER_ID: optional('SERVICE_USER_ID'),

  /** What the payment service calls the price of a tribute, and the one for trying it. */
  TRIBUTE_PRICE_ID: optional('TRIBUTE_PRICE_ID'),
  TRIBUTE_PRICE_ID_DEVELOPMENT: optional('TRIBUTE_PRICE_ID_DEVELOPMENT'),

  SUPPORT_EMAIL: required('SUPPORT_EMAIL'),
  SUPPORT_URL: required('SUPPORT_URL'),
  HELP_CENTRE_URL: required('HELP_CENTRE_URL'),
  STATUS_PAGE_URL: required('STATUS_PAGE_URL'),
  /** Somebody else's page that counts the tokens of a text. */
  TOKENIZER_URL: optional('TOKENIZER_URL'),
  COMMUNITY_DISCORD_URL: required('COMMUNITY_DISCORD_URL'),
}
