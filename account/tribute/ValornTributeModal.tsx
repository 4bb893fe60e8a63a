/** Asks generous players for a tribute; it has nothing to offer until the tribute page does. */
export function ValornTributeModal() {
  return null
}
