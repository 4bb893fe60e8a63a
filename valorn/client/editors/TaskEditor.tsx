import { EditorFrame } from './EditorFrame'

interface TaskEditorProps {
  onClose: () => void
}

/** What the AI was asked last, to be changed and asked again. */
export function TaskEditor({ onClose }: TaskEditorProps) {
  return <EditorFrame onClose={onClose} />
}
