import { useState } from 'react'

import { useResources } from '../../foundation/resources/useResources'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'

/** What the service finds in the user's settings under `reward`, once the offer has been answered. */
export interface OutageGiftRecord {
  type: 'rewards'
  response: 'Gift from outage' | 'No thanks'
  maxCredits: number
  receivedCredits: number
}

export const accepted = (amount: number): OutageGiftRecord => ({
  type: 'rewards',
  response: 'Gift from outage',
  maxCredits: amount,
  receivedCredits: amount,
})

export const declined: OutageGiftRecord = {
  type: 'rewards',
  response: 'No thanks',
  maxCredits: 720,
  receivedCredits: 0,
}

/** Answers the offer once, and tells when the service has the answer; which one is still on its way. */
export function useGiftAnswer(onSaved: (reward: OutageGiftRecord) => void) {
  const saveChoice = useSaveChoice()
  const { refetch: refetchBalances } = useResources()
  const [saving, setSaving] = useState<OutageGiftRecord['response']>()

  async function answer(reward: OutageGiftRecord) {
    if (saving) return
    setSaving(reward.response)
    const isSaved = await saveChoice({ reward })
    setSaving(undefined)
    if (!isSaved) return
    refetchBalances()
    onSaved(reward)
  }
  return [answer, saving] as const
}
