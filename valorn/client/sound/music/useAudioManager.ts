import { createContext, useContext } from 'react'

import type { MusicPlayer, MusicState } from './MusicPlayer'

export type Music = MusicState & Pick<MusicPlayer, 'playAudio' | 'stopAudio' | 'resumeAudio' | 'adjustVolume'>

/** Outside the mode nobody plays. */
export const silence: Music = {
  playingMusic: false,
  audioState: 'idle',
  playAudio() {},
  stopAudio() {},
  async resumeAudio() {},
  adjustVolume() {},
}

export const MusicContext = createContext(silence)

/** The mode's background music. */
export const useAudioManager = () => useContext(MusicContext)
