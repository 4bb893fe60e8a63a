import type { Character } from '../../content/catalogue'

/** Somebody of the story, and what a player may call them. */
export interface Someone extends Character {
  calls: string[]
}

const titles =
  /^(the|mr|mrs|ms|miss|dr|doctor|sir|lady|lord|madam|madame|master|captain|sister|brother|father|old|big|aunt|uncle|nurse|sergeant|professor|from|your|and|of)$/i

/** "Maud, the landlady" answers to "Maud" and to "landlady". */
function callsOf({ name, description }: Character) {
  const names = name.split(/[^\p{L}'-]+/u).filter((word) => word.length > 2 && !titles.test(word))
  const [, role] =
    /^(?:the|a|an|your) (?:\S+ )?([\p{Ll}]{4,})(?=$|[;,.]| who| of| with| from)/u.exec(description) ?? []
  // "Pa" and "B6" have no longer name.
  return [...(names.length ? names : [name]), ...(role ? [role] : [])].map((call) =>
    call.replace(/[^\p{L}\d -]/gu, '.'),
  )
}

export const someone = (character: Character): Someone => ({ ...character, calls: callsOf(character) })

export const isNamed = ({ calls }: Someone, text: string) =>
  calls.some((call) => new RegExp(`\\b${call}\\b`, 'i').test(text))

const menace = /\bkill|\bknife|\bvillain|\bbad guy|\benemy\b/i

/** Those who mean harm come last: the first of a cast stays at the player's side. */
export const byNearness = (people: Character[]) =>
  [...people].sort(
    (one, other) => Number(menace.test(one.description)) - Number(menace.test(other.description)),
  )

export const pronouns = {
  f: { he: 'she', him: 'her', his: 'her' },
  m: { he: 'he', him: 'him', his: 'his' },
  n: { he: 'it', him: 'it', his: 'its' },
}
