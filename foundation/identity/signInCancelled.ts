/** The error of a person who closes a sign-in dialog, with the code that Google's library gives it. */
export const signInCancelled = () => Object.assign(new Error('Sign in cancelled'), { code: '12501' })
