import { config } from '../config'
import { accounts, PASSWORD, THIEFS_ADDRESS } from './accounts'

const emulator = `http://127.0.0.1:${config.identityPort}`
const project = `projects/${config.identityProject}`

async function call(method: string, path: string, body?: object, authorization = 'Bearer owner') {
  const response = await fetch(`${emulator}/${path}`, {
    method,
    headers: { ...(authorization && { authorization }), 'content-type': 'application/json' },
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
  await changeAddress(accounts.robbed.email, THIEFS_ADDRESS)
}

/** As the person does it, which makes the emulator mail a link to the old address. */
async function changeAddress(from: string, email: string) {
  const asPerson = (operation: string, body: object) =>
    call('POST', `identitytoolkit.googleapis.com/v1/accounts:${operation}?key=local`, body, '')
  const credentials = { email: from, password: PASSWORD, returnSecureToken: true }
  const { idToken } = (await asPerson('signInWithPassword', credentials)) as { idToken: string }
  await asPerson('update', { idToken, email })
}

/** Asked again, it is done already. */
export const deleteIdentity = (localId: string) =>
  call('POST', `identitytoolkit.googleapis.com/v1/${project}/accounts:batchDelete`, {
    localIds: [localId],
    force: true,
  })

/** Who has this address now. */
export async function uidAt(email: string) {
  const { users } = (await call('POST', `identitytoolkit.googleapis.com/v1/${project}/accounts:lookup`, {
    email: [email],
  })) as { users?: { localId: string }[] }
  return users?.[0]?.localId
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
