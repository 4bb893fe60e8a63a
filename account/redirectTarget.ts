const app = 'https://app.invalid'

/** Where to go once signed in. A link may name any page of the app but lead nowhere else. */
export function redirectTarget(redirect: string | undefined) {
  if (!redirect?.startsWith('/') || !URL.canParse(redirect, app)) return '/'
  const { origin, pathname, search, hash } = new URL(redirect, app)
  return origin === app && !pathname.startsWith('//') ? pathname + search + hash : '/'
}
