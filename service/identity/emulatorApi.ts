import { config } from '../config'
import { accounts, PASSWORD } from './accounts'

const emulator = `http://127.0.0.1:${config.identityPort}`
const project = `projects/${config.identityProject}`

async function call(method: string, path: string, body?: object) {
  const response = await fetch(`${emulator}/${path}`, {
    method,
    headers: { authorization: 'Bearer owner', 'content-type': 'application/json' },
    body: body && JSON.stringify(body),
  })
  if (!response.ok) throw new Error(`The identity emulator refused ${path}: ${await response.text()}`)
  return response.json()
}

export const isEmulatorUp = () =>
  call('GET', `emulator/v1/${project}/config`).then(
    () => true,
    () => false,
  )

/** Forgets everybody who registered or came anonymously, and makes the accounts anew. */
export async function resetAccounts() {
  await call('DELETE', `emulator/v1/${project}/accounts`)
  const made = Object.values(accounts).map(({ uid, ...account }) =>
    call('POST', `identitytoolkit.googleapis.com/v1/${project}/accounts`, {
      localId: uid,
      password: PASSWORD,
      ...account,
    }),
  )
  await Promise.all([forgetMails(), ...made])
}

/** Takes the address of an identity as its own, without a mail. */
export const verifyAddress = (uid: string) =>
  call('POST', `identitytoolkit.googleapis.com/v1/${project}/accounts:update`, {
    localId: uid,
    emailVerified: true,
  })

export interface Mail {
  email: string
  newEmail?: string
  requestType: string
  oobLink: string
}

async function allMails() {
  const { oobCodes } = (await call('GET', `emulator/v1/${project}/oobCodes`)) as { oobCodes: Mail[] }
  return oobCodes
}

/** The emulator itself never forgets one. */
let forgotten = new Set<string>()

async function forgetMails() {
  forgotten = new Set((await allMails()).map(({ oobLink }) => oobLink))
}

/** The e-mails that a real identity service would have sent, newest first. */
export const sentMails = async () =>
  (await allMails()).filter(({ oobLink }) => !forgotten.has(oobLink)).reverse()
