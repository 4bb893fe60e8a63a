/*
 * Turns one step of the story into a deed: what kind of act or speech it was, whom and what it
 * concerns, and how to tell it later. Speech is sorted by an ordered list of patterns, acts by
 * their first known verb unless an idiom overrules it. Both look for people and things with the
 * same helpers. All of it is guesswork on words, so whatever can't be made out stays undefined and
 * the caller has to cope with that.
 */
import type { Step } from '../../play-host/storylines'
import { past, plainVerb } from './english'
import { isPlace } from './setting'
import { isNamed } from './people'
import type { Someone } from './people'

/** What a player did or said, as far as the words tell. */
export interface Deed {
  /** How the passages that answer it are filed: "open", "take", "ask why". */
  kind: string
  /** Whom it concerns, of those the story knows. */
  person?: Someone
  /**
   * Starts with "the" or with a possessive such as "his", so that it fits into a sentence as it
   * is.
   */
  thing?: string
  /** Of the player's speech, the words themselves. */
  said?: string
  /** Of what the player did, told afterwards: "you opened the green door". */
  did?: string
}

/**
 * Maps each verb to its kind. Some verbs are listed twice, and a map keeps the last entry it gets,
 * so the list is reversed to let the first listing win: "kick" is an attack and not a throw.
 */
const verbs = new Map(
  Object.entries({
    look: 'look watch stare peer glance gaze peek examine inspect study observe check admire scan measure count weigh',
    listen: 'listen hear eavesdrop',
    smell: 'smell sniff feel',
    search: 'search find explore investigate rummage seek hunt track inquire loot',
    talk: 'ask tell talk speak call answer explain thank apologise apologize promise introduce chat whisper reassure convince persuade beg plead flirt compliment invite confess joke warn question',
    greet: 'greet wave nod bow curtsy salute kneel',
    threaten: 'threaten demand command shout yell scream insult accuse intimidate bluff',
    attack:
      'attack hit strike stab slash shoot fight kill punch kick slay cut chop swing tackle throttle bite slap wrestle smash destroy break beat headbutt ambush',
    take: 'take grab pick steal pocket collect catch snatch gather fetch borrow keep lift carry',
    give: 'give offer hand pay feed show return share donate bribe present pass',
    open: 'open unlock lever pry force unwrap unfold',
    press: 'push press turn ring knock touch poke pull flip switch',
    close: 'close shut lock bar block cover bury extinguish lower',
    go: 'go swim row paddle walk enter cross follow head step approach travel move wander visit leave march sail drive ride cycle stroll',
    run: 'run flee escape hurry sprint chase rush dash bolt retreat',
    hide: 'hide sneak creep duck crouch tiptoe slip lurk dodge',
    climb: 'climb scale',
    leap: 'jump leap dive crawl fly descend vault balance swing',
    make: 'make build fix repair mend draw write cook brew dig tie carve sew craft paint bake prepare knit set',
    burn: 'light burn ignite torch',
    eat: 'eat drink taste swallow sip chew lick devour',
    read: 'read decipher translate',
    throw: 'throw drop toss hurl fling pour spill kick',
    use: 'use wear put place wave hold point aim raise plug insert',
    cast: 'cast conjure summon pray curse bless wish enchant invoke teleport transform levitate',
    perform: 'do sing dance play whistle laugh juggle recite hum perform clap',
    comfort: 'hug kiss comfort pet stroke pat cuddle embrace help heal bandage save protect free rescue',
    wait: 'wait stay stand sit pause breathe think relax linger remember consider wonder',
    sleep: 'sleep rest nap lie dream camp wake',
  })
    .flatMap(([kind, words]) => words.split(' ').map((verb) => [verb, kind] as const))
    .reverse(),
)

/**
 * Knows plain forms only; `plainVerb` tries the word without its endings.
 */
const isVerb = (word: string) => verbs.has(word)

/** Phrases that mean something else than their verb. */
const idioms: [phrase: RegExp, kind: string][] = [
  [/\b(take|have) (a|another|one more) ([a-z]+ )?look\b|\b(turn|look) (around|round|back|about)\b/i, 'look'],
  [/\blook (for|everywhere)\b|\bgo looking\b/i, 'search'],
  [/\btake (a|another) ([a-z]+ )?breath|\btake a seat|\bdo nothing\b|\bgive up\b|\bstand up\b/i, 'wait'],
  [/\btake cover\b/i, 'hide'],
  [/\b(take|have) a (nap|rest)\b|\b(go to|fall) (bed|sleep|asleep)\b/i, 'sleep'],
  [/\b(take|have) (a|some|another) ([a-z]+ )?(sip|bite|drink|tea|breakfast|lunch|dinner|supper)\b/i, 'eat'],
  [/\btake (a|another) step\b|\btake the (road|path|stairs|bus|train|lift|left|right)\b/i, 'go'],
  [/\bpick (the|a) lock\b/i, 'open'],
  [/\bset (fire|.* on fire|.* alight)\b/i, 'burn'],
  [/\b(shake|hold) (his|her|their|hands?)\b/i, 'comfort'],
]

/**
 * Shared by the pattern in `thingIn`, which counts on there being no capturing group in it.
 */
const determiners = 'the|a|an|my|your|his|her|their|its|our|this|that|these|those|some|another|every|each'
const isDeterminer = (word = '') => new RegExp(`^(?:${determiners})$`).test(word)
/**
 * Words at which a noun phrase stops: "the door open" and "the door behind me" both leave "the
 * door".
 */
const endOfPhrase =
  /^(?:and|or|but|then|from|with|off|out|into|in|on|onto|to|for|under|behind|before|until|at|that|which|who|so|by|through|over|about|if|while|because|near|beside|against|as|is|are|was|were|has|have|had|up|down|away|back|again|open|shut|closely|carefully|slowly|quickly|quietly|instead|first|now|please|together|here|there|around|anyway|outside|inside|home|yourself|it|them|him|me|you|us|what|how|why|where|when|whether|not|too|very|just|i|we|they|he|she|do|does|did|can|could|will|would|should|must|might|mean|means|belong|belongs|go|goes|come|comes|say|says|mine|yours)$/i

/** The first thing that the words name: "the rusty key" in "up a rusty key from the floor". */
function thingIn(text: string) {
  // A determiner right before another is passed over: in "see that the door is shut" the match
  // starts at "the", not at "that".
  const [, determiner, rest] =
    new RegExp(
      `(?:^|[\\s"'(])(${determiners})\\s+(?!(?:${determiners})\\s)([\\p{L}\\d][^.,;:!?"()]*)`,
      'iu',
    ).exec(text) ?? []
  if (!rest) return undefined
  const words = rest.split(/\s+/)
  // In "rusty key from the floor" the end is at 2, which leaves "rusty key". Without such a word
  // the end is -1 and the whole rest counts.
  const end = words.findIndex((word) => endOfPhrase.test(word))
  const noun = words.slice(0, end < 0 ? undefined : end)
  // Only the first phrase is tried. If it is empty, longer than four words or as vague as "the
  // way", a later one isn't looked for.
  if (
    noun.length < 1 ||
    noun.length > 4 ||
    /^(thing|things|way|moment|while|bit|lot|few|rest)$/i.test(noun.at(-1)!)
  ) {
    return undefined
  }
  // Possessives are kept, while articles and words like "this" become "the", since the thing is
  // known by the time it is told: "a rusty key" turns into "the rusty key".
  const owner = /^(my|your|his|her|their|its|our)$/i.test(determiner) ? determiner.toLowerCase() : 'the'
  return `${owner} ${noun.join(' ')}`
}

/** "drink tea" and "cast fireball" name a thing without an article. */
function bareThing(rest: string) {
  // One leading preposition is dropped, so "up tea" gives "tea". An empty rest gives an empty
  // word, which the next line turns down.
  const [word = ''] = rest.replace(/^(up|down|at|for|on|over|out|off|to)\s+/i, '').split(/[^\p{L}'-]+/u)
  // Adverbs and verbs are no things: "eat quickly" names nothing.
  if (word.length < 3 || endOfPhrase.test(word) || isVerb(word) || /ly$|ing$/.test(word)) return undefined
  return /^(everyone|everybody|someone|somebody|anyone|nobody|something|everything|nothing|anything|forward|forwards|left|right|north|south|east|west|after|along|past|across|towards|hard|one|two|three|all|more)$/i.test(
    word,
  )
    ? undefined
    : `the ${word}`
}

/**
 * A name beats a pronoun. A pronoun means the first person of that gender, so the order of
 * `people` decides; without either, nobody is found.
 */
function whomIn(text: string, people: Someone[]) {
  const named = people.find((person) => isNamed(person, text))
  if (named) return named
  // In "take her lamp" the word only says whose lamp it is, so a following word rules it out;
  // "follow her" counts.
  const gender = /\b(he|him)\b/i.test(text) ? 'm' : /\b(she|her)\b(?! \p{Ll})/iu.test(text) ? 'f' : undefined
  return people.find((person) => person.gender === gender)
}

/**
 * The first match wins, so the order matters: "how come" must stand before "how", and the bare
 * question mark after the question words but before the greetings. "Hello, can you help?" is thus
 * a question.
 */
const questions: [words: RegExp, kind: string][] = [
  [/^(and |but |so |then |well,? )?(who|whose|whom)\b/i, 'ask who'],
  [/^(and |but |so |then |well,? )?where\b/i, 'ask where'],
  [/^(and |but |so |then |well,? )?(why|how come|what for)\b/i, 'ask why'],
  [/^(and |but |so |then |well,? )?how\b/i, 'ask how'],
  [/^(and |but |so |then |well,? )?when\b/i, 'ask when'],
  [/^(and |but |so |then |well,? )?(what|which)\b/i, 'ask what'],
  [/\?["')]*$/, 'ask'],
  [/^(hello|hi|hey|good (morning|evening|day|afternoon)|greetings|howdy)\b/i, 'greet'],
  [/\b(thank|thanks|cheers)\b/i, 'thank'],
  [/\b(sorry|apologi[sz]e|forgive)\b/i, 'sorry'],
  [/^(good)?bye\b|^farewell\b|^good night\b/i, 'bye'],
  [/^(yes|yeah|yep|ok|okay|sure|agreed|fine|deal|i will|all right)\b/i, 'yes'],
  [/^(no|nope|never|i won't|i refuse|not)\b/i, 'no'],
]

/**
 * Expects the words without their quotes. "My" and "your" change places in the thing, as the
 * listener would say it: "Where is my key?" gives "ask where" and "your key". Speech that fits no
 * pattern is an order if it starts with a verb, as in "Open the door".
 */
function readSpeech(said: string, people: Someone[]): Deed {
  const [, kind] = questions.find(([words]) => words.test(said)) ?? []
  const [first = ''] = said.toLowerCase().split(/[^a-z']+/)
  return {
    kind: kind ?? (isVerb(first) || /^(please|let's|don't|get|come|stop)$/.test(first) ? 'order' : 'say'),
    person: whomIn(said, people),
    thing: thingIn(said)?.replace(/^(my|your)\b/, (owner) => (owner === 'my' ? 'your' : 'my')),
    said,
  }
}

/** Verbs that name a thing without an article: "drink tea". */
const namesBareThings = /^(eat|cast|take|make|use|read|throw|burn|give)$/

/**
 * Without this, "go and take the lamp" would be filed under "go", and "try to open the door"
 * couldn't be told later.
 */
const intentions = /^(?:(?:try|attempt|want|decide|begin|start|continue) to|go and) /i

function readAct(wording: string, people: Someone[]): Deed {
  // "shout "Help!"" is speech, though entered as a deed. The quoted part is taken if there is one,
  // or else all that follows the verb.
  const [, speech] = /^(?:say|shout|yell|whisper) (.+)$/is.exec(wording) ?? []
  if (speech) return readSpeech(/"(.*)"/s.exec(speech)?.[1] ?? speech, people)

  const text = wording.replace(intentions, '')
  // Each match keeps its index, by which the original text is cut further down, with its capitals
  // intact.
  const words = [...text.toLowerCase().matchAll(/[a-z']+/g)]
  // In "row to the light" the light is no verb.
  const place = words
    .slice(0, 7)
    .findIndex(([word], index) => plainVerb(word, isVerb) && !isDeterminer(words[index - 1]?.[0]))
  // No known verb among the first seven words: the deed still gets an answer, of the kind that
  // suits anything.
  if (place < 0) return { kind: 'any', person: whomIn(text, people), thing: thingIn(text) }

  const verb = plainVerb(words[place][0], isVerb)!
  const rest = text.slice(words[place].index + words[place][0].length).trim()
  // What it's done with matters less than what it's done to.
  const [target] = rest.split(/\s+(?:with|using)\s+/)
  // Looks only at the target, so in "hit the guard with Maud" Maud isn't the one who was hit.
  const person = whomIn(target, people)
  // Idioms go first: "take a look around" is looking, not taking.
  const kind = idioms.find(([phrase]) => phrase.test(text))?.[1] ?? kindOf(verb, rest)
  // Tried only when nobody was found, or "take Maud" would name "the Maud" as a thing.
  const thing = thingIn(target) ?? (!person && namesBareThings.test(kind) ? bareThing(target) : undefined)
  // One can go to a place but not pocket it. For other kinds the thing is dropped, while the rest
  // of the deed stays.
  const isReachable = !thing || !isPlace(thing) || kind === 'go'
  return {
    kind,
    person,
    thing: isReachable ? thing : undefined,
    did: toldLater(text, words[place], verb, rest),
  }
}

/** "you opened the green door", if the words are plain enough for that. */
function toldLater(text: string, { index, 0: word }: RegExpExecArray, verb: string, rest: string) {
  // The closing full stop goes, as the clause will stand inside another sentence.
  const clause = rest.replace(/[.!?]+$/, '')
  const adverb = text.slice(0, index)
  // Before the verb only one adverb in "ly" may stand: "slowly open the door" becomes "you slowly
  // opened the door". A comma or an "and" would need a second verb in the past, so such deeds
  // aren't retold.
  const isPlain = /^(\w+ly )?$/.test(adverb) && !/[,;:"()]|\b(and|then|but)\b/.test(clause)
  // An empty clause counts as not short, so a bare "wait" is never retold.
  const isShort = clause && clause.split(' ').length <= 7
  return isPlain && isShort && word ? `you ${adverb}${past(verb)} ${clause}` : undefined
}

/** One searches a desk by looking at it; one searches for a key. */
const kindOf = (verb: string, rest: string) =>
  /^(search|explore|investigate|rummage|loot)$/.test(verb) && !/^(around |about )?for\b/.test(rest)
    ? 'look'
    : verbs.get(verb)!

/** "a helicopter" in "A helicopter lands on the roof". */
function subjectOf(text: string) {
  // Takes as few words as it can before something that looks like a verb: "The old man slowly
  // rises" gives "old man". The text must begin with a capitalised article.
  const [, noun] =
    /^(?:A|An|The) ((?:\w+ ){0,3}?\w+) (?:\w+s|\w+ed|\w+ly|can|will|came|fell)\b/.exec(text) ?? []
  return noun ? `the ${noun}` : undefined
}

/** Reads what the player added to the story; nothing for what the story itself tells. */
export function readStep({ type, text }: Step, people: Someone[]): Deed | undefined {
  // From the first quote to the last; text without quotes is taken whole.
  if (type === 'say') return readSpeech(/"(.*)"/s.exec(text)?.[1] ?? text, people)
  // Takes off the lead-in, with "You" or another single word after the sign: "> You open the door"
  // leaves "open the door".
  if (type === 'do') return readAct(text.replace(/^> (You |\S+ )?/, ''), people)
  if (type === 'story') return { kind: 'story', person: whomIn(text, people), thing: subjectOf(text) }
  return undefined
}
