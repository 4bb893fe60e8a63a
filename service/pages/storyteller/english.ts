/** What the storyteller knows of English grammar. */

export const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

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
  return (
    pluralsWithoutS.has(noun) || (/[^s'u]s$/.test(noun) && !/^(.*glass|bus|gas|lens|chess|.*ics)$/.test(noun))
  )
}

const irregularPast = new Map(
  `be was, beat beat, begin began, bite bit, blow blew, break broke, bring brought, build built, buy bought,
  cast cast, catch caught, come came, creep crept, cut cut, dig dug, do did, draw drew, drink drank, drive drove, eat ate,
  fall fell, feed fed, fight fought, find found, flee fled, fly flew, get got, give gave, go went, hear heard,
  hide hid, hit hit, hold held, keep kept, kneel knelt, lead led, leap leapt, leave left, lie lied, light lit,
  make made, meet met, put put, read read, ride rode, ring rang, run ran, say said, see saw, sell sold, send sent,
  set set, shake shook, shoot shot, show showed, shut shut, sing sang, sit sat, sleep slept, speak spoke,
  spit spat, stand stood, steal stole, stick stuck, strike struck, swim swam, swing swung, take took, teach taught,
  tear tore, tell told, think thought, throw threw, wake woke, wear wore, win won, write wrote`
    .split(/,\s+/)
    .map((pair) => pair.trim().split(' ') as [string, string]),
)

const doublesItsEnd =
  /^(beg|chop|drag|drop|grab|hop|hug|jog|knit|nod|pat|pet|plan|pop|rob|rub|shrug|sip|skip|slam|slap|slip|snap|spot|step|stop|strip|swap|tap|tip|trap|trip|tug|wrap)$/

/** "open" becomes "opened". */
export function past(verb: string) {
  const known = irregularPast.get(verb)
  if (known) return known
  if (doublesItsEnd.test(verb)) return `${verb}${verb.slice(-1)}ed`
  if (/[^aeiou]y$/.test(verb)) return verb.replace(/y$/, 'ied')
  return verb.endsWith('e') ? `${verb}d` : `${verb}ed`
}

/** "opens" becomes "open", as far as `isVerb` knows the word. */
export const plainVerb = (word: string, isVerb: (word: string) => boolean) =>
  [word, word.replace(/s$/, ''), word.replace(/es$/, ''), word.replace(/ies$/, 'y')].find(isVerb)

/** "the king" is no "it". */
export const isSomebody = (phrase: string) =>
  /\b(king|queen|prince|princess|duke|man|woman|boy|girl|child|baby|guard|soldier|knight|wizard|witch|priest|nun|monk|captain|sheriff|doctor|nurse|teacher|stranger|driver|mother|father|mum|mom|dad|sister|brother|aunt|uncle|grandma|grandmother|grandfather|wife|husband|friend|master|lady|lord|thief|killer|murderer|boss|owner|people|person)$/i.test(
    phrase,
  )
