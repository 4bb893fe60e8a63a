/** The people anybody may sign in as. The identity emulator knows them from its start. */
export const accounts = {
  player: { uid: 'firebase-mira', email: 'mira@quillmere.test', emailVerified: true },
  storyteller: { uid: 'firebase-tobias', email: 'tobias@quillmere.test', emailVerified: true },
  developer: { uid: 'firebase-ines', email: 'ines@quillmere.test', emailVerified: true },
  newcomer: { uid: 'firebase-pip', email: 'pip@quillmere.test', emailVerified: false },
}

export const PASSWORD = 'storyteller'
