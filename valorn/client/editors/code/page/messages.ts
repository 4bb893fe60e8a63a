/** What sets one editor apart from the other. */
export type Look = 'quillmere-code' | 'quillmere-code-rich'
export type Language = 'json' | 'text'

/** What the app tells the page. */
export type Order =
  | { kind: 'open'; text: string; language: Language; look: Look; label: string }
  | { kind: 'replace'; text: string }

/** A stretch of the text as it was, and what stands there now. */
export interface Change {
  from: number
  to: number
  insert: string
}

/** What the page tells the app. The changes of one edit go by the text before it. */
export type Report = { kind: 'ready' } | { kind: 'changed'; changes: Change[] } | { kind: 'save' }

/** The text after an edit. A whole world may take 100,000 changes, so nothing is copied twice. */
export function applyChanges(text: string, changes: Change[]) {
  let end = 0
  const parts = changes.flatMap(({ from, to, insert }) => {
    const kept = text.slice(end, from)
    end = to
    return [kept, insert]
  })
  return parts.join('') + text.slice(end)
}
