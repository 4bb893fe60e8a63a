import { useEffect, useLayoutEffect, useRef, useState } from 'react'

import { applyChanges, type Language, type Look, type Order, type Report } from './page/messages'

export interface CodeEditorProps {
  /** Replaces the editor's text whenever it is another one. */
  text: string
  onChangeText: (text: string) => void
  /** Of the text that the editor is opened with. */
  language?: Language
  look: Look
  /** What a screen reader calls it. */
  label: string
  /** Ctrl or Cmd with S, which the page would keep to itself. */
  onSave?: () => void
}

/** The editor's page, once it is loaded, and the talk with it. */
export function useEditorPage(
  { text, onChangeText, language = 'json', look, label, onSave }: CodeEditorProps,
  send: (order: Order) => void,
) {
  const [page, setPage] = useState<string>()
  /** The text in the page; nothing before it is open. */
  const current = useRef<string>(undefined)

  useEffect(() => {
    let isMounted = true
    void import('./editorPage.packed').then((module) => {
      if (isMounted) setPage(module.default)
    })
    return () => {
      isMounted = false
    }
  }, [])

  useLayoutEffect(() => {
    if (current.current === undefined || current.current === text) return
    current.current = text
    send({ kind: 'replace', text })
  }, [text, send])

  function hear(report: Report) {
    if (report.kind === 'ready') {
      current.current = text
      send({ kind: 'open', text, language, look, label })
    } else if (report.kind === 'save') onSave?.()
    else if (current.current !== undefined) {
      current.current = applyChanges(current.current, report.changes)
      onChangeText(current.current)
    }
  }

  return { page, hear }
}
