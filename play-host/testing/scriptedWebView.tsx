import { act } from '@testing-library/react-native'
import { Component } from 'react'
import { Platform } from 'react-native'
import type { WebViewNavigation, WebViewProps } from 'react-native-webview'

type LoadEvent = Parameters<NonNullable<WebViewProps['onLoad']>>[0]
type OpenWindowEvent = Parameters<NonNullable<WebViewProps['onOpenWindow']>>[0]
type MessageEvent = Parameters<NonNullable<WebViewProps['onMessage']>>[0]

/** Every page that the client has opened, the latest last. */
export const openedPages: WebView[] = []

export const latestPage = () => openedPages[openedPages.length - 1]

/**
 * Stands in for the native web view in tests, which have no browser:
 * `jest.mock('react-native-webview', () => jest.requireActual('./testing/scriptedWebView'))`.
 * A test reads what the page got and says what the page does. The client hears of it as `Platform.OS` tells it:
 *
 * |                       | iOS                                         | Android                           |
 * | --------------------- | ------------------------------------------- | --------------------------------- |
 * | a page loads          | a start before it goes there, then a finish | a start once there, then a finish |
 * | the address changes   | a finish alone                              | a start alone                     |
 * | a new window opens    | in the page's place, unless the client asks | in the browser                    |
 */
export class WebView extends Component<WebViewProps> {
  readonly address = (this.props.source as { uri: string }).uri
  readonly history = [this.address]
  readonly storage = new Map<string, string>()
  /** What the client posted. */
  readonly heard: string[] = []
  /** The entries of the history that came by a load. The others belong to the page before them. */
  private readonly loaded = new Set([0])

  componentDidMount() {
    openedPages.push(this)
  }

  render() {
    return null
  }

  injectJavaScript(script: string) {
    const localStorage = { setItem: (key: string, value: string) => this.storage.set(key, value) }
    const document = { activeElement: null }
    new Function('document', 'localStorage', 'location', script)(
      document,
      localStorage,
      new URL(this.current),
    )
  }

  postMessage(text: string) {
    this.heard.push(text)
  }

  /** A command to the native side, which carries it out when the client has finished speaking. */
  goBack() {
    void Promise.resolve().then(() => {
      if (this.history.length === 1) return
      const wasLoaded = this.loaded.delete(this.history.length - 1)
      this.history.pop()
      if (wasLoaded) this.tellLoad('backforward')
      else this.tellChange('backforward')
    })
  }

  /** The page loads, at first or once more. */
  load() {
    return act(async () => this.tellLoad('other'))
  }

  /** The page changes its address without loading anything. */
  goTo(url: string) {
    return act(async () => {
      this.history.push(url)
      this.tellChange('other')
    })
  }

  /** The page gives way to another one. */
  async followLink(url: string) {
    const goThere = () => {
      this.loaded.add(this.history.push(url) - 1)
    }
    if (Platform.OS !== 'ios') goThere()
    await act(async () => this.tellStart(url, 'click'))
    if (Platform.OS === 'ios') goThere()
    await act(async () => this.tellFinish('other'))
  }

  async openWindow(targetUrl: string) {
    if (Platform.OS !== 'ios') return
    const { onOpenWindow } = this.props
    if (onOpenWindow) await act(async () => onOpenWindow({ nativeEvent: { targetUrl } } as OpenWindowEvent))
    else await this.followLink(targetUrl)
  }

  say(message: string, details: object = {}) {
    return this.post(JSON.stringify({ message, ...details }))
  }

  post(text: string) {
    const url = Platform.OS === 'ios' ? this.current : new URL(this.current).origin
    const event = { nativeEvent: { url, data: text } } as MessageEvent
    return act(async () => this.props.onMessage?.(event))
  }

  private get current() {
    return this.history.at(-1)!
  }

  private tellLoad(type: WebViewNavigation['navigationType']) {
    this.tellStart(this.current, type)
    this.tellFinish('other')
  }

  private tellChange(type: WebViewNavigation['navigationType']) {
    if (Platform.OS === 'ios') this.tellFinish(type)
    else this.tellStart(this.current, type)
  }

  private tellStart(url: string, type: WebViewNavigation['navigationType']) {
    const event = this.event(url, type)
    this.props.onLoadStart?.(event)
    this.props.onNavigationStateChange?.(event.nativeEvent)
  }

  private tellFinish(type: WebViewNavigation['navigationType']) {
    const event = this.event(this.current, type)
    this.props.onLoad?.(event)
    this.props.onLoadEnd?.(event)
    this.props.onNavigationStateChange?.(event.nativeEvent)
  }

  /** Only iOS names a type, and names one every time. */
  private event(url: string, navigationType: WebViewNavigation['navigationType']) {
    return {
      nativeEvent: { url, title: 'Quillmere', ...(Platform.OS === 'ios' && { navigationType }) },
    } as LoadEvent
  }
}
