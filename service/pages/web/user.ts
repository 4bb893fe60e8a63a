/*
 * Loads the signed-in user for the page, telling the host how that went, and reads and saves their
 * text size.
 */
import { tell } from './host'
import { ask } from './service'

export interface User {
  id: string
  username: string | null
  isDeveloper: boolean | null
  shouldPromptReview: boolean | null
  settings: { accessibleTextSize?: string } | null
  profile: { title: string | null; thumbImageUrl: string | null } | null
}

const PAGE_USER = `query PageUser {
  user { id username isDeveloper shouldPromptReview settings profile { title thumbImageUrl } }
}`

export async function loadUser() {
  try {
    const { user } = await ask<{ user: User }>(PAGE_USER)
    tell('userContextLoaded')
    return user
  } catch (error) {
    // The host hears of the failure, and the error still goes on to the caller, who has no user to
    // work with.
    tell('userContextFailed', { detail: String(error) })
    throw error
  }
}

export const textSizes = ['default', 'large', 'larger', 'big', 'mega', 'huge']

/**
 * Without settings, or without a size in them, this is 'default'.
 */
export const textSizeOf = ({ settings }: User) => settings?.accessibleTextSize ?? textSizes[0]

const SAVE_TEXT_SIZE = `mutation PageSaveTextSize($settings: JSONObject!) {
  saveSettings(settings: $settings) { success message }
}`

/** Saves it for all the places where the person reads. */
export async function saveTextSize(user: User, accessibleTextSize: string) {
  // The page's own copy changes before the service answers, so `textSizeOf` gives the new size at
  // once. The spread keeps the other settings and copes with null.
  user.settings = { ...user.settings, accessibleTextSize }
  const { saveSettings } = await ask<{ saveSettings: { success: boolean; message: string } }>(
    SAVE_TEXT_SIZE,
    {
      settings: { accessibleTextSize },
    },
  )
  if (!saveSettings.success) throw new Error(saveSettings.message)
}
