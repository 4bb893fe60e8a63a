import { useEffect, useEffectEvent, useRef } from 'react'

import { Center, LoadingFlame } from '../../../../kit'
import type { Report } from './page/messages'
import { useEditorPage, type CodeEditorProps } from './useEditorPage'

/** A code editor that fills its container: a web page of its own, in a frame that may do nothing but run it. */
export function CodeEditor(props: CodeEditorProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const { page, hear } = useEditorPage(props, (order) =>
    frame.current?.contentWindow?.postMessage(order, '*'),
  )

  const hearFrame = useEffectEvent(({ source, data }: MessageEvent<Report>) => {
    if (source && source === frame.current?.contentWindow) hear(data)
  })
  useEffect(() => {
    window.addEventListener('message', hearFrame)
    return () => window.removeEventListener('message', hearFrame)
  }, [])

  if (!page) {
    return (
      <Center flex={1}>
        <LoadingFlame />
      </Center>
    )
  }
  return <iframe ref={frame} srcDoc={page} sandbox="allow-scripts" title={props.label} style={fill} />
}

const fill = { flex: 1, width: '100%', height: '100%', border: 0 } as const
