import { pickRandom } from '../../engine/picks'
import { getEntry } from '../../engine/records/entries'

/** Where the installation keeps its music. */
const folder = process.env.EXPO_PUBLIC_MUSIC_URL || 'http://localhost:8001/music'

/** By the moods that a story can have. */
const tracks: Record<string, string[]> = {
  city: ['city'],
  combat: ['combat-1', 'combat-2'],
  dark: ['dark-1', 'dark-2'],
  'long journey': ['long-journey-1', 'long-journey-2'],
  mysterious: ['mysterious-1', 'mysterious-2'],
  peaceful: ['peaceful-1', 'peaceful-2'],
  romantic: ['romantic-1', 'romantic-2'],
  sad: ['sad-1', 'sad-2'],
  upbeat: ['upbeat'],
}

/** The address of a track for the mood; empty for a mood without music. */
export function getMusicFromMood(mood: string): string {
  const track = pickRandom(getEntry(tracks, mood) ?? [])
  return track ? `${folder}/${track}.mp3` : ''
}
