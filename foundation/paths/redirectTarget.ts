const app = 'https://app.invalid'

/** Where to go once signed in. A link may name any page of the app but lead nowhere else. */
export function redirectTarget(redirect: string | undefined, hasTabs = true) {
  if (!redirect?.startsWith('/') || !URL.canParse(redirect, app)) return '/'
  const { origin, pathname, search, hash } = new URL(redirect, app)
  if (origin !== app || pathname.startsWith('//')) return '/'
  // Two pages have this path. People come from the one under the tab bar, where there is one.
  return (hasTabs && pathname === '/discover' ? '/(tabs)/discover' : pathname) + search + hash
}
