import { createAudioPlayer } from 'expo-audio'

import type { Track } from './Track'

export function openTrack(address: string): Track {
  const player = createAudioPlayer(address)
  let failure: Error | undefined
  let starting: { resolve: () => void; reject: (error: Error) => void } | undefined

  // Loading begins with the player, and so can fail before anybody starts it.
  player.addListener('playbackStatusUpdate', ({ playing, error, didJustFinish }) => {
    if (error) {
      failure = new Error(error)
      starting?.reject(failure)
    } else if (playing) starting?.resolve()
    if (didJustFinish) track.onEnd?.()
  })

  const track: Track = {
    get volume() {
      return player.volume
    },
    set volume(volume) {
      player.volume = volume
    },
    start: () =>
      new Promise((resolve, reject) => {
        starting = { resolve, reject }
        if (failure) reject(failure)
        else player.play()
      }),
    pause: () => player.pause(),
    rewind: () => void player.seekTo(0),
    release: () => {
      player.pause()
      player.release()
    },
  }
  return track
}
