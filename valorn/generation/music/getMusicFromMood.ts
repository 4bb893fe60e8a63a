/** The address of a track for the mood; empty for a mood without music. */
export function getMusicFromMood(mood: string): string {
  throw new Error('not built yet')
}
