/** The channel that a hosting web view opens into the page it shows. */
interface HostWindow {
  ReactNativeWebView?: { postMessage: (text: string) => void }
}

/** Hands a record to the app whose web view shows this client; does nothing when it isn't hosted. */
export function postToHostPage(message: Record<string, unknown>) {
  const host = (globalThis as HostWindow).ReactNativeWebView
  host?.postMessage(JSON.stringify(message))
}

export const sendWebViewMessage = (kind: string, detail?: string) => postToHostPage({ message: kind, detail })
