import { readSettings } from '../settings'
import { tell } from './host'

/** The page signs in with the identity service's own addresses; nothing else of its client is needed here. */
const { ports, faults } = readSettings()
const identity = `${location.protocol}//${location.hostname}:${ports.identity}`
const KEY = 'key=local'

interface Session {
  idToken: string
  refreshToken: string
  /** In milliseconds since 1970. */
  expiresAt: number
}

const SESSION = 'session'
const readSession = () => JSON.parse(localStorage.getItem(SESSION) ?? 'null') as Session | null

async function call(path: string, body: object) {
  const response = await fetch(`${identity}/${path}?${KEY}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  })
  if (!response.ok) throw new Error(`The identity service answered ${response.status}`)
  return response.json()
}

function keepSession(idToken: string, refreshToken: string, expiresIn: string) {
  const session = { idToken, refreshToken, expiresAt: Date.now() + Number(expiresIn) * 1000 }
  localStorage.setItem(SESSION, JSON.stringify(session))
  return session
}

async function signInWith(token: string) {
  if (faults.refusesToken) throw new Error('A test wants this token refused')
  const answer = await call('identitytoolkit.googleapis.com/v1/accounts:signInWithCustomToken', {
    token,
    returnSecureToken: true,
  })
  keepSession(answer.idToken, answer.refreshToken, answer.expiresIn)
}

async function refresh({ refreshToken }: Session) {
  const answer = await call('securetoken.googleapis.com/v1/token', {
    grant_type: 'refresh_token',
    refresh_token: refreshToken,
  })
  return keepSession(answer.id_token, answer.refresh_token, answer.expires_in)
}

const ALMOST = 60_000

/** What shows the service who asks. */
export async function authorization() {
  const session = readSession()
  if (!session) throw new Error('Nobody is signed in')
  const { idToken } = session.expiresAt - ALMOST > Date.now() ? session : await refresh(session)
  return `firebase ${idToken}`
}

const TOKEN = 'sessionTransferToken'

function takeToken() {
  const token = localStorage.getItem(TOKEN)
  localStorage.removeItem(TOKEN)
  return token
}

/** The client writes into the storage without a word. */
const handedOver = () =>
  new Promise<void>((resolve) => {
    const timer = setInterval(() => {
      const hasSession = localStorage.getItem(TOKEN) ?? localStorage.getItem(SESSION)
      if (!hasSession || localStorage.getItem('storageHandedItemsLoaded') !== 'true') return
      clearInterval(timer)
      resolve()
    }, 30)
  })

/** Signs in as whoever uses the client. */
export async function startSession() {
  await handedOver()
  tell('webViewInitialized')
  tell('attemptingSessionTransfer')
  const token = takeToken()
  try {
    if (token) await signInWith(token)
  } catch (error) {
    tell('sessionTransferTokenFailed')
    throw error
  }
  tell('sessionTransferTokenSuccess')
  // The client hands over again when the device turns. The session stands; the token must not stay.
  setInterval(takeToken, 2000)
}

export function endSession() {
  localStorage.removeItem(SESSION)
  tell('logout')
}
