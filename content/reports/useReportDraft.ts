import { useState } from 'react'

export interface ReportDraft {
  /** The second step is open. */
  isDetailed: boolean
  labels: readonly string[]
  notes: string
  isSent: boolean
}

const blank: ReportDraft = { isDetailed: false, labels: [], notes: '', isSent: false }

/** What somebody has begun to say about an item. It waits for them when they close the popup, and stays with its item. */
export function useReportDraft(itemId: string | undefined, isOpen: boolean) {
  const [drafts, setDrafts] = useState<ReadonlyMap<string | undefined, ReportDraft>>(new Map())
  const draft = drafts.get(itemId) ?? blank
  // A sent report keeps its look while the popup slides away.
  if (isOpen && draft.isSent) setDrafts(new Map(drafts).set(itemId, blank))
  const edit = (change: Partial<ReportDraft>) =>
    setDrafts(new Map(drafts).set(itemId, { ...draft, ...change }))
  return { draft, edit }
}
