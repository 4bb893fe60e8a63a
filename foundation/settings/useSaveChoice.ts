import { useToastController } from '../../kit'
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
    const { outcome, message } = await setSettings(changes)
    if (outcome === 'accepted') return true
    const type = outcome === 'refused' ? 'warning' : 'error'
    toast.show(`Error saving settings: ${message}`, { customData: { type } })
    return false
  }
}
