interface OpenOverlay {
  close: () => void
  /** It stays with its page, and is found there again by those who come back from another one. */
  isOfPage: boolean
}

/** The newest comes last. */
const overlays: OpenOverlay[] = []

export const newestOverlay = () => overlays.at(-1)

/** Gives the function to call once it has closed. */
export function noteOverlay(overlay: OpenOverlay) {
  overlays.push(overlay)
  return () => void overlays.splice(overlays.indexOf(overlay), 1)
}

/** For whoever is led to another page from outside: above that nothing may stay open. */
export const closeOverlays = () =>
  [...overlays].reverse().forEach(({ close, isOfPage }) => isOfPage || close())
