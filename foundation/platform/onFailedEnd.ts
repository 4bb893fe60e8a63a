const acts = new Set<() => void>()

/** Does this at once when a failure that nobody caught is about to end the app. */
export const onFailedEnd = (act: () => void) => void acts.add(act)

export function tellFailedEnd() {
  for (const act of acts) act()
}
