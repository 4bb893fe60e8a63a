interface Page {
  isMobile: boolean
  topInset: number
  paddingTop: number
  paddingBottom: number
}

const mobileBar = 56
const desktopBar = 80

/** Keeps a page clear of the bar above it, and its end clear of what floats at the bottom. */
export function pagePadding({ isMobile, topInset, paddingTop, paddingBottom }: Page) {
  const bar = isMobile ? mobileBar + topInset + paddingTop : desktopBar + 24
  return { paddingTop: bar + paddingTop, paddingBottom: bar + paddingBottom + 104 }
}
