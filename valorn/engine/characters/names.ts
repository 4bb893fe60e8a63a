import { asRead, withPlainApostrophes } from '../../../kit/text/asRead'
import { getEntry, hasEntry } from '../records/entries'

/** Whether two texts name the same character, place or thing: letter case doesn't count, nothing names nobody. */
export function nameMatch(a: string | undefined, b: string | undefined) {
  return !!a && !!b && asRead(a) === asRead(b)
}

/** Exactly this key, else that of the first record whose key or shown name is the same in other letter case. */
export function findKey<Entry>(
  map: Record<string, Entry> | undefined,
  name: string | undefined,
  shownName?: (entry: Entry) => string,
) {
  if (!map || !name) return undefined
  if (hasEntry(map, name)) return name
  return Object.keys(map).find((key) => nameMatch(key, name) || nameMatch(shownName?.(map[key]), name))
}

/** What `findKey` finds. A world may write "Stealth" where the rules and the AI say "stealth". */
export function findEntry<Entry>(
  map: Record<string, Entry> | undefined,
  name: string | undefined,
  shownName?: (entry: Entry) => string,
) {
  return getEntry(map, findKey(map, name, shownName))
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
