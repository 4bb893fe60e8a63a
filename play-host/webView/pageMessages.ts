/** What a hosted page says to its screen. */
export interface WebViewMessage {
  /** The kind. */
  message?: string
  /** An address to open outside the app; a message that has one means nothing else. */
  url?: string
  key?: string
  value?: unknown
  /** Name of the cached query that `data` answers for `variables`. */
  query?: string
  data?: unknown
  variables?: unknown
}

/** What a screen posts into the play page, as plain text. */
export type GameScreenMessage = 'rewindToHere' | 'finishEditing' | 'keyboardDidShow' | 'keyboardDidHide'

/** Text that isn't a JSON object says nothing, nor does a field of the wrong type. */
export function readPageMessage(text: string): WebViewMessage {
  const { message, url, key, query, ...rest } = readObject(text)
  return { message: textOf(message), url: textOf(url), key: textOf(key), query: textOf(query), ...rest }
}

function readObject(text: string): Record<string, unknown> {
  try {
    return Object(JSON.parse(text))
  } catch {
    return {}
  }
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined)

/** How far the loading bar has come at each phase of the web view; the page's messages go on from there. */
export const phaseProgress = { laidOut: 0.05, loadStarted: 0.1, loaded: 0.2, loadEnded: 0.3 }
