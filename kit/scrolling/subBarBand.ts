/** The scroll offsets between which the bar's lower part slides from shown (floor) to hidden (ceiling). */
export interface SubBarBand {
  floor: number
  ceiling: number
}

const margin = 24

/** Carries the band along with the page, so that scrolling back up shows the sub bar from anywhere. */
export function followScroll(band: SubBarBand, scrollTop: number, subBarHeight: number): SubBarBand {
  'worklet'
  let { floor, ceiling } = band
  const width = subBarHeight + margin

  if (scrollTop <= 0 || ceiling <= 0) {
    floor = 0
    ceiling = width
  }
  if (scrollTop > ceiling) {
    ceiling = scrollTop
    floor = scrollTop - width
  }
  if (scrollTop < floor) {
    floor = scrollTop
    ceiling = scrollTop + width
  }
  return { floor, ceiling }
}
