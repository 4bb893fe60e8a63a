import { requireOptionalNativeModule } from 'expo'

/** Only Android's web views share a storage that outlives them, also the private ones. */
const webStorage = requireOptionalNativeModule<{ deleteAllData: () => Promise<void> }>('WebStorage')

let openPages = 0

/** The next person must not find whom the last page had signed in. A page that is still open keeps its storage. */
async function clearUnlessInUse() {
  if (openPages > 0) return
  await webStorage?.deleteAllData().catch((error) => console.warn('The web storage stays as it is:', error))
}

export const needsClearing = webStorage !== null

/** A hosted page may load once this is done. */
export async function enterStorage() {
  const cleared = clearUnlessInUse()
  openPages += 1
  await cleared
}

export function leaveStorage() {
  openPages -= 1
  void clearUnlessInUse()
}
