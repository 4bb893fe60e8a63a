import { useState } from 'react'

export interface ReportDraft {
  /** The second step is open. */
  isDetailed: boolean
  labels: readonly string[]
  notes: string
  delivery: 'none' | 'underway' | 'accepted'
}

const blank: ReportDraft = { isDetailed: false, labels: [], notes: '', delivery: 'none' }

/**
 * What somebody has begun to say about an item. It waits for them when they close the popup, stays with its item, and
 * is gone once a report has been accepted.
 */
export function useReportDraft(itemId: string | undefined, isOpen: boolean) {
  const [drafts, setDrafts] = useState<ReadonlyMap<string | undefined, ReportDraft>>(new Map())
  const draft = drafts.get(itemId) ?? blank
  const put = (next: ReportDraft) => setDrafts((held) => new Map(held).set(itemId, next))

  // An accepted report keeps its look while the popup slides away.
  if (isOpen && draft.delivery === 'accepted') put(blank)

  return {
    draft,
    edit: (change: Partial<ReportDraft>) => put({ ...draft, ...change }),

    /** `report` says whether the report was accepted. */
    async send(report: () => Promise<boolean>) {
      const sent: ReportDraft = { ...draft, delivery: 'underway' }
      put(sent)
      const isAccepted = await report()
      setDrafts((held) => {
        const current = held.get(itemId) ?? blank
        // What was written in the meantime hasn't been reported yet.
        const delivery = isAccepted && current === sent ? 'accepted' : 'none'
        return new Map(held).set(itemId, { ...current, delivery })
      })
    },
  }
}
