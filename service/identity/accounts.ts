/** The people anybody may sign in as. The identity emulator knows them from its start. */
export const accounts = {
  player: { uid: 'firebase-mira', email: 'mira@quillmere.test', emailVerified: true },
  storyteller: { uid: 'firebase-tobias', email: 'tobias@quillmere.test', emailVerified: true },
  developer: { uid: 'firebase-ines', email: 'ines@quillmere.test', emailVerified: true },
  newcomer: { uid: 'firebase-pip', email: 'pip@quillmere.test', emailVerified: false },
  /** May choose a gift for an outage. */
  compensated: { uid: 'firebase-odile', email: 'odile@quillmere.test', emailVerified: true },
  /** Is asked for a tribute. */
  patron: { uid: 'firebase-bram', email: 'bram@quillmere.test', emailVerified: true },
  /** Has announcements waiting that open by themselves. */
  addressee: { uid: 'firebase-juno', email: 'juno@quillmere.test', emailVerified: true },
  /** Somebody takes this address from her at the start, so that there is a link to take it back. */
  robbed: { uid: 'firebase-greta', email: 'greta@quillmere.test', emailVerified: true },
}

export const THIEFS_ADDRESS = 'greta@elsewhere.test'

export const PASSWORD = 'storyteller'
