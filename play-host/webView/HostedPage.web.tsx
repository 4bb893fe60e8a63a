import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import type { HostedPageProps } from './hostedPageProps'

/** What the script in the page reports; the README beside this file tells all of it. */
type Report = { kind: 'address'; url: string } | { kind: 'message'; text: string }

/** How long after the frame's load the page may take to report its address. */
const LONGEST_SILENCE = 2000

const permissions =
  'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox'

/** A browser has no web view: the page sits in a frame, and a script of its own stands in for one. */
export function HostedPage({
  ref,
  address,
  base,
  onLayout,
  onLoadStart,
  onLoad,
  onLoadEnd,
  onFail,
  onAddressChange,
  onMessage,
}: HostedPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const shown = useRef(address)
  const [origin] = useState(() => new URL(base).origin)
  // The name tells the page whom it may listen to, and which of its storages belongs to this opening.
  const [name] = useState(() =>
    JSON.stringify({ client: window.location.origin, opening: Math.random().toString(36).slice(2) }),
  )
  const isAlive = useRef(false)
  const hasLoadedBefore = useRef(false)
  const signOfLife = useRef<ReturnType<typeof setTimeout>>(undefined)

  useImperativeHandle(ref, () => {
    const send = (message: object) => frame.current?.contentWindow?.postMessage(message, origin)
    const whileAtHome = (message: object) => {
      if (shown.current.startsWith(base)) send(message)
    }
    return {
      runScript: (script) => whileAtHome({ kind: 'runScript', script }),
      post: (text) => whileAtHome({ kind: 'post', text }),
      goBack: () => send({ kind: 'goBack' }),
    }
  }, [base, origin])

  /** A frame says "loaded" for the browser's error page too, where no script of ours reports anything. */
  function awaitSignOfLife() {
    if (isAlive.current) finishLoad()
    else signOfLife.current = setTimeout(finishLoad, LONGEST_SILENCE)
  }

  function finishLoad() {
    clearTimeout(signOfLife.current)
    signOfLife.current = undefined
    if (hasLoadedBefore.current) onLoadStart?.()
    if (isAlive.current) onLoad?.()
    else onFail?.()
    onLoadEnd?.()
    hasLoadedBefore.current = true
    isAlive.current = false
  }

  const hear = useEffectEvent((event: MessageEvent) => {
    if (event.source !== frame.current?.contentWindow || event.origin !== origin) return
    const report = event.data as Report
    if (report.kind === 'message' && shown.current.startsWith(base)) onMessage?.(report.text)
    if (report.kind === 'address') {
      isAlive.current = true
      if (signOfLife.current) finishLoad()
      if (report.url === shown.current) return
      shown.current = report.url
      onAddressChange?.(report.url)
    }
  })

  const start = useEffectEvent(() => onLoadStart?.())
  useEffect(() => {
    start()
    window.addEventListener('message', hear)
    return () => {
      window.removeEventListener('message', hear)
      clearTimeout(signOfLife.current)
    }
  }, [])

  return (
    <View style={styles.page} onLayout={onLayout}>
      <iframe
        ref={frame}
        name={name}
        src={address}
        title="Quillmere"
        sandbox={permissions}
        allow="clipboard-write"
        onLoad={awaitSignOfLife}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000' } })
