export interface Pronouns {
  he: string
  him: string
  his: string
}

const pronouns = new Map<string, Pronouns>([
  ['male', { he: 'he', him: 'him', his: 'his' }],
  ['female', { he: 'she', him: 'her', his: 'her' }],
])

/** Whoever is neither acts by name, so that every verb fits. */
export const pronounsOf = (gender: string | undefined, name: string): Pronouns =>
  pronouns.get((gender ?? '').toLowerCase()) ?? { he: name, him: 'them', his: 'their' }

export const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

export const lower = (text: string) => text.charAt(0).toLowerCase() + text.slice(1)

export const sentence = (text: string) => {
  const trimmed = text.trim()
  return /[.!?…"]$/.test(trimmed) ? trimmed : `${trimmed}.`
}

const isOpen = (text: string) => (text.match(/"/g)?.length ?? 0) % 2 === 1

/** What somebody says stays in one piece. */
export const sentencesOf = (text: string) =>
  text
    .split(/(?<=[.!?]["']?)\s+(?=["'A-Z])/)
    .reduce<string[]>((parts, part) => {
      const last = parts.length - 1
      if (last >= 0 && isOpen(parts[last])) parts[last] += ` ${part}`
      else parts.push(part)
      return parts
    }, [])
    .map((part) => part.trim())
    .filter((part) => part.length > 1)

export const listOf = (parts: string[]) =>
  parts.length < 2 ? (parts[0] ?? '') : `${parts.slice(0, -1).join(', ')} and ${parts[parts.length - 1]}`

const ordinals = ['first', 'second', 'third', 'fourth', 'fifth']

/** Who has no name is "the second grey wolf". */
export function called(name: string) {
  if (name.charAt(0) !== name.charAt(0).toLowerCase()) return name
  const [, kind, number] = /^(.*?)(?: (\d))?$/.exec(name)!
  return number ? `the ${ordinals[Number(number) - 1]} ${kind}` : `the ${name}`
}

const titles = new Set(
  'Old Young Big Little Long Black White Red Captain Sister Brother Mother Father Aunt Uncle Widow Lord Lady Doctor Master The'.split(
    ' ',
  ),
)

/** As it stands within a sentence: "the Reckoner". */
export const inSentence = (name: string) => name.replace(/^The /, 'the ')

/** What one calls somebody who has been named in full: "Isolde" for Isolde Thrift. */
export function briefly(name: string) {
  const [first, second] = name.split(' ')
  const isName = /^\p{Lu}[\p{L}'’-]*$/u.test(first) && !titles.has(first)
  return second && isName ? first : inSentence(called(name))
}

/** The other way round. */
export function nameOf(text: string) {
  const [, ordinal, kind] = /^the (?:(first|second|third|fourth|fifth) )?(.*)$/i.exec(text) ?? []
  if (!kind || kind.charAt(0) !== kind.charAt(0).toLowerCase()) return text
  return ordinal ? `${kind} ${ordinals.indexOf(ordinal.toLowerCase()) + 1}` : kind
}

const numbers = ['no', 'one', 'two', 'three', 'four', 'five', 'six', 'seven', 'eight', 'nine', 'ten']

export const inWords = (number: number) => numbers[number] ?? String(number)

/** "three ropes", "a rope", "the rope": how many, and of what. */
export function readCount(text: string) {
  const [, first, rest] = /^(\S+)\s+(.+)$/.exec(text.trim()) ?? ['', '', text.trim()]
  const count =
    numbers.indexOf(first.toLowerCase()) > 0 ? numbers.indexOf(first.toLowerCase()) : Number(first)
  if (first && count > 0) return { count, name: count > 1 ? singular(rest) : rest }
  return { count: 1, name: text.trim().replace(/^(the|an?|another|some|his|her|their|my)\s+/i, '') }
}

export const singular = (text: string) =>
  text
    .replace(/\bwolves$/, 'wolf')
    .replace(/\bknives$/, 'knife')
    .replace(/\bmen$/, 'man')
    .replace(/([^aeiou])ies$/, '$1y')
    .replace(/(ch|sh|x|ss)es$/, '$1')
    .replace(/([^s'])s$/, '$1')

export const plural = (text: string) => {
  if (/wolf$/.test(text)) return text.replace(/f$/, 'ves')
  if (/man$/.test(text)) return text.replace(/an$/, 'en')
  if (/[^aeiou]y$/.test(text)) return text.replace(/y$/, 'ies')
  return /(ch|sh|x|s)$/.test(text) ? `${text}es` : `${text}s`
}

/** "an oar", but "the oars". */
export const withArticle = (text: string) =>
  /[^s']s$/.test(text) ? `the ${text}` : `${/^[aeiou]/i.test(text) ? 'an' : 'a'} ${text}`

const irregular = new Map([
  ['be', 'is'],
  ['am', 'is'],
  ['are', 'is'],
  ['have', 'has'],
  ['do', 'does'],
  ['go', 'goes'],
])

/** "try" becomes "tries". */
export function withS(verb: string) {
  const known = irregular.get(verb)
  if (known) return known
  if (/[^aeiou]y$/.test(verb)) return verb.replace(/y$/, 'ies')
  return /(s|sh|ch|x|z|o)$/.test(verb) ? `${verb}es` : `${verb}s`
}

/** What people do all the time, after "I" or "you". */
export const present = new Set(
  'are have do need want know feel hear see hold stand sit hang carry own live work belong look think remember hope'.split(
    ' ',
  ),
)

/** Words that no command begins with. */
const notVerbs = new Set(
  'the a an my your this that these those what where who whom why how when which is are was were yes no maybe please with without in on at to from by for of if and but or so not there here it he she they we you hello hi hey ok okay well oh'.split(
    ' ',
  ),
)

/** What stands before a thing, and so after a verb. */
const beforeThings =
  /^ (with (him|her|them|me|us)|the|an?|my|his|her|their|him|them|it|everybody|everyone|all)\b/i

/** Verbs that may follow an "and" alone: other words there are usually things. */
const commonVerbs = new Set(
  'add ask attack bow break bring build burn buy call carry catch charge chat check cheer climb close come cook count cover cross cut dance defend dig dive drag draw drink drop duck eat enter examine feel fight fill find fire fish fix flee fly follow get give go grab greet grin hand hang head heal help hide hit hold hunt inspect join jump keep kick kill knock laugh lead lean leave lie lift light listen lock look make mend move nod offer open order pay pick place play point pour pray press pull push put raise reach read rest ring run salute say search see sell send set shake shoot shout show sing sit slam slash sleep slip smash smile sneak speak stab stand start stay steal step stop strike study swim swing take talk tell thank throw tie touch track trade treat try turn use wait wake walk warn wash watch wave wear whistle wink wish work wrap write yell'.split(
    ' ',
  ),
)

export const isCommonVerb = (word: string) => commonVerbs.has(word.toLowerCase())

/** "Old Pincher is dead" tells something, and is nothing that one does. */
export const isStatement = (text: string) =>
  /^(the |my )?[\w']+( [\w']+){0,2} (is|are|was|were|has|have|will|can|owes?|dies|died) /i.test(
    `${text.replace(/[.!]+$/, '')} `,
  ) && !isCommonVerb(text.split(' ')[0])

/** "constructor" or "meditation" alone is nothing that one does, either. */
export const isNoun = (text: string) => /^\w+(tor|tion|ness|ment|ity)[.!]*$/i.test(text.trim())

/** What a player typed, told of them: "I open my bag and look inside" becomes "Mira opens her bag and looks inside". */
export function toldOf(name: string, { he, him, his }: Pronouns, input: string): string {
  const text = input
    .trim()
    .replace(/[.!\s]+$/, '')
    .replace(
      /^(then )?i('ll| will| want to|'d like to| would like to| am going to|'m going to| try to)? /i,
      '',
    )
    .replace(/^(let me|try to|attempt to) /i, '')
    .replace(/^(well|okay|ok|now|then|so|first|next|finally), /i, '')
    .replace(/^(\w+ly), /i, '$1 ')
    .replace(/^(?:together )?with ([^,]+), (.+)$/i, '$2 with $1')
  if (!text) return name
  if (text.toLowerCase().startsWith(name.toLowerCase())) return text

  const [first = ''] = text.split(' ')
  const verb = first.toLowerCase().replace(/[^a-z]/g, '')
  const [, speech, rest] = /^(["“][^"”]*["”]?),? *(.*)$/.exec(text) ?? []
  if (speech) {
    const said = speech.replace(/[“”]/g, '"')
    return rest ? `${said} ${toldOf(name, { he, him, his }, rest)}` : `${name} says ${said}`
  }
  if (text.endsWith('?') || notVerbs.has(verb) || !verb || isNoun(text))
    return `${name} says "${capital(text)}"`

  const quotes: string[] = []
  const told = text
    .replace(/["“][^"”]*["”]/g, (quote) => `§${quotes.push(quote) - 1}§`)
    .replace(/["“”]/g, '')
    // What happens is not for players to write, so only what they do becomes part of the story.
    .split(/[.!?;:]+\s+/)
    .filter((part, index) => index === 0 || !isStatement(part))
    .join(', then ')
    .replace(/, then then /gi, ', then ')
    .replace(/\bmyself\b/gi, `${him}self`.replace('hisself', 'himself'))
    .replace(/\bmy\b/g, his)
    .replace(/\bme\b/g, him)
    .replace(/\bi('m| am)\b/gi, `${he} is`)
    .replace(/\bi've\b/gi, `${he} has`)
    .replace(/\bi\b(?: (\w+)\b)?/gi, (_, word?: string) =>
      word ? `${he} ${present.has(word.toLowerCase()) ? withS(word.toLowerCase()) : word}` : he,
    )
    .replace(/\b(us|our|we)\b/g, (word) => ({ us: 'them', our: 'their', we: 'they' })[word]!)
    .replace(
      /^(\S+ly )?([a-z']+)/i,
      (_, adverb = '', word: string) => `${lower(adverb)}${withS(word.toLowerCase())}`,
    )
    .replace(
      /(\band then|\bthen|\band|,(?! then)) (\S+ly )?([a-z]+)\b/gi,
      (whole, joint: string, adverb = '', word: string, place: number, all: string) =>
        commonVerbs.has(word.toLowerCase()) || beforeThings.test(all.slice(place + whole.length))
          ? `${joint} ${adverb}${withS(word.toLowerCase())}`
          : whole,
    )
    .replace(/§(\d+)§/g, (_, index: string) => quotes[Number(index)].replace(/[“”]/g, '"'))
  return `${name} ${told}`
}
