import { useState } from 'react'
import type { ReactNode } from 'react'

import { ChildEditorContext } from './childEditorContext'
import { EditChildScenarioModal } from './EditChildScenarioModal'
import type { Opened } from './EditChildScenarioModal'

/** Where the options of a tree within it are edited. The tree can't hold their editor, which may hold a tree. */
export function ChildEditor({ children }: { children: ReactNode }) {
  const [opened, setOpened] = useState<Opened>(null)
  return (
    <ChildEditorContext value={(shortId) => setOpened({ shortId })}>
      {children}
      <EditChildScenarioModal state={[opened, setOpened]} />
    </ChildEditorContext>
  )
}
