import { useToastController } from '../../kit'

type Outcome = { success: boolean; message: string | null } | undefined

/**
 * Waits for the answer to a report whose popup is already closed, and tells when nobody has received it. Says whether
 * somebody has.
 */
export function useSendReport() {
  const toast = useToastController()
  return async (answer: Promise<Outcome>) => {
    try {
      const outcome = await answer
      if (outcome?.success) return true
      toast.show(`Failed to send report: ${outcome?.message ?? ''}`, { customData: { type: 'warning' } })
    } catch (error) {
      toast.show(`Error sending report: ${(error as Error).message}`, { customData: { type: 'error' } })
    }
    return false
  }
}
