import { useEffect } from 'react'

import { MusicPlayer } from './MusicPlayer'
import { silence, type Music } from './useAudioManager'

/** Plays for as long as it is mounted. */
export function Musician({ onChange }: { onChange: (music: Music) => void }) {
  useEffect(() => {
    const player = new MusicPlayer((state) => onChange({ ...operations, ...state }))
    const { playAudio, stopAudio, resumeAudio, adjustVolume } = player
    const operations = { playAudio, stopAudio, resumeAudio, adjustVolume }
    onChange({ ...silence, ...operations })
    return () => {
      player.end()
      onChange(silence)
    }
  }, [onChange])

  return null
}
