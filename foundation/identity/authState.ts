/** Where the start-up of identity, GraphQL client and current user stands. */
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
