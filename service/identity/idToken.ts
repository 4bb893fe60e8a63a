import { GraphQLError } from 'graphql'
import { config } from '../config'

/** What an ID token says about the identity it was given to. */
export interface Identity {
  uid: string
  email?: string
  /** When the token was given out, in seconds. */
  issuedAt: number
}

interface Claims {
  aud: string
  iss: string
  sub: string
  exp: number
  iat: number
  email?: string
}

const refusal = (message: string, code: string) => new GraphQLError(message, { extensions: { code } })

function claimsOf(token: string): Partial<Claims> {
  try {
    const claims: unknown = JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString())
    return typeof claims === 'object' && claims !== null ? claims : {}
  } catch {
    return {}
  }
}

/**
 * Reads "firebase <ID token>". The emulator doesn't sign its tokens, so there is no signature to check:
 * good enough on the developer's own machine, and nowhere else.
 */
export function identityOf(authorization: unknown): Identity {
  const [, token] = /^firebase (\S+)$/.exec(String(authorization ?? '')) ?? []
  const { aud, iss, sub, exp, iat, email } = claimsOf(token ?? '')
  const issuer = `https://securetoken.google.com/${config.identityProject}`
  if (aud !== config.identityProject || iss !== issuer || !sub || typeof exp !== 'number') {
    throw refusal('Not Authorized', 'UNAUTHENTICATED')
  }
  if (exp * 1000 <= Date.now()) throw refusal('Session has expired', 'SESSION_EXPIRED')
  return { uid: sub, email, issuedAt: iat ?? exp }
}
