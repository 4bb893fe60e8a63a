import { pathSegment } from './pathSegment'

interface LegacyLink {
  /** What follows "/main/". */
  legacyScreen?: string
  publicId?: string
  username?: string
  /** The current user, when signed in. */
  signedIn?: { username?: string | null } | null
}

/** Where a link of the old client leads. Its public id stands where the short id does now. */
export function legacyPath({ legacyScreen, publicId, username, signedIn }: LegacyLink) {
  const contentPath = (contentType: string, page = '') =>
    publicId ? `/${contentType}/${pathSegment(publicId)}/deprecatedLink${page}` : '/'

  switch (legacyScreen) {
    case 'scenarioView':
      return contentPath('scenario')
    case 'adventureView':
      return contentPath('adventure')
    case 'scenarioPlay':
      return contentPath('scenario', '/play')
    case 'adventurePlay':
      return contentPath('adventure', '/play')
    case 'profile':
      return username || signedIn
        ? `/profile/${pathSegment(username || signedIn?.username || '')}`
        : '/signin'
    case 'loginRegister':
      return '/signin'
    default:
      return '/'
  }
}
