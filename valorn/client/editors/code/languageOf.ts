import type { Language } from './page/messages'

/** What an editor should take a text for that may be JSON. */
export function languageOf(text: string): Language {
  try {
    JSON.parse(text)
    return 'json'
  } catch {
    return 'text'
  }
}
