import { asRead, withPlainApostrophes } from '../../../kit/text/asRead'

/** Whether two texts name the same character, place or thing: letter case doesn't count, nothing names nobody. */
export function nameMatch(a: string | undefined, b: string | undefined) {
  return !!a && !!b && asRead(a) === asRead(b)
}

/** Whether a text has the name in it, written as it is. Nothing names nobody here, too. */
export const mentions = (text: string, name: string | undefined) =>
  !!name && withPlainApostrophes(text).includes(withPlainApostrophes(name))

/** Gives a function that tells the same of one name after another, in any letter case. */
export function mentionedIn(text: string) {
  const words = asRead(text)
  return (name: string | undefined) => !!name && words.includes(asRead(name))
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
