/** What the page shares with the client that hosts it. */

declare global {
  interface Window {
    ReactNativeWebView?: { postMessage: (text: string) => void }
  }
}

export const isHosted = () => Boolean(window.ReactNativeWebView)

export const post = (text: string) => window.ReactNativeWebView?.postMessage(text)

export const tell = (message: string, details: object = {}) => post(JSON.stringify({ message, ...details }))

/** The tablet's whole web app, rather than one story in the client's own screen. */
export const isWebApp = () => localStorage.getItem('isTablet') === 'true'

/**
 * Texts such as "rewindToHere". Android hands them to the document, iOS to the window, both without an origin;
 * what has one comes from another window.
 */
export function onHostText(act: (text: string) => void) {
  const hear = (event: Event) => {
    const { data, origin } = event as MessageEvent
    if (typeof data === 'string' && !origin) act(data)
  }
  document.addEventListener('message' as keyof DocumentEventMap, hear)
  window.addEventListener('message', hear)
}
