/** The scroll offset at which a cover has come to rest. What follows it keeps its pace beyond. */
const END = 460

const between = (offset: number, start: number, end: number) => {
  'worklet'
  return start + (end - start) * (offset / END)
}

export const ambienceOpacity = (offset: number) => {
  'worklet'
  return between(offset, 1, 0)
}

export const coverDarkness = (offset: number) => {
  'worklet'
  return between(offset, 0, 0.9)
}

/** A copy behind a panel moves down as far as the panel scrolls up, and so keeps its place on the screen. */
export const coverTransform = (offset: number, { isCopy = false, isScaled = true }) => {
  'worklet'
  return [{ translateY: isCopy ? offset : 0 }, { scale: isScaled ? between(offset, 1.1, 1) : 1 }]
}
