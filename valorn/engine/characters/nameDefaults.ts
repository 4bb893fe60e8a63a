/** Given names to draw a random one from; a new record at every call. */
export function getNameDefaults(): { male: string[]; female: string[] } {
  throw new Error('not built yet')
}
