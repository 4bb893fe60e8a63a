/** Whether two texts name the same character, place or thing: letter case doesn't count, nothing names nobody. */
export function nameMatch(a: string | undefined, b: string | undefined) {
  return !!a && !!b && a.toLowerCase() === b.toLowerCase()
}

const smallWords = ['is', 'a', 'of']

/** "ring of a king" becomes "Ring of a King". */
export function capitalizeWords<Text extends string | undefined>(text: Text) {
  if (!text) return text
  return text
    .split(' ')
    .map((word) => (smallWords.includes(word) ? word : word.charAt(0).toUpperCase() + word.slice(1)))
    .join(' ') as Text
}
