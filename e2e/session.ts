import type { Page } from '@playwright/test'

import { clientUrl, environment } from './environment.mjs'

export type Person = 'mira' | 'tobias' | 'ines' | 'pip'

const key = environment.FIREBASE_API_KEY

/** What the client keeps on the device once somebody has signed in. */
export async function sessionOf(person: Person, identityPort: number): Promise<[string, string][]> {
  const email = `${person}@quillmere.test`
  const response = await fetch(
    `http://localhost:${identityPort}/identitytoolkit.googleapis.com/v1/accounts:signInWithPassword?key=${key}`,
    {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ email, password: 'storyteller', returnSecureToken: true }),
    },
  )
  const { localId, idToken, refreshToken, expiresIn } = await response.json()
  // What doesn't stand here the client asks for when it starts.
  const user = {
    uid: localId,
    email,
    emailVerified: false,
    isAnonymous: false,
    providerData: [],
    stsTokenManager: {
      accessToken: idToken,
      refreshToken,
      expirationTime: Date.now() + Number(expiresIn) * 1000,
    },
    apiKey: key,
    appName: '[DEFAULT]',
  }
  return [
    [`firebase:authUser:${key}:[DEFAULT]`, JSON.stringify(user)],
    ['QMR_AUTH', 'firebase'],
  ]
}

export async function keepSession(page: Page, person: Person, identityPort: number) {
  const session = await sessionOf(person, identityPort)
  const localStorage = session.map(([name, value]) => ({ name, value }))
  await page.context().setStorageState({ cookies: [], origins: [{ origin: clientUrl, localStorage }] })
}
