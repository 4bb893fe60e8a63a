import { useState } from 'react'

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

/** Answers the offer once; whether the service has it, and whether it is still on its way. */
export function useGiftAnswer() {
  const saveChoice = useSaveChoice()
  const [isSaving, setSaving] = useState(false)

  async function answer(reward: OutageGiftRecord) {
    if (isSaving) return false
    setSaving(true)
    const isSaved = await saveChoice({ reward })
    setSaving(false)
    return isSaved
  }
  return [answer, isSaving] as const
}
