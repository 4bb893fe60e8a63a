import { openTrack } from '../openTrack'

/** A clip of an MP3 file in base64; nothing if it isn't one. */
export function stringToAudio(audio: string | null | undefined) {
  try {
    if (!audio) throw new Error('There is no audio')
    if (!/^[a-z0-9+/]+={0,2}$/i.test(audio)) throw new Error('The audio is not in base64')
    return openTrack(`data:audio/mpeg;base64,${audio}`)
  } catch (error) {
    console.error('Error:', error)
  }
}
