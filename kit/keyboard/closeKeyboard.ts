import { useEffect, type RefObject } from 'react'
import { Keyboard } from 'react-native'

interface WebPage {
  injectJavaScript: (script: string) => void
}

const pages = new Set<RefObject<WebPage | null>>()

/** Ends somebody's typing, also in the field of a web view, which the system's own way doesn't reach. */
export function closeKeyboard() {
  Keyboard.dismiss()
  for (const page of pages) page.current?.injectJavaScript('document.activeElement?.blur(); true')
}

/** For whatever shows a web page with fields. */
export function useKeyboardOfPage(page: RefObject<WebPage | null>) {
  useEffect(() => {
    pages.add(page)
    return () => void pages.delete(page)
  }, [page])
}
