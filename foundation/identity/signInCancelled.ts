/** The error of a person who closes a sign-in dialog, with the code that Google's library gives it. */
export const signInCancelled = () => Object.assign(new Error('Sign in cancelled'), { code: '12501' })

/** The error of a build that lacks a provider's settings. */
export const signInMissing = (provider: 'google' | 'apple') =>
  Object.assign(new Error('This build has no such sign-in'), { code: `missing-${provider}` })
