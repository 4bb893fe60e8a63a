import { toError } from './toError'

interface Report {
  /** Told before and after. */
  setLoading: (isLoading: boolean) => void
  tellFailure: (error: Error) => void
  fallbackMessage: string
}

/** Does something between two signs of loading. A failure is told before the second one, and passed on. */
export async function reportOn<Result>(
  { setLoading, tellFailure, fallbackMessage }: Report,
  work: () => Promise<Result>,
) {
  setLoading(true)
  try {
    return await work()
  } catch (error) {
    tellFailure(toError(error, fallbackMessage))
    throw error
  } finally {
    setLoading(false)
  }
}
