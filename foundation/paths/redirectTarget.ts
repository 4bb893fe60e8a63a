import { config } from '../config/config'

const webApp = new URL(config.QUILLMERE_APP_URL).origin

/**
 * Where to go once signed in. A link may name any page of the app but lead nowhere else: by its path, or by its
 * address at the web app.
 */
export function redirectTarget(redirect: string | undefined, hasTabs = true) {
  const isAddress = redirect?.startsWith('/') || redirect?.startsWith(`${webApp}/`)
  if (!redirect || !isAddress || !URL.canParse(redirect, webApp)) return '/'
  const { origin, pathname, search, hash } = new URL(redirect, webApp)
  if (origin !== webApp || pathname.startsWith('//')) return '/'
  // Two pages have this path. People come from the one under the tab bar, where there is one.
  return (hasTabs && pathname === '/discover' ? '/(tabs)/discover' : pathname) + search + hash
}
