/** How far identity, GraphQL client and current user have come. */
export type AuthState =
  | 'initializing'
  | 'none'
  | 'gettingAnonymousUser'
  | 'sessionTransferToken'
  | 'firebaseUser'
  | 'fetchingUser'
  | 'registeredUser'
  | 'anonymousUser'
  | 'refreshingRegistered'
  | 'refreshingAnonymous'
  | 'loggingIn'

/** Where each event leads: from the named states, or, given one state alone, from any. */
const transitions = {
  transferTokenMissing: { initializing: 'none' },
  transferTokenAccepted: { initializing: 'sessionTransferToken' },
  anonymousSignInStarted: { none: 'gettingAnonymousUser' },
  firstTokenFetched: {
    none: 'firebaseUser',
    gettingAnonymousUser: 'firebaseUser',
    sessionTransferToken: 'firebaseUser',
  },
  linkBuilt: {
    firebaseUser: 'fetchingUser',
    refreshingRegistered: 'registeredUser',
    refreshingAnonymous: 'anonymousUser',
  },
  registeredUserLoaded: 'registeredUser',
  anonymousUserLoaded: 'anonymousUser',
  identityReplaced: { registeredUser: 'none', anonymousUser: 'none' },
  tokenRefreshDue: { registeredUser: 'refreshingRegistered', anonymousUser: 'refreshingAnonymous' },
  registeredTokenForced: 'refreshingRegistered',
  anonymousTokenForced: 'refreshingAnonymous',
  signInStarted: 'loggingIn',
  signInFailed: 'anonymousUser',
  signedIn: 'none',
  loggedOut: 'none',
  retried: 'initializing',
} satisfies Record<string, AuthState | Partial<Record<AuthState, AuthState>>>

/**
 * An event without an entry here can't be sent, since the names come from the table's own keys.
 */
export type AuthEvent = keyof typeof transitions

/**
 * An event with no entry for the current state changes nothing, so one that comes late or twice
 * leaves the state as it is.
 */
export function nextAuthState(state: AuthState, event: AuthEvent): AuthState {
  // The wider type allows the look-up by state: satisfies leaves each entry with just the states
  // it names, and those can't be indexed with any AuthState.
  const transition: AuthState | Partial<Record<AuthState, AuthState>> = transitions[event]
  // tokenRefreshDue turns registeredUser into refreshingRegistered but leaves loggingIn alone,
  // while signedIn, whose entry is a lone state, gives none from everywhere.
  return typeof transition === 'string' ? transition : (transition[state] ?? state)
}
