import { CodeEditor } from './CodeEditor'
import type { Language } from './page/messages'

interface RichConfigEditorProps {
  value: string
  onChangeText: (text: string) => void
  language?: Language
  onSave?: () => void
}

/** Shows a whole document, with its errors marked. Ctrl or Cmd with K tidies it. */
export function RichConfigEditor({ value, ...editor }: RichConfigEditorProps) {
  return <CodeEditor text={value} look="quillmere-code-rich" label="Document editor" {...editor} />
}
