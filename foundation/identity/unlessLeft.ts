import { getCurrentUser } from './identityService'

/**
 * Waits for what comes of something a person asked for. If they have left by then, it never comes: whoever uses the app next
 * is told nothing of it, and nothing goes on from there.
 */
export async function unlessLeft<Result>(work: Promise<Result>): Promise<Result> {
  const asker = getCurrentUser()?.uid
  const hasLeft = () => getCurrentUser()?.uid !== asker
  try {
    const result = await work
    if (!hasLeft()) return result
  } catch (error) {
    if (!hasLeft()) throw error
  }
  return new Promise(() => {})
}
