import type { Ref } from 'react'

/** What a screen can do to the page that it hosts. */
export interface HostedPageHandle {
  runScript: (script: string) => void
  post: (text: string) => void
  goBack: () => void
}

export interface HostedPageProps {
  ref?: Ref<HostedPageHandle>
  address: string
  /**
   * The web app's own address. Scripts, texts and messages pass only while the page's address begins with it, so
   * that no other site gets the session or speaks for the web app.
   */
  base: string
  onLayout?: () => void
  onLoadStart?: () => void
  /** A page of the web app has loaded, with all it needs. */
  onLoad?: () => void
  /** A load is over, whether it succeeded or not. */
  onLoadEnd?: () => void
  /** The page couldn't be loaded. */
  onFail?: () => void
  /** The page was there and is no more: it has crashed, or the system needed its memory. */
  onEnd?: () => void
  /** Called once for each change of the address, also when the page changes it without loading anew. */
  onAddressChange?: (address: string) => void
  onMessage?: (text: string) => void
  /** Darkens pages that have no dark look of their own (Android). */
  forceDark?: boolean
  /** The page may open windows by itself. */
  canOpenWindows?: boolean
}
