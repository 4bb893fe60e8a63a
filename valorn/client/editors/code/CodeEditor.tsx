import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { WebView } from 'react-native-webview'

import { Center, LoadingFlame, useKeyboardOfPage } from '../../../../kit'
import { useEditorPage, type CodeEditorProps } from './useEditorPage'

/** A code editor that fills its container: a web page of its own, in a web view. */
export function CodeEditor(props: CodeEditorProps) {
  const webView = useRef<WebView>(null)
  useKeyboardOfPage(webView)
  const [restarts, setRestarts] = useState(0)
  const { page, hear } = useEditorPage(props, (order) => {
    // Line breaks that JSON leaves as they are would end a script's text.
    const text = JSON.stringify(order).replace(
      /[\u2028\u2029]/g,
      (end) => `\\u${end.charCodeAt(0).toString(16)}`,
    )
    webView.current?.injectJavaScript(`obey(${text}); true`)
  })

  /** The system ends the pages of an app in the background when it runs out of memory. */
  const restart = () => setRestarts((count) => count + 1)

  if (!page) return <Waiting />
  return (
    <WebView
      key={restarts}
      ref={webView}
      source={{ html: page }}
      originWhitelist={['about:blank']}
      onMessage={({ nativeEvent }) => hear(JSON.parse(nativeEvent.data))}
      onContentProcessDidTerminate={restart}
      onRenderProcessGone={restart}
      nestedScrollEnabled
      style={styles.page}
    />
  )
}

const Waiting = () => (
  <Center flex={1}>
    <LoadingFlame />
  </Center>
)

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } })
