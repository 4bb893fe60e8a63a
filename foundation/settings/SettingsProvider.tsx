import { createContext, useContext } from 'react'
import type { ReactNode } from 'react'

/** The service's defaults overlaid by what the user has changed; each capability names its own keys. */
export type UserSettings = Record<string, unknown>

export interface SettingsContext {
  settings?: UserSettings
  /** Shows the changed keys at once and saves them; `onSaved` runs once the service has them. */
  setSettings: (changes: UserSettings, onSaved?: () => void) => void
}

const Context = createContext<SettingsContext>({ setSettings: () => {} })

export const useSettings = () => useContext(Context)

export function SettingsProvider({ children }: { children: ReactNode }) {
  return children
}
