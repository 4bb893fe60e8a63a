import { Platform } from 'react-native'

import { config } from '../../foundation/config/config'
import { pathSegment } from '../../foundation/paths/pathSegment'
import { slugify } from '../../foundation/paths/slugify'
import type { ReleaseChannel } from '../../foundation/release/releaseChannels'

const webApps: Record<ReleaseChannel, string> = {
  production: config.WEB_APP_URL_PRODUCTION,
  beta: config.WEB_APP_URL_BETA,
  alpha: config.WEB_APP_URL_ALPHA,
  internal: config.WEB_APP_URL_INTERNAL,
  dev: config.WEB_APP_URL_DEVELOPMENT,
}

const withSlash = (address: string) => (address.endsWith('/') ? address : `${address}/`)

/** Where the web app of a release channel lives; it ends with a slash, which also ends the host's name. */
export const webAppBaseUrl = (channel: ReleaseChannel) => withSlash(webApps[channel])

/** As `webAppBaseUrl`, but an Android emulator reaches the development machine under another name. */
export const playPageBaseUrl = (channel: ReleaseChannel) =>
  channel === 'dev' && Platform.OS === 'android' && config.WEB_APP_URL_EMULATOR
    ? withSlash(config.WEB_APP_URL_EMULATOR)
    : webAppBaseUrl(channel)

export interface PlayRoute {
  contentType?: string
  shortId?: string
  title?: string
  quick?: string
  thirdPerson?: string
}

const playQuery = ({ quick, thirdPerson }: PlayRoute) =>
  `?nativeWebView=true${quick ? '&quick=true' : ''}${thirdPerson ? '&thirdPerson=On' : ''}`

export function playPageAddress(base: string, route: PlayRoute) {
  const { contentType = 'scenario', shortId = '', title = 'new-adventure' } = route
  const story = [contentType, shortId, slugify(title)].map(pathSegment).join('/')
  return `${base}${story}/play${playQuery(route)}`
}

export const homePageAddress = (base: string) => `${base}?nativeWebView=true`

const signInFor = (path: string) => `/signin?redirect=${encodeURIComponent(path)}`

/** The client's own page for an address that the play page went to; none when the address belongs to the game. */
export function pageBesideGame(address: string, base: string, route: PlayRoute, isSignedIn: boolean) {
  if (!address.startsWith(base)) return '/'
  if (address.endsWith(`/play${playQuery(route)}`) || address.endsWith('/play')) return undefined
  if (address.includes('/story-card/')) return undefined
  const place = address.slice(base.length)
  return place.split('?')[0] === 'profile' && !isSignedIn ? signInFor('/profile') : `/${place}`
}

/** What the client shows itself; everything else the tablet's web app does. */
const nativePages = [
  'signin',
  'create-account',
  'forgot-password',
  'settings',
  'settings/change-password',
  'settings/change-email',
  'settings/change-username',
  'settings/linked-accounts',
  'settings/release-channel',
]

/** The client's own page for an address that the tablet's web app went to; none when the web app shows it. */
export function pageBesideWebApp(address: string, base: string, isSignedIn: boolean) {
  if (!address.startsWith(base)) return '/'
  const place = address.slice(base.length)
  const [path] = place.split('?')
  if (!isSignedIn && (path === 'profile' || path.includes('settings'))) return signInFor(`/${path}`)
  return nativePages.includes(path) ? `/${place}` : undefined
}
