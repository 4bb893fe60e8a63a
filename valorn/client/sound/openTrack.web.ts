import type { Track } from './Track'

export function openTrack(address: string): Track {
  const element = new Audio(address)
  const track: Track = {
    get volume() {
      return element.volume
    },
    set volume(volume) {
      element.volume = volume
    },
    start: () => element.play(),
    pause: () => element.pause(),
    rewind: () => {
      element.currentTime = 0
    },
    release: () => {
      element.pause()
      // Ends the download, too.
      element.removeAttribute('src')
      element.load()
    },
  }
  element.addEventListener('ended', () => track.onEnd?.())
  return track
}

/** For phones: what a browser pauses, it lets go on. */
export function goOn() {}
