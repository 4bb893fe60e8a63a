import { createContext } from 'react'

/** Opens the editor of an option above the one that shows its tree. */
export const ChildEditorContext = createContext<(shortId: string) => void>(() => {})
