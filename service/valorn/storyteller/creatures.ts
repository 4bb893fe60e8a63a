/*
 * Keeps the table of beings that a story can bring on the scene, and goes from an entry to prose
 * and back again. One entry is drawn by hostility and region and told as a phrase such as "three
 * grey wolves", with a sentence on what they are like. From then on the text itself is the only
 * link to the table: the phrase is read back into single names, an entry is found again by its
 * name within a text, and attacks are recognised by their wording. So names and attacks are keys
 * as much as prose, and rewording one changes what is found in stories already told.
 */
import type { Random } from '../../random'
import { inWords, plural, readCount, sentencesOf, withArticle } from './english'
import { tell } from './happenings'

/** Whom one can meet on the way. */
interface Creature {
  /**
   * In small letters, since creatureNamed lowers the text it searches but not this. It also has to
   * survive plural and then singular unchanged, as "wolf" does by way of "wolves", or the members
   * of a group would go by another name than their entry.
   */
  name: string
  /** What they look like, to set one group apart from the next. */
  looks: string[]
  isHostile: boolean
  /** Has nothing to say. */
  isMute?: true
  /** Compared with the players. */
  level: number
  /** How many come at once. */
  count: [number, number]
  damageType: string
  /** What they do when they attack. */
  attacks: string[]
  /**
   * Only the first sentence is told when they come on the scene, so it has to stand alone and,
   * where several may come, to fit a group as well. "They hunt in threes." is left out there.
   */
  description: string
  /**
   * Damage types, in the same words as damageType. Within one creature, no type stands in two of
   * the lists.
   */
  against?: { vulnerabilities?: string[]; resistances?: string[]; immunities?: string[] }
  /** What is found on them. */
  leaves: string[]
  /** The regions they belong in; everywhere if it says nothing. */
  suits?: RegExp
}

/**
 * Whole words only: "the salt reef" fits, "coastal" and "tides" do not. Without the g flag, test
 * keeps no position between calls, so several entries can share one pattern.
 */
const coast = /\b(sea|tide|coast|salt|reef|harbour|ocean)\b/i
/**
 * Has no word boundary at the end, unlike the coast, so beginnings count: "hills", "woodland" and
 * "farmer" fit too. A region such as "the salt hills" fits both patterns and can bring creatures
 * of either kind.
 */
const land = /\b(forest|hill|valley|wood|kingdom|moor|farm|mountain|sheep)/i

/**
 * Some hostile and some friendly entries must stay without suits, or introduce could have nothing
 * to pick from in a region that fits neither pattern. In attacks, {target} marks where the name
 * goes; countAttacks looks for the pieces around it and heeds only those longer than 12
 * characters.
 */
export const creatures: Creature[] = [
  {
    name: 'bandit',
    looks: ['limping', 'red-scarfed', 'one-eared', 'freckled'],
    isHostile: true,
    level: 0,
    count: [2, 3],
    damageType: 'slashing',
    attacks: [
      'rushes {target} with a long knife',
      'throws a stone at {target} and comes in behind it',
      'whistles, and is suddenly beside {target}, elbow first',
      'kicks dust at {target} and cuts through it',
    ],
    description: 'A robber in a stolen coat, with a better knife than shoes.',
    leaves: ['long knife', 'stolen coat'],
  },
  {
    name: 'deserter',
    looks: ['barefoot', 'grey-bearded', 'bandaged'],
    isHostile: true,
    level: 1,
    count: [2, 2],
    damageType: 'piercing',
    attacks: [
      'lowers a pike at {target} and shouts the name of a battle',
      'drives {target} back with the butt of a pike',
      'jabs at {target} in time, as he was taught to',
      'hooks the pike behind the knee of {target} and pulls',
    ],
    description: 'A soldier who has had enough of it and kept the pike.',
    leaves: ['army biscuit', 'torn banner'],
  },
  {
    name: 'wolf',
    looks: ['grey', 'black', 'scarred'],
    isHostile: true,
    isMute: true,
    level: -1,
    count: [2, 3],
    damageType: 'piercing',
    attacks: [
      'goes for the legs of {target}',
      'circles {target} and snaps',
      'hangs on to the sleeve of {target} and shakes',
      'waits until {target} looks away, and springs',
    ],
    description: 'Lean, yellow-eyed, and not alone.',
    leaves: ['wolf pelt'],
    suits: land,
  },
  {
    name: 'wild boar',
    looks: ['huge', 'muddy'],
    isHostile: true,
    isMute: true,
    level: 1,
    count: [1, 1],
    damageType: 'bludgeoning',
    attacks: ['lowers its head and runs {target} down', 'turns on the spot and rips at {target} in passing'],
    description: 'A wall of bristles with a bad temper at the front.',
    leaves: ['boar tusk'],
    suits: land,
  },
  {
    name: 'reef hound',
    looks: ['white', 'one-eyed', 'long-jawed'],
    isHostile: true,
    isMute: true,
    level: -1,
    count: [3, 3],
    damageType: 'piercing',
    attacks: [
      'claps its teeth and springs at {target}',
      'comes at {target} from the side that nobody was watching',
      'shuts its long jaw on the boot of {target}',
      'runs under {target} and comes up again',
    ],
    description: 'Six legs, no fur, a long jaw like a pike. They hunt in threes.',
    against: { vulnerabilities: ['slashing'], resistances: ['water'] },
    leaves: ['reef hound tooth'],
    suits: coast,
  },
  {
    name: 'brine crab',
    looks: ['barnacled', 'blue-clawed'],
    isHostile: true,
    isMute: true,
    level: 2,
    count: [1, 1],
    damageType: 'slashing',
    attacks: [
      'brings down the cutting claw on {target}',
      'goes sideways, then suddenly at {target}',
      'pins {target} against the nearest thing that does not give',
      'turns, and {target} is hit by a good deal of shell',
    ],
    description: 'As big as a cart, with one claw for cutting and one for holding.',
    against: { vulnerabilities: ['bludgeoning', 'fire'], resistances: ['slashing'], immunities: ['water'] },
    leaves: ['plate of crab shell', 'piece of crab meat'],
    suits: coast,
  },
  {
    name: 'mud eel',
    looks: ['grey', 'hungry'],
    isHostile: true,
    isMute: true,
    level: 0,
    count: [1, 2],
    damageType: 'piercing',
    attacks: [
      'bursts from the ground and closes on the arm of {target}',
      'winds round {target} and tightens',
    ],
    description: 'Thick as a thigh and mostly mouth.',
    against: { vulnerabilities: ['fire', 'lightning'], immunities: ['water'] },
    leaves: ['eel skin'],
    suits: coast,
  },
  {
    name: 'returner',
    looks: ['singing', 'tall', 'weeping'],
    isHostile: true,
    level: 1,
    count: [2, 3],
    damageType: 'water',
    attacks: [
      'empties a bucket at {target} that holds much more than a bucket',
      'drags at {target}, singing',
    ],
    description: 'Shells on the coat, a bucket in the hand, and a wish to give somebody to the sea.',
    against: { vulnerabilities: ['psychic'], resistances: ['water'] },
    leaves: ['string of shells', 'bucket'],
    suits: coast,
  },
  {
    name: 'salt wraith',
    looks: ['bent', 'rustling'],
    isHostile: true,
    isMute: true,
    level: 3,
    count: [1, 1],
    damageType: 'dark',
    attacks: [
      'lays a dry hand on {target}, and {target} grows thirsty',
      'breathes out, and there is salt in the eyes of {target}',
    ],
    description: 'A traveller who lay down and dried. It only wants water.',
    against: { vulnerabilities: ['water', 'bludgeoning'], immunities: ['poisoning', 'piercing'] },
    leaves: ['block of pink salt'],
    suits: coast,
  },

  {
    name: 'tinker',
    looks: ['cheerful', 'toothless', 'very tall'],
    isHostile: false,
    level: 0,
    count: [1, 1],
    damageType: 'bludgeoning',
    attacks: ['swings a pan at {target}'],
    description: 'Mends pots, sells needles and knows what the last village is saying about this one.',
    leaves: ['copper pan', 'box of needles'],
  },
  {
    name: 'pilgrim',
    looks: ['sunburnt', 'barefoot', 'silent'],
    isHostile: false,
    level: -2,
    count: [1, 3],
    damageType: 'bludgeoning',
    attacks: ['swings a staff at {target}, apologising'],
    description: 'On the way to something holy, with sore feet.',
    leaves: ['pilgrim badge'],
  },
  {
    name: 'messenger',
    looks: ['breathless', 'young'],
    isHostile: false,
    level: -1,
    count: [1, 1],
    damageType: 'piercing',
    attacks: ['draws a paperknife on {target}'],
    description: 'Has a bag, a blister and eleven hours.',
    leaves: ['sealed letter'],
  },
  {
    name: 'baker',
    looks: ['floury', 'yawning'],
    isHostile: false,
    level: -1,
    count: [1, 1],
    damageType: 'bludgeoning',
    attacks: ['swings a bread shovel at {target}'],
    description: 'Has been up since three and heard everything before anybody else.',
    leaves: ['loaf of bread'],
  },
  {
    name: 'night watchman',
    looks: ['stout', 'nervous'],
    isHostile: false,
    level: 1,
    count: [1, 1],
    damageType: 'bludgeoning',
    attacks: ['brings down a lantern on {target}'],
    description: 'Knows which doors are locked, and which ought to be.',
    leaves: ['ring of keys'],
  },
  {
    name: 'rope maker',
    looks: ['left-handed', 'humming'],
    isHostile: false,
    level: 0,
    count: [1, 1],
    damageType: 'bludgeoning',
    attacks: ['lashes out at {target} with a knotted rope'],
    description: 'Walks backwards for a living and is rarely surprised.',
    leaves: ['coil of rope'],
  },
]

/**
 * Finds the entry whose name occurs anywhere in the text, so "grey wolf 2" gives the wolf. "Three
 * grey wolves" gives nothing, as "wolf" is not in it: groups need membersOf first. If a text holds
 * two names, the one earlier in the table wins. Without a match it is undefined, on which
 * tellAttack relies to leave the blow to the general passages.
 */
export const creatureNamed = (name: string) => {
  const words = name.toLowerCase()
  return creatures.find((creature) => words.includes(creature.name))
}

/** Brings "three grey wolves" or "a cheerful tinker" on the scene, `atMost` as many as the players can take on. */
export function introduce(region: string, isHostile: boolean, random: Random, atMost = 3) {
  const fitting = creatures.filter(
    (creature) => creature.isHostile === isHostile && (!creature.suits || creature.suits.test(region)),
  )
  const { name, count, looks, description } = random.pick(fitting)
  // The cap comes after the draw and may go below the entry's own minimum: reef hounds come in
  // threes, but with atMost 2 there are two. It should be at least 1, since 0 would read "no white
  // reef hounds".
  const number = Math.min(random.whole(...count), atMost)
  // One look is drawn for the whole group, so its members differ by number alone.
  const one = `${random.pick(looks)} ${name}`
  // Must stay in a form that readCount understands, as membersOf takes it apart again: "two grey
  // wolves" becomes 2 and "grey wolf".
  const beings = number === 1 ? withArticle(one) : `${inWords(number)} ${plural(one)}`
  const [look] = sentencesOf(description)
  // For two bandits, "A robber in a stolen coat" turns into "Each of them is a robber in a stolen
  // coat". Without a leading "A " the sentence stays as it is, as with "Lean, yellow-eyed, and not
  // alone."
  const each = number > 1 ? look.replace(/^A /, 'Each of them is a ') : look
  return `${tell(isHostile ? 'appears' : 'comes', { beings }, random)} ${each}`
}

/** How many of their attacks a story tells of. */
export const countAttacks = (story: string) =>
  creatures
    .flatMap(({ attacks }) => attacks.map((attack) => attack.split('{target}')))
    .filter((parts) => parts.some((part) => part.length > 12 && story.includes(part))).length

/** The names that the members of a group go by: "grey wolf 1", "grey wolf 2". */
export function membersOf(beings: string) {
  // Figures are read like words, and an article counts as one: "a grey wolf" gives 1 and "grey
  // wolf".
  const { count, name } = readCount(beings)
  // No more than five, because called has ordinals only up to "fifth" for turning "grey wolf 2"
  // into "the second grey wolf". Ten wolves therefore give five names, and one alone goes without
  // a number.
  return Array.from({ length: Math.min(count, 5) }, (_, index) =>
    count === 1 ? name : `${name} ${index + 1}`,
  )
}
