import { createAudioPlayer } from 'expo-audio'
import type { AudioPlayer } from 'expo-audio'
import { AppState } from 'react-native'

import type { Track } from './Track'

/** The players of the tracks that are to be heard, whether they are or not. */
const wanted = new Set<AudioPlayer>()

/** Starts again what the system has paused, because the earphones came out or another app played. It doesn't by itself. */
export function goOn() {
  for (const player of wanted) if (!player.playing) player.play()
}

AppState.addEventListener('change', (state) => {
  if (state === 'active') goOn()
})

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
    if (error || didJustFinish) wanted.delete(player)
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
        if (failure) return reject(failure)
        wanted.add(player)
        player.play()
      }),
    pause() {
      wanted.delete(player)
      player.pause()
    },
    rewind: () => void player.seekTo(0),
    release() {
      track.pause()
      // Android would keep it in memory.
      player.remove()
      player.release()
    },
  }
  return track
}
