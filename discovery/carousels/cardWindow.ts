/** How many cards a wide row shows at once. */
export function columnsOf({ desktop, laptop, tablet }: Record<'desktop' | 'laptop' | 'tablet', boolean>) {
  if (desktop) return 4
  if (laptop) return 3
  return tablet ? 2 : 1
}

/** The part of a row that is in view: its first card, out of `count`, `columns` at a time. */
interface CardWindow {
  first: number
  columns: number
  count: number
}

/** How many cards the row can still go on, at most a whole window. */
export const stepForward = ({ first, columns, count }: CardWindow) =>
  Math.max(0, Math.min(columns, count - first - columns))

export const stepBack = ({ first, columns }: CardWindow) => Math.min(columns, first)
