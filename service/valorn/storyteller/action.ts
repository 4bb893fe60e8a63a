/**
 * Turns what a player typed into an Action, with its kind, verb, object, fitting skills and
 * difficulty. readAction takes off a leading "use … to", leaves out quoted speech, and then looks
 * for an idiom and for the first verb listed in the rows. An idiom overrules the verb, both for
 * the kind and for the row that gives skills and difficulty. Rows, idioms and weapons are all
 * searched in order, so an earlier entry wins over a later one. The attack row names no skills;
 * fightingSkills finds them by the words used or the weapon in hand.
 */
type ActionKind =
  | 'attack'
  | 'buy'
  | 'call'
  | 'climb'
  | 'conceal'
  | 'drop'
  | 'flee'
  | 'give'
  | 'haul'
  | 'heal'
  | 'hide'
  | 'light'
  | 'look'
  | 'loot'
  | 'make'
  | 'move'
  | 'newcomer'
  | 'open'
  | 'part'
  | 'perform'
  | 'practise'
  | 'read'
  | 'recruit'
  | 'rest'
  | 'rob'
  | 'sell'
  | 'sneak'
  | 'take'
  | 'talk'
  | 'throw'
  | 'use'
  | 'wait'
  | 'any'

/**
 * Several rows may share a kind, because skills and difficulty hang on the verb: "ask" and "bluff"
 * are both talk, but the first is simple and the second somewhat hard.
 */
interface Row {
  kind: ActionKind
  /**
   * Parted by single spaces, in lower case and in the plain form, since readAction looks up
   * lower-case words exactly as they stand.
   */
  verbs: string
  /** Skills that fit, the best first, as worlds like to call them. */
  skills?: string[]
  /**
   * A row without it would count as medium in readAction.
   */
  difficulty?: 'simple' | 'medium' | 'somewhat hard' | 'hard'
}

/** What players type, by its verbs. The first verb in the text decides. */
const rows: Row[] = [
  { kind: 'look', verbs: 'look listen watch glance peer smell', difficulty: 'simple' },
  {
    kind: 'look',
    verbs: 'search examine inspect investigate study explore scout track follow seek find check dig',
    skills: ['salvage', 'tracking', 'investigation', 'perception', 'survival'],
    difficulty: 'medium',
  },
  {
    kind: 'talk',
    verbs:
      'ask say tell talk speak confess admit greet thank answer explain introduce question chat nod wave shout call promise reply whisper apologise apologize',
    difficulty: 'simple',
  },
  {
    kind: 'talk',
    verbs:
      'persuade convince beg plead charm flirt negotiate threaten intimidate insult mock taunt tease warn order command calm',
    skills: ['persuasion', 'diplomacy', 'charm', 'intimidation'],
    difficulty: 'medium',
  },
  {
    kind: 'talk',
    verbs: 'lie bluff trick deceive pretend distract flatter bribe',
    skills: ['deception', 'bluffing', 'persuasion'],
    difficulty: 'somewhat hard',
  },
  {
    kind: 'attack',
    verbs:
      'attack strike hit stab slash shoot fight kill punch kick charge smash slay cut chop swing tackle throttle behead ambush',
    difficulty: 'medium',
  },
  { kind: 'throw', verbs: 'throw toss fling hurl pour', difficulty: 'simple' },
  { kind: 'drop', verbs: 'drop discard', difficulty: 'simple' },
  { kind: 'light', verbs: 'light kindle ignite', difficulty: 'simple' },
  {
    kind: 'any',
    verbs: 'subdue restrain overpower capture bind',
    skills: ['brawling', 'wrestling', 'unarmed'],
    difficulty: 'medium',
  },
  {
    kind: 'any',
    verbs: 'encourage inspire cheer',
    skills: ['singing', 'persuasion', 'performance'],
    difficulty: 'medium',
  },
  { kind: 'take', verbs: 'take grab pick collect gather fetch pocket keep catch', difficulty: 'simple' },
  {
    kind: 'take',
    verbs: 'steal snatch pickpocket swipe nick',
    skills: ['sneaking', 'stealth', 'thievery'],
    difficulty: 'hard',
  },
  { kind: 'give', verbs: 'give hand pass offer return donate bring deliver pay feed', difficulty: 'simple' },
  { kind: 'sell', verbs: 'sell pawn', difficulty: 'simple' },
  {
    kind: 'buy',
    verbs: 'buy purchase order trade barter haggle',
    skills: ['bargaining'],
    difficulty: 'simple',
  },
  { kind: 'use', verbs: 'drink eat swallow chew apply rub smoke taste', difficulty: 'simple' },
  {
    kind: 'climb',
    verbs: 'climb scale descend abseil',
    skills: ['climbing', 'athletics', 'acrobatics'],
    difficulty: 'medium',
  },
  {
    kind: 'move',
    verbs: 'jump leap swim dive crawl run sprint squeeze balance',
    skills: ['climbing', 'diving', 'athletics', 'acrobatics'],
    difficulty: 'medium',
  },
  {
    kind: 'haul',
    verbs: 'haul push pull drag lift heave carry shove',
    skills: ['carpentry', 'brawling', 'athletics'],
    difficulty: 'medium',
  },
  {
    kind: 'move',
    verbs:
      'go walk enter leave head travel step move cross approach return ride march sail wander hurry visit',
    difficulty: 'simple',
  },
  {
    kind: 'sneak',
    verbs: 'sneak creep slip tiptoe shadow infiltrate',
    skills: ['sneaking', 'stealth'],
    difficulty: 'medium',
  },
  {
    kind: 'hide',
    verbs: 'hide duck dodge evade block defend parry shield brace guard protect',
    skills: ['shields', 'sneaking', 'stealth', 'defence', 'acrobatics'],
    difficulty: 'medium',
  },
  {
    kind: 'flee',
    verbs: 'flee escape retreat withdraw',
    skills: ['climbing', 'sneaking', 'navigation', 'athletics', 'stealth'],
    difficulty: 'medium',
  },
  { kind: 'open', verbs: 'open unlock close knock', difficulty: 'simple' },
  {
    kind: 'open',
    verbs: 'break force pry unpick lockpick disarm smash',
    skills: ['tinkering', 'salvage', 'lockpicking', 'carpentry', 'brawling'],
    difficulty: 'somewhat hard',
  },
  {
    kind: 'make',
    verbs: 'make build craft repair mend fix carve cook brew forge sew tie write draw assemble prepare set',
    skills: ['carpentry', 'tinkering', 'brewing', 'crafting', 'smithing'],
    difficulty: 'medium',
  },
  {
    kind: 'perform',
    verbs: 'sing play dance juggle recite perform whistle joke',
    skills: ['singing', 'performance', 'music'],
    difficulty: 'medium',
  },
  { kind: 'practise', verbs: 'practise practice train learn exercise rehearse', difficulty: 'medium' },
  {
    kind: 'call',
    verbs: 'cast conjure summon enchant ring bless curse invoke channel teleport',
    skills: ['tidecalling', 'bellringing', 'deadspeech', 'magic', 'sorcery', 'spellcasting'],
    difficulty: 'somewhat hard',
  },
  {
    kind: 'heal',
    verbs: 'heal bandage treat tend cure revive stitch nurse',
    skills: ['healing', 'medicine', 'first aid'],
    difficulty: 'medium',
  },
  {
    kind: 'read',
    verbs: 'read decipher translate',
    skills: ['letters', 'lore', 'history'],
    difficulty: 'medium',
  },
  { kind: 'loot', verbs: 'loot plunder', difficulty: 'simple' },
  { kind: 'rest', verbs: 'sleep rest camp nap', difficulty: 'simple' },
  { kind: 'wait', verbs: 'wait sit stand relax idle continue linger stay', difficulty: 'simple' },
  { kind: 'recruit', verbs: 'recruit hire invite', skills: ['persuasion'], difficulty: 'simple' },
  { kind: 'part', verbs: 'dismiss', difficulty: 'simple' },
]

/**
 * A Map keeps the last entry for a key, so the list is reversed to let the earliest row win.
 * "return" stands under give and under move, and is read as give; "smash" stands under attack and
 * under open, and is read as attack. Moving a row can therefore change what a shared verb means.
 */
const rowOf = new Map(
  rows.flatMap((row) => row.verbs.split(' ').map((verb) => [verb, row] as const)).reverse(),
)

/** Whether a word is something that one can be told to do. */
export const isCommand = (word: string) => rowOf.has(word.toLowerCase())

/** What people do before they do something. */
const openers = new Set('light pause sit stand stop turn wait'.split(' '))

/** Phrases that mean something else than their first verb. */
const idioms: [phrase: RegExp, kind: ActionKind, rowVerb?: string][] = [
  [/enters the narrative|arrives in the location, introduces/i, 'newcomer'],
  [
    /\b(join|come with|go with|walk with|travel with|accompany|follow) (us|me|our|the party|my)|\bcome along\b/i,
    'recruit',
    'recruit',
  ],
  [/\b(run|get|back|slip|sneak|swim) (away|off)\b|\brun for\b/i, 'flee', 'flee'],
  [/\b(put|lay|set)( .+)? down\b|\bthrow( .+)? away\b|\bleave .+ (here|behind|lying)\b/i, 'drop', 'drop'],
  [/\breturn to\b/i, 'move', 'go'],
  [/\b(go home|stay here|leave us|part ways)\b/i, 'part', 'dismiss'],
  [/\b(search|loot|rob) (the )?(\w+'s )?(body|corpse|remains|dead)|\bloot\b/i, 'loot', 'loot'],
  [
    /\bpicks? (\S+ ){1,3}pockets?\b|\b(rob|pickpocket)\b|\bsteal (something |money |anything )?from\b/i,
    'rob',
    'steal',
  ],
  [/\bhide (the|my|an?|it|this|that|them|his|her)\b/i, 'conceal', 'sneak'],
  [/\b(stand|keep) (guard|watch)\b/i, 'wait', 'wait'],
  [/\bpick(s|ing)? (the |a |its )?lock/i, 'open', 'force'],
  [/\b(set up|make|pitch) camp\b|\bgo to (bed|sleep)\b/i, 'rest', 'sleep'],
  [/\b(grab|catch) (him|them|the (man|woman|boy|girl|child|thief|guard)\b)/i, 'haul', 'haul'],
  [/\btake (a )?(cover)\b/i, 'hide', 'hide'],
  [/\border (an?|some|another|two|three) /i, 'buy', 'buy'],
  [/\bshake \S+ hands?\b/i, 'talk', 'greet'],
  [/\boffer to\b/i, 'talk', 'talk'],
  [/\b(throw|toss|fling|hurl)\b.+ at\b/i, 'attack', 'hit'],
  [/\b(throw|toss)\b.+ to [A-Z]/, 'give', 'give'],
  [/\btake (a )?(rest|nap|break)\b/i, 'rest', 'sleep'],
  [/\btake (a )?(look|peek)\b/i, 'look', 'look'],
  [/\bsit down (with|beside|next to)\b/i, 'talk', 'talk'],
  [/\bmake (a )?(deal|joke)\b/i, 'talk', 'persuade'],
  [/\b(call|draw|lean) on the (tide|pull)|\bring (the|my|a) .*bell\b/i, 'call', 'cast'],
  [
    /\b(call|raise|bring) (up |down )?(an?|the) (\w+ )?(tide|wave|storm|wind|flood|spirits?)\b/i,
    'call',
    'cast',
  ],
]

/**
 * What the storyteller works with. Kind and verb need not agree: "take cover" has the verb "take"
 * but the kind hide, because an idiom decided it.
 */
export interface Action {
  /**
   * The whole input without outer spaces, still with its quoted speech and its "use … to".
   */
  text: string
  kind: ActionKind
  /**
   * The listed verb that was found, or empty when there is none, even if an idiom set the kind.
   */
  verb: string
  /** What it is done to: "the rusty key". Empty when nothing is named. */
  object: string
  /**
   * The best first, as in the row. It can be the row's own array, so changing it would change the
   * table for everybody.
   */
  skills: string[]
  /**
   * Filled in always: simple for a question, medium when no row was found.
   */
  difficulty: NonNullable<Row['difficulty']>
}

/**
 * Cuts from the first joining word or punctuation mark to the end. A joining word needs a space
 * before it, so one that begins the text is left for objectOf to deal with.
 */
const endOfObject =
  /\s+(from|with|and|off|out|into|in|on|onto|to|for|under|behind|before|until|at|then|that|which|so|by|through|over|about|if|while|because|near|beside|against)\b.*$|[,.;:!?"].*$/i

/** "take the rusty key from the nail" is about "the rusty key". */
function objectOf(text: string, verb: string) {
  // The \w* lets "take" match "takes" as well, and one small word after the verb is skipped, so
  // "pick up the lamp" leaves "the lamp". Without a match the rest is empty, and so is the object.
  const [, rest = ''] =
    new RegExp(`\\b${verb}\\w*\\s+(?:up |down |at |for |away |out |off |over |on )?(.*)$`, 'i').exec(text) ??
    []
  // "give Lob the bread" is about the bread.
  const thing = /^(give|hand|offer|show|pay|feed|bring|buy|sell)/.test(verb)
    ? rest.replace(/^([A-Z][\w']*|him|her|them|me) (?=\S)/, '')
    : rest
  // A rest that begins with a preposition names no object: "hide behind the cart" gives an empty
  // one. This has to come before the cut by endOfObject. At the end "them quickly" shrinks to
  // "them", so that a lone pronoun can be recognised later.
  const object = thing
    .replace(/^(from|out of|with|into|behind|under|beside|near) .*/i, '')
    .replace(endOfObject, '')
    .trim()
    .replace(/^(it|them) \w+$/i, '$1')
  // With these verbs the last word belongs to the verb and not to the thing: "put the lamp down"
  // is about "the lamp".
  return /^(put|lay|set|leave|throw|drop)$/.test(verb)
    ? object.replace(/ (down|away|here|behind|lying)$/, '')
    : object
}

/** A name, or what an article belongs to. */
const thing =
  /(?<=[a-z,] )[A-Z][\w']*|(?<=\b(the|an?|my|your|his|her|our|their|this|that|some|any|no) )[a-z'-]+/g

/** What a player means to do, as far as the words tell. */
export function readAction(input: string): Action {
  // "Use the rope to climb the wall" is a climb.
  const text = input.trim().replace(/^(i )?use (.+?) to (?=\S)/i, '')
  // Words said aloud are no deeds: in shout "attack the gate" the verb is "shout". A quotation
  // that is never closed stays in.
  const spoken = text.replace(/["“][^"”]*["”]/g, '')
  // The first match wins, so the order of the idioms counts. They are tried before the text is put
  // in lower case, since one of them knows a receiver by the capital after "to".
  const idiom = idioms.find(([phrase]) => phrase.test(spoken))
  // In "pour out the rest" nobody rests, and in "use Wave Without Water" nobody waves.
  const words =
    spoken
      .replace(thing, '')
      .toLowerCase()
      .match(/[a-z']+/g) ?? []
  // Exact forms count, so "takes" is passed over where "take" is found.
  const verbs = words.filter((word) => rowOf.has(word))
  // In "sit down and read the letter" the sitting is passed over for "read". When there are only
  // openers, the first of them is the deed after all, so "wait" stays "wait".
  const verb = verbs.find((word) => !openers.has(word)) ?? verbs[0] ?? ''
  // The idiom's third part is a verb whose row lends skills and difficulty: "take cover" gets
  // those of "hide". An idiom without one, such as newcomer, leaves the row to the verb typed.
  const row = rowOf.get(idiom?.[2] ?? verb)
  // Tested on the text with its quotations, as an opening quote mark is itself a sign of talk.
  const isQuestion = /^["“]|\?$/.test(text)
  // For the kind an idiom comes first, then a question, the row, any quotation, and last "any".
  // "Will you join us?" is therefore still recruit, but being a question it is simple and calls
  // for no skill.
  return {
    text: input.trim(),
    kind: idiom?.[1] ?? (isQuestion ? 'talk' : (row?.kind ?? (/["“]/.test(text) ? 'talk' : 'any'))),
    verb,
    object: objectOf(spoken, verb || (words[0] ?? '')),
    skills: isQuestion ? [] : (row?.skills ?? []),
    difficulty: isQuestion ? 'simple' : (row?.difficulty ?? 'medium'),
  }
}

/**
 * Tried from the top, so "throw the knife" is brawling, because "throw" stands before "knife". The
 * last entry also serves when nothing matches, so a new one belongs above it.
 */
const weapons: [words: RegExp, skills: string[]][] = [
  [/\b(shoot|bow|arrows?|crossbow|sling)\b/i, ['bows', 'archery', 'marksmanship']],
  [/\b(spear|harpoon|pike|boathook|lance|gaff)\b/i, ['spears', 'polearms']],
  [
    /\b(punch|kick|fists?|knuckles?|club|maul|hammer|mallet|belaying pin|mace|wrestle|headbutt|throw|toss|fling|hurl)\b/i,
    ['brawling', 'unarmed', 'wrestling'],
  ],
  [
    /\b(stab|slash|cut|knife|knives|blade|sword|cutlass|dagger|razor|axe)\b/i,
    ['blades', 'swordplay', 'swords', 'melee', 'fighting'],
  ],
]

/** Which skill a fight calls for: by the words used, else by the weapon in hand. */
export function fightingSkills(text: string, inHand = '') {
  // The words go before the weapon: "punch the guard" is brawling even with a sword in hand.
  // "attack the guard" names no weapon, so a boathook in hand makes it spears. With neither, the
  // blades at the end of the table are taken.
  const [, skills] =
    weapons.find(([words]) => words.test(text)) ??
    weapons.find(([words]) => words.test(inHand)) ??
    weapons[weapons.length - 1]
  return skills
}
