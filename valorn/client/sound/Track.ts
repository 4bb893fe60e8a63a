/** A piece of sound, from an address or from the bytes of a file. */
export interface Track {
  /** From 0 to 1. */
  volume: number
  /** Resolves once it can be heard. */
  start: () => Promise<void>
  pause: () => void
  /** Goes back to its beginning. */
  rewind: () => void
  /** Called when it has played to its end. */
  onEnd?: () => void
  /** Ends it for good. */
  release: () => void
}
