import { useToastController } from '../../kit'
import { whyNotMade } from '../graphql/useServiceChange'
import { useSettings } from './SettingsProvider'
import type { UserSettings } from './SettingsProvider'

/**
 * Changes settings as a person asks, and tells them when it isn't saved: until then it looked as if it were. Answers
 * whether it is.
 */
export function useSaveChoice() {
  const { setSettings } = useSettings()
  const toast = useToastController()

  return async function saveChoice(changes: UserSettings) {
    const result = await setSettings(changes)
    if (result.outcome === 'accepted') return true
    const type = result.outcome === 'refused' ? 'warning' : 'error'
    const text = whyNotMade(result, { failure: 'Error saving settings' })
    if (text) toast.show(text, { customData: { type } })
    return false
  }
}
