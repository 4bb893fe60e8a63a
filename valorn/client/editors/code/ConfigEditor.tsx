import { CodeEditor } from './CodeEditor'
import type { Language } from './page/messages'

interface ConfigEditorProps {
  defaultValue: string
  onChangeText: (text: string) => void
  language?: Language
  onSave?: () => void
}

/** Edits one section of a world's configuration. */
export function ConfigEditor({ defaultValue, ...editor }: ConfigEditorProps) {
  return <CodeEditor text={defaultValue} look="quillmere-code" label="Section editor" {...editor} />
}
