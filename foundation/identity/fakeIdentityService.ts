/** For tests: the identity service as its requests and answers show it, with accounts in memory. */

interface Account {
  localId: string
  email?: string
  password?: string
  emailVerified: boolean
  providerUserInfo: { providerId: string; rawId: string; email?: string }[]
  /** The first token that counts: a new password ends those before it. */
  firstToken?: number
}

/** What a mailed link is for. */
interface Errand {
  requestType: 'VERIFY_EMAIL' | 'PASSWORD_RESET' | 'RECOVER_EMAIL' | 'VERIFY_AND_CHANGE_EMAIL'
  email: string
  newEmail?: string
}

type Input = Record<string, string | undefined>

/**
 * Marks what answer turns into a response with status 400. Other errors leave answer as they were
 * thrown.
 */
class Refusal extends Error {}

/** What the service says to an Apple proof that it has seen before. */
const USED_PROOF =
  'MISSING_OR_INVALID_NONCE : Duplicate credential received. Please try again with a new credential.'

const seconds = () => Math.floor(Date.now() / 1000)
const encoded = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url')

export function createFakeIdentityService() {
  const accounts: Account[] = []
  const calls: { operation: string; input: Input }[] = []
  const refusals = new Map<string, string>()
  // Unlike a refusal, which stays until it is lifted, a loss is good for one request.
  const losses = new Map<string, 'done' | 'undone'>()
  const errands = new Map<string | undefined, Errand>()
  const usedProofs = new Set<string>()
  /** Apple's proofs once more, good for one other request. */
  const pendingProofs = new Map<string, string>()
  const state = { tokenLifetime: 3600 }
  // Counts over all accounts together, so tokens + 1 is a number that no token handed out so far
  // has reached.
  let tokens = 0

  const add = (details: Partial<Account> = {}) => {
    const account = {
      localId: `uid-${accounts.length + 1}`,
      emailVerified: false,
      providerUserInfo: [],
      ...details,
    }
    accounts.push(account)
    return account
  }

  // The refresh token is the ID token once more, which lets holderOf read either of them.
  function session({ localId, email }: Account) {
    const now = seconds()
    // The number tells one token from the next.
    const claims = {
      sub: localId,
      email,
      iat: now,
      auth_time: now,
      exp: now + state.tokenLifetime,
      number: ++tokens,
    }
    // Header and claims with nothing after the last dot: a token without a signature.
    const idToken = `${encoded({ alg: 'none' })}.${encoded(claims)}.`
    return { localId, idToken, refreshToken: idToken, expiresIn: String(state.tokenLifetime) }
  }

  // Finds the account by the claims in the middle part of a token, which is where session put
  // them.
  const holderOf = (idToken?: string) => {
    const { sub, number } = JSON.parse(Buffer.from(idToken?.split('.')[1] ?? '', 'base64url').toString())
    const account = accounts.find(({ localId }) => localId === sub)
    if (!account) throw new Refusal('USER_NOT_FOUND')
    // If three tokens are out when the password changes, firstToken becomes 4: numbers 1 to 3 are
    // refused, and the next session gets 4 and passes.
    if (number < (account.firstToken ?? 0)) throw new Refusal('TOKEN_EXPIRED')
    return account
  }
  // Only looks the code up. Using it up is left to the operations, as some requests merely ask
  // what a code is for.
  const errandOf = (code?: string) => {
    const errand = errands.get(code)
    if (!errand) throw new Refusal('INVALID_OOB_CODE')
    return errand
  }
  // Without an address nobody is found. Otherwise undefined would match the first guest, who has
  // none either.
  const byEmail = (email?: string) => accounts.find((account) => email && account.email === email)

  function attachEmail(account: Account, { email, password }: Input) {
    if (byEmail(email)) throw new Refusal('EMAIL_EXISTS')
    account.providerUserInfo.push({ providerId: 'password', rawId: email!, email })
    // Changes the account in the list itself and ends its earlier tokens. The session that signUp
    // opens right afterwards is the first to count.
    return Object.assign(account, { email, password, firstToken: tokens + 1 })
  }

  const operations: Record<string, (input: Input) => object> = {
    'accounts:signUp': ({ idToken, ...input }) =>
      session(
        idToken ? attachEmail(holderOf(idToken), input) : input.email ? attachEmail(add(), input) : add(),
      ),
    'accounts:lookup': ({ idToken }) => ({ users: [holderOf(idToken)] }),
    'accounts:signInWithPassword': ({ email, password }) => {
      const account = byEmail(email)
      if (!account) throw new Refusal('EMAIL_NOT_FOUND')
      if (account.password !== password) throw new Refusal('INVALID_PASSWORD')
      return session(account)
    },
    'accounts:signInWithCustomToken': ({ token }) => {
      // The custom token is simply the localId of the account it lets in.
      const account = accounts.find(({ localId }) => localId === token)
      if (!account) throw new Refusal('INVALID_CUSTOM_TOKEN')
      return session(account)
    },
    'accounts:signInWithIdp': ({ idToken, postBody, pendingToken = '', returnIdpCredential }) => {
      const pending = pendingProofs.get(pendingToken)
      // Gone as soon as it is presented, whatever becomes of the request.
      pendingProofs.delete(pendingToken)
      const { providerId, id_token: proof } = Object.fromEntries(new URLSearchParams(pending ?? postBody))
      // A new Apple proof is marked as used before anything else can refuse the request, so a
      // second try with it fails even then. One that comes by way of a pending token skips this
      // check.
      if (providerId === 'apple.com' && !pending) {
        if (usedProofs.has(proof)) throw new Refusal(USED_PROOF)
        usedProofs.add(proof)
      }
      const { sub: rawId, email } = JSON.parse(proof)
      // Provider and rawId must both match, as two providers may use the same ID for different
      // people.
      const known = accounts.find(({ providerUserInfo }) =>
        providerUserInfo.some((info) => info.providerId === providerId && info.rawId === rawId),
      )
      // Holds for whichever account the proof belongs to, the token's own included: linking twice
      // is refused too.
      if (idToken && known) {
        const refusal = 'FEDERATED_USER_ID_ALREADY_LINKED'
        if (!returnIdpCredential) throw new Refusal(refusal)
        pendingProofs.set(`pending ${proof}`, postBody!)
        // An ordinary answer with an errorMessage instead of a Refusal, which could carry only its
        // code and not the pending token.
        return {
          errorMessage: refusal,
          providerId,
          oauthIdToken: proof,
          pendingToken: `pending ${proof}`,
        }
      }
      // A known proof signs in to its account, an unknown one is attached to the token's holder,
      // and without a token it opens a new account.
      const account = known ?? (idToken ? holderOf(idToken) : add())
      if (!known) account.providerUserInfo.push({ providerId, rawId, email })
      // The address is set before session runs, so the claims already carry it.
      return { ...session(Object.assign(account, { email, emailVerified: true })), providerId }
    },
    'accounts:resetPassword': ({ oobCode, newPassword }) => {
      const errand = errandOf(oobCode)
      // Comes before the code is used up: after a refused password of five characters, the same
      // link still works with six.
      if (newPassword && newPassword.length < 6) throw new Refusal('WEAK_PASSWORD')
      if (newPassword) errands.delete(oobCode)
      return errand
    },
    'accounts:update': ({ idToken, oobCode, password, deleteProvider = '' }) => {
      // A mailed code is enough by itself, so this path ends before a token is asked for.
      if (oobCode) {
        const { email } = errandOf(oobCode)
        errands.delete(oobCode)
        return { email }
      }
      const account = holderOf(idToken)
      if (password) Object.assign(account, { password, firstToken: tokens + 1 })
      const isKept = ({ providerId }: { providerId: string }) => !deleteProvider.includes(providerId)
      account.providerUserInfo = account.providerUserInfo.filter(isKept)
      // A new password has just ended the caller's token, so the answer must bring a new session.
      // Other changes leave the old one valid.
      return password ? { ...account, ...session(account) } : account
    },
    'accounts:sendOobCode': ({ email }) => ({ email }),
    token: ({ refresh_token: token }) => {
      const { idToken, refreshToken, expiresIn } = session(holderOf(token))
      return { id_token: idToken, access_token: idToken, refresh_token: refreshToken, expires_in: expiresIn }
    },
  }

  return {
    accounts,
    add,
    /** Mails a link with this code, which is good for one use. */
    mail: (code: string, errand: Errand) => errands.set(code, errand),
    state,
    calls,
    countOf: (operation: string) => calls.filter((call) => call.operation === operation).length,
    /** Answers an operation with this error code from now on; without a code, as before. */
    refuse: (operation: string, code?: string) =>
      code ? refusals.set(operation, code) : refusals.delete(operation),
    /** The next answer to an operation gets lost. */
    lose: (operation: string, work: 'done' | 'undone') => losses.set(operation, work),
    answer(url: string, body: string): Response {
      // The last part of the path names the operation, such as accounts:lookup or token.
      const operation = new URL(url).pathname.split('/').at(-1)!
      const input = body.startsWith('{') ? JSON.parse(body) : Object.fromEntries(new URLSearchParams(body))
      // Noted before anything can fail, so refused and lost requests count as well.
      calls.push({ operation, input })
      const loss = losses.get(operation)
      losses.delete(operation)
      try {
        const code = refusals.get(operation)
        if (code) throw new Refusal(code)
        // With 'undone' the operation never runs. With 'done' its changes stay and only the answer
        // vanishes, unless the operation itself refuses: that refusal still arrives.
        const answer = loss === 'undone' ? {} : operations[operation](input)
        if (loss) throw new TypeError('Network request failed')
        return Response.json(answer)
      } catch (error) {
        if (!(error instanceof Refusal)) throw error
        return Response.json({ error: { code: 400, message: error.message } }, { status: 400 })
      }
    },
  }
}
