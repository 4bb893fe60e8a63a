/** Keeps small text readable above lines and circles. */
export const outlined = {
  textShadowColor: '#000000',
  textShadowRadius: 3,
  textShadowOffset: { width: 0, height: 0 },
} as const
