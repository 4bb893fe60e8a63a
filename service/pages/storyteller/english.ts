/** What the storyteller knows of English grammar. */

export const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/**
 * Looked up in lower case, so entries must be in lower case.
 */
const pluralsWithoutS = new Set(
  'people men women children teeth feet mice geese police cattle fish'.split(' '),
)

/** Whether it takes "are". The first noun of "the keys of the house" decides. */
export function isPlural(phrase: string) {
  const noun = phrase
    .split(/ (?:of|with|in|on|from) /)[0]
    .split(' ')
    .pop()!
    .toLowerCase()
  // "keys" passes both tests. Endings in "ss", "us" or "'s" fail the first; "gas", "lens" and
  // "physics" would pass it, so the second turns them down.
  return (
    pluralsWithoutS.has(noun) || (/[^s'u]s$/.test(noun) && !/^(.*glass|bus|gas|lens|chess|.*ics)$/.test(noun))
  )
}

/**
 * The keys are plain forms, so a caller must turn "takes" into "take" first. Each pair ends with a
 * comma and white space, which may be a line break; a verb that isn't listed follows the regular
 * rules in `past`.
 */
const irregularPast = new Map(
  `be was, beat beat, become became, begin began, bend bent, bind bound, bite bit, blow blew, break broke,
  bring brought, build built, buy bought, cast cast, catch caught, come came, creep crept, cut cut,
  dig dug, do did, draw drew, drink drank, drive drove, eat ate, fall fell, feed fed, fight fought,
  find found, flee fled, fling flung, fly flew, forget forgot, forgive forgave, freeze froze, get got,
  give gave, go went, hear heard, hide hid, hit hit, hold held, hurt hurt, keep kept, kneel knelt,
  know knew, lay laid, lead led, lend lent, let let, leap leapt, leave left, lie lied, light lit,
  lose lost, make made, meet met, pay paid, put put, quit quit, read read, ride rode, ring rang, run ran,
  say said, see saw, sell sold, send sent, set set, shake shook, shoot shot, show showed, shut shut,
  sing sang, sit sat, sleep slept, speak spoke, slide slid, spend spent, spin spun, spit spat,
  spread spread, stand stood, steal stole, stick stuck, strike struck, sweep swept, swim swam, swing swung,
  take took, teach taught, tear tore, tell told, think thought, throw threw, wake woke, wear wore, win won,
  wind wound, write wrote`
    .split(/,\s+/)
    .map((pair) => pair.trim().split(' ') as [string, string]),
)

/**
 * A list, because spelling alone doesn't tell: "stop" doubles its last letter, while "open" and
 * "visit" don't.
 */
const doublesItsEnd =
  /^(beg|chop|drag|drop|grab|hop|hug|jog|knit|nod|pat|pet|plan|pop|rob|rub|shrug|sip|skip|slam|slap|slip|snap|spot|step|stop|strip|swap|tap|tip|trap|trip|tug|wrap)$/

/** "open" becomes "opened". */
export function past(verb: string) {
  // The irregular verbs go first, or "take" would become "taked". After them "stop" gives
  // "stopped", "carry" gives "carried", and "play" keeps its y after a vowel and gives "played".
  const known = irregularPast.get(verb)
  if (known) return known
  if (doublesItsEnd.test(verb)) return `${verb}${verb.slice(-1)}ed`
  if (/[^aeiou]y$/.test(verb)) return verb.replace(/y$/, 'ied')
  return verb.endsWith('e') ? `${verb}d` : `${verb}ed`
}

/** "opens" becomes "open", as far as `isVerb` knows the word. */
export const plainVerb = (word: string, isVerb: (word: string) => boolean) =>
  [word, word.replace(/s$/, ''), word.replace(/es$/, ''), word.replace(/ies$/, 'y')].find(isVerb)

/**
 * This list and the next are pasted into the patterns of `somebodyIn`, so entries are separated by
 * bars and have no plural.
 */
const women =
  'queen|princess|duchess|woman|girl|witch|nun|mother|mum|mom|sister|aunt|grandma|grandmother|wife|lady|nurse|widow'
const men =
  'king|prince|duke|man|boy|child|baby|guard|soldier|knight|wizard|priest|monk|captain|sheriff|doctor|teacher|stranger|driver|father|dad|brother|uncle|grandfather|husband|friend|master|lord|thief|killer|murderer|boss|owner|landlord|waiter|pilot|agent|zombie|robot'

/** "the king" is no thing. Of several people one can't tell more than that. */
export function somebodyIn(phrase: string): 'f' | 'm' | 'many' | undefined {
  // The end of the phrase decides: "the guards" are many, but "the guard's keys" are nobody. The
  // word boundary keeps "human" from being taken for "man".
  if (new RegExp(`\\b(?:(?:${women}|${men})s|wo?men|people|children|crowd|everybody)$`, 'i').test(phrase))
    return 'many'
  if (new RegExp(`\\b(?:${women})$`, 'i').test(phrase)) return 'f'
  return new RegExp(`\\b(?:${men}|person|someone|somebody)$`, 'i').test(phrase) ? 'm' : undefined
}
