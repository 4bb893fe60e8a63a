import { act } from '@testing-library/react-native'
import { Component } from 'react'
import type { WebViewProps } from 'react-native-webview'

type LoadEvent = Parameters<NonNullable<WebViewProps['onLoad']>>[0]
type MessageEvent = Parameters<NonNullable<WebViewProps['onMessage']>>[0]

/** Every page that the client has opened, the latest last. */
export const openedPages: WebView[] = []

export const latestPage = () => openedPages[openedPages.length - 1]

/**
 * Stands in for the native web view in tests, which have no browser:
 * `jest.mock('react-native-webview', () => jest.requireActual('./testing/scriptedWebView'))`.
 * A test reads what the page got and says what the page does.
 */
export class WebView extends Component<WebViewProps> {
  readonly address = (this.props.source as { uri: string }).uri
  readonly history = [this.address]
  readonly storage = new Map<string, string>()
  /** What the client posted. */
  readonly heard: string[] = []

  componentDidMount() {
    openedPages.push(this)
  }

  render() {
    return null
  }

  injectJavaScript(script: string) {
    const localStorage = { setItem: (key: string, value: string) => this.storage.set(key, value) }
    new Function('localStorage', script)(localStorage)
  }

  postMessage(text: string) {
    this.heard.push(text)
  }

  goBack() {
    if (this.history.length > 1) this.history.pop()
    this.tellAddress()
  }

  load() {
    return act(async () => {
      this.props.onLoadStart?.(this.event())
      this.props.onLoad?.(this.event())
      this.props.onLoadEnd?.(this.event())
      this.tellAddress()
    })
  }

  goTo(url: string) {
    return act(async () => {
      this.history.push(url)
      this.tellAddress()
    })
  }

  say(message: string, details: object = {}) {
    return this.post(JSON.stringify({ message, ...details }))
  }

  post(text: string) {
    const { origin } = new URL(this.history.at(-1)!)
    const event = { nativeEvent: { url: origin, data: text } } as MessageEvent
    return act(async () => this.props.onMessage?.(event))
  }

  /** A web view names an address when it starts to load it and again when it has. */
  private tellAddress() {
    const { nativeEvent } = this.event()
    this.props.onNavigationStateChange?.(nativeEvent)
    this.props.onNavigationStateChange?.(nativeEvent)
  }

  private event() {
    return { nativeEvent: { url: this.history.at(-1) } } as LoadEvent
  }
}
