import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Platform, StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

import { openAddress, useKeyboardOfPage } from '../../kit'
import type { HostedPageProps } from './hostedPageProps'
import { enterStorage, leaveStorage, needsClearing } from './hostedStorage'

/** A page of the web app inside a screen, with a storage that lives only as long as the page is mounted. */
export function HostedPage({
  ref,
  address,
  base,
  onLoadStart,
  onLoad,
  onLoadEnd,
  onFail,
  onEnd,
  onAddressChange,
  onMessage,
  forceDark,
  canOpenWindows,
  ...rest
}: HostedPageProps) {
  const webView = useRef<WebView>(null)
  useKeyboardOfPage(webView)
  const shown = useRef(address)
  const isLoading = useRef(false)
  const isStorageClean = useCleanStorage()

  useImperativeHandle(ref, () => {
    const whileAtHome = (act: (page: WebView) => void) => {
      if (webView.current && shown.current.startsWith(base)) act(webView.current)
    }
    return {
      runScript: (script) => whileAtHome((page) => page.injectJavaScript(onlyAt(originOf(base), script))),
      post: (text) => whileAtHome((page) => page.postMessage(text)),
      goBack: () => webView.current?.goBack(),
    }
  }, [base])

  /** The web view names an address several times while it loads. */
  function arriveAt(url: string) {
    if (!url || url === 'about:blank' || url === shown.current) return
    shown.current = url
    onAddressChange?.(url)
  }

  if (!isStorageClean) return null
  return (
    <WebView
      ref={webView}
      source={{ uri: address }}
      {...rest}
      // A load has a start and a finish on both systems. A page that changes its address without loading anything has
      // only a start on Android, and on iOS only a finish, which looks like any other.
      onLoadStart={({ nativeEvent }) => {
        isLoading.current = true
        onLoadStart?.()
        // iOS names an address before it goes there: a step back would still start from the page before.
        if (Platform.OS !== 'ios') arriveAt(nativeEvent.url)
      }}
      onLoad={({ nativeEvent }) => {
        arriveAt(nativeEvent.url)
        if (isLoading.current && nativeEvent.url.startsWith(base)) onLoad?.()
      }}
      // Comes right after `onLoad`, and after `onError`.
      onLoadEnd={() => {
        if (isLoading.current) onLoadEnd?.()
        isLoading.current = false
      }}
      onError={onFail}
      onHttpError={({ nativeEvent }) => {
        if (nativeEvent.statusCode >= 500) onFail?.()
      }}
      renderError={NoPage}
      onRenderProcessGone={onEnd}
      onContentProcessDidTerminate={onEnd}
      // Android opens a new window in the browser by itself; iOS would load it in the page's place.
      onOpenWindow={
        Platform.OS === 'ios' ? ({ nativeEvent }) => openAddress(nativeEvent.targetUrl) : undefined
      }
      onMessage={({ nativeEvent }) => {
        const isAtHome = shown.current.startsWith(base) && originOf(nativeEvent.url) === originOf(base)
        if (isAtHome) onMessage?.(nativeEvent.data)
      }}
      incognito
      forceDarkOn={forceDark}
      javaScriptCanOpenWindowsAutomatically={canOpenWindows}
      automaticallyAdjustContentInsets={false}
      automaticallyAdjustsScrollIndicatorInsets={false}
      contentInsetAdjustmentBehavior="never"
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      hideKeyboardAccessoryView
      style={styles.page}
    />
  )
}

/** Says when the page may load. */
function useCleanStorage() {
  const [isClean, setIsClean] = useState(!needsClearing)
  useEffect(() => {
    let isGone = false
    void enterStorage().then(() => {
      if (!isGone) setIsClean(true)
    })
    return () => {
      isGone = true
      leaveStorage()
    }
  }, [])
  return isClean
}

/** Android names only the origin of a message, iOS the page's whole address. */
const originOf = (address: string) => address.split('/', 3).join('/')

/** The page may have given way to another site's since the client last heard of it. */
const onlyAt = (origin: string, script: string) =>
  `if (location.origin === ${JSON.stringify(origin)}) {\n${script}\n}`

/** The screen tells about a failure in its own words. */
const NoPage = () => <></>

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } })
