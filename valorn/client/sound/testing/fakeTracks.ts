import type { Track } from '../Track'

export interface FakeTrack extends Track {
  address: string
  state: 'new' | 'playing' | 'paused' | 'released'
  /** Plays it to its end. */
  finish: () => void
}

/** What was opened, in order. A test takes `openTrack` in the place of the app's own. */
export const opened: FakeTrack[] = []

/** What the next starts come to, if they fail. */
export const failures: Error[] = []

export function openTrack(address: string): Track {
  const track: FakeTrack = {
    address,
    volume: 1,
    state: 'new',
    async start() {
      const failure = failures.shift()
      if (failure) throw failure
      if (track.state !== 'released') track.state = 'playing'
    },
    pause: () => {
      track.state = 'paused'
    },
    rewind() {},
    release: () => {
      track.state = 'released'
    },
    finish: () => track.onEnd?.(),
  }
  opened.push(track)
  return track
}
