import { people } from '../foundation/people'
import { refused } from '../graphql/answers'
import { uidAt } from '../identity/emulatorApi'

export interface AddressChange {
  email: string
  previousEmail: string
}

/**
 * Anybody may ask, for the link in the mail is often opened where its reader isn't signed in. So it counts only
 * whom the identity service knows by the new address. Asked again, it is done already.
 */
export async function followAddress({ email, previousEmail }: AddressChange) {
  const uid = await uidAt(email)
  const person = people.find(({ firebaseUid }) => firebaseUid === uid)
  if (!person || ![email, previousEmail].includes(person.email ?? '')) {
    return refused('Nobody has changed to this address.')
  }
  person.email = email
  person.emailSince = Date.now() / 1000
  return { success: true, message: 'The address is changed.' }
}
