import { TextArea } from '../../../kit'
import type { CodeEditorProps } from '../editors/code/useEditorPage'

/** For tests, which have no web view: the code editor as a plain text field. */
export function CodeEditor({ text, label, onChangeText }: CodeEditorProps) {
  return <TextArea aria-label={label} value={text} onChangeText={onChangeText} />
}
