import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'
import type { WebViewNavigation } from 'react-native-webview'

import type { HostedPageProps } from './hostedPageProps'
import { enterStorage, leaveStorage, needsClearing } from './hostedStorage'

/** A page of the web app inside a screen, with a storage that lives only as long as the page is mounted. */
export function HostedPage({
  ref,
  address,
  base,
  onLoad,
  onFail,
  onEnd,
  onAddressChange,
  onMessage,
  forceDark,
  canOpenWindows,
  ...phases
}: HostedPageProps) {
  const webView = useRef<WebView>(null)
  const shown = useRef(address)
  const isStorageClean = useCleanStorage()

  useImperativeHandle(ref, () => {
    const whileAtHome = (act: (page: WebView) => void) => {
      if (webView.current && shown.current.startsWith(base)) act(webView.current)
    }
    return {
      runScript: (script) => whileAtHome((page) => page.injectJavaScript(script)),
      post: (text) => whileAtHome((page) => page.postMessage(text)),
      goBack: () => webView.current?.goBack(),
    }
  }, [base])

  /** The web view names an address several times while it loads. */
  function follow({ url }: Pick<WebViewNavigation, 'url'>) {
    if (!url || url === 'about:blank' || url === shown.current) return
    shown.current = url
    onAddressChange?.(url)
  }

  if (!isStorageClean) return null
  return (
    <WebView
      ref={webView}
      source={{ uri: address }}
      {...phases}
      onLoad={({ nativeEvent }) => {
        // iOS also says so when the page changes its address without loading anything.
        if (!nativeEvent.navigationType && nativeEvent.url.startsWith(base)) onLoad?.()
      }}
      onError={onFail}
      onHttpError={({ nativeEvent }) => {
        if (nativeEvent.statusCode >= 500) onFail?.()
      }}
      renderError={NoPage}
      onRenderProcessGone={onEnd}
      onContentProcessDidTerminate={onEnd}
      onNavigationStateChange={follow}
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

/** The screen tells about a failure in its own words. */
const NoPage = () => <></>

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } })
