import { isLost } from '../../foundation/graphql/lostRequests'
import { whyNotMade } from '../../foundation/graphql/useServiceChange'
import { unlessLeft } from '../../foundation/identity/unlessLeft'
import { useToastController } from '../../kit'

type Answer = { success: boolean; message: string | null } | undefined

const wordings = { refusal: 'Failed to send report', failure: 'Error sending report' }

/**
 * Waits for the answer to a report whose popup is already closed, and tells when nobody has received it. Says whether
 * somebody has.
 */
export function useSendReport() {
  const toast = useToastController()

  return async (answer: Promise<Answer>) => {
    function tell(outcome: 'refused' | 'failed' | 'lost', message = '') {
      const text = whyNotMade({ outcome, message }, wordings)
      if (text) toast.show(text, { customData: { type: outcome === 'refused' ? 'warning' : 'error' } })
    }
    try {
      const given = await unlessLeft(answer)
      if (given?.success) return true
      tell('refused', given?.message ?? '')
    } catch (error) {
      tell(isLost(error as Error) ? 'lost' : 'failed', (error as Error).message)
    }
    return false
  }
}
