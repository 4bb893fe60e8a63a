/** What a mutation says when it won't. */
export const refused = (message: string) => ({ success: false, message })

const PAGE = 50
const LONGEST_PAGE = 500

export interface Paging {
  limit?: number | null
  offset?: number | null
}

/** The part of a list that was asked for; past its end there is nothing. */
export function page<Item>(list: readonly Item[], { limit, offset }: Paging) {
  const start = Math.max(0, offset ?? 0)
  return list.slice(start, start + Math.min(LONGEST_PAGE, Math.max(0, limit ?? PAGE)))
}
