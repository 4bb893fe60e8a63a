/** Phones write "D’Arcy" where a keyboard or the AI writes "D'Arcy". */
const straighten = (text: string) => text.replaceAll('’', "'")

const fold = (text: string) => straighten(text).toLowerCase()

/** Whether two texts name the same character, place or thing: letter case doesn't count, nothing names nobody. */
export function nameMatch(a: string | undefined, b: string | undefined) {
  return !!a && !!b && fold(a) === fold(b)
}

/** Whether a text has the name in it, written as it is. Nothing names nobody here, too. */
export const mentions = (text: string, name: string | undefined) =>
  !!name && straighten(text).includes(straighten(name))

/** Gives a function that tells the same of one name after another, in any letter case. */
export function mentionedIn(text: string) {
  const words = fold(text)
  return (name: string | undefined) => !!name && words.includes(fold(name))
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
