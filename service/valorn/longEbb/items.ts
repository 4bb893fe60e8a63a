/*
 * Lists everything that can be owned, and derives from that list the table of item types; the
 * places where things are worn and the grades of quality stand beside it as separate tables. Short
 * helpers make the bonuses, and itemsOf turns rows into items under a shared type and category.
 * Those two words hold the tables together, since the slots refer to them as plain strings. All of
 * it is computed once as the module loads, top to bottom, so helpers must come before the lists
 * and the lists before what is derived from them.
 */
import type { Item } from '../../../valorn/engine'
import { bonus, itemsOf } from './records'

/**
 * The four helpers fix the first words of a bonus so that a row cannot mistype "stat" or "damage".
 * They are constants, not hoisted functions, and the lists call them at load time: moved below the
 * lists, they would throw before anything was exported. Damage in the rows runs from 1 to 4.
 */
const damage = (value: number) => bonus('stat', 'damage', value)
/**
 * The same kind of bonus as damage, under another name. Rows use it from 1 to 3, and it is not
 * bound to the Armor category, since shields carry it too.
 */
const armor = (value: number) => bonus('stat', 'armor', value)
/**
 * The name is passed on as it stands and has to be one of the skills that classes and perks use,
 * or the bonus belongs to a skill nobody has. Rows give 1 to 4 points.
 */
const skill = (name: string, value: number) => bonus('skill', name, value)
/**
 * For the traits that the life perks also ask for, such as will, strength or endurance. Kept apart
 * from skills by its first word, so "will" must not be passed through the skill helper. Rows give
 * 1 or 2 points, never more.
 */
const attribute = (name: string, value: number) => bonus('attribute', name, value)

/**
 * A row is a name, a number, a description and then as many bonuses as it needs, in that order;
 * the tin saint's razor has two, 3 damage and 2 deadspeech. Every weapon that strikes has a damage
 * bonus. Shields have armor instead, yet count as Weapon, which places them under the same slot
 * entry as blades: its quantity of 2 leaves room for a cutlass and a hatch shield together. Filed
 * under Armor they would match none of the four armor slots, as those also name a type.
 */
const weapons: Item[] = [
  ...itemsOf('Blade', 'Weapon', [
    ['gutting knife', 2, 'Short, thin and very honest. It smells of herring and always will.', damage(1)],
    ['dock cutlass', 14, 'A heavy blade with a guard made from a soup ladle.', damage(2)],
    [
      'flensing sword',
      40,
      'As long as an arm, curved, made for whales. It has opinions about smaller things.',
      damage(3),
    ],
    [
      "tin saint's razor",
      90,
      'It belonged to a saint who shaved sailors before burial. It will not cut anybody who is asleep.',
      damage(3),
      skill('deadspeech', 2),
    ],
    [
      "ninth officer's sword",
      220,
      'Ninety years under water and not a spot of rust. Somebody has scratched out the name on the blade, again and again.',
      damage(4),
      attribute('will', 1),
    ],
  ]),
  ...itemsOf('Spear', 'Weapon', [
    ['boathook', 2, 'Two metres of ash with a hook for whatever is out of reach.', damage(1)],
    ['barbed harpoon', 16, 'Goes in easily.', damage(2)],
    [
      "warden's pike",
      38,
      'Brass-headed, with a small bell below the point so that nobody can say they were not told.',
      damage(3),
    ],
  ]),
  ...itemsOf('Bow', 'Weapon', [
    ['whalebone bow', 8, 'Cut from a rib. It creaks like a door before it lets go.', damage(1)],
    ['wreck crossbow', 34, 'Built from a hatch spring and part of a piano.', damage(2)],
    ['heron bow', 95, 'As tall as the Wader who made it, and as quiet.', damage(3), skill('bows', 2)],
  ]),
  ...itemsOf('Club', 'Weapon', [
    ['knuckle rope', 1, "A wet rope's end, tied in a knot that quayhands know.", damage(1)],
    ['belaying pin', 3, 'Turned oak. It fits the hand as if it had been waiting.', damage(1)],
    [
      'anchor maul',
      45,
      'Half an anchor with a handle. Other people step back when you pick it up, and so does the floor.',
      damage(3),
    ],
  ]),
  ...itemsOf('Shield', 'Weapon', [
    ['hatch shield', 4, "A ship's hatch with a strap. There is still a doorknob on the front.", armor(1)],
    [
      'brass dinner shield',
      30,
      "A serving dish from a captain's table, dented in several languages.",
      armor(2),
    ],
  ]),
]

/**
 * The four types here are the same words as the types in the armor slots below, and that match is
 * all that says a hat goes on the head. Rename a type in one place and the other has to follow.
 * Armor as a category does not promise an armor bonus: the oilskin hat has no bonus at all, and
 * the second hat only 1 deception.
 */
const clothes: Item[] = [
  ...itemsOf('Head', 'Armor', [
    ['oilskin hat', 2, 'Keeps rain out and news in.'],
    [
      'second hat',
      1,
      'Quite unlike your first one. In a harbour town that is a disguise.',
      skill('deception', 1),
    ],
    [
      'diving helmet',
      48,
      'Copper, with a round window. Everything sounds far away in it, which can be a blessing.',
      armor(2),
      skill('diving', 2),
    ],
  ]),
  ...itemsOf('Body', 'Armor', [
    ['tarred coat', 5, 'Stiff, black and nearly waterproof. It stands up by itself.', armor(1)],
    ['net mail', 32, 'Fishing net knotted from wire, line by line, over four winters.', armor(2)],
    ['crab-shell cuirass', 85, 'The chest of something that did not want to part with it.', armor(3)],
    [
      "pilot's greatcoat",
      120,
      'Nine generations of pilots have worn it. There are nine sets of initials in the collar, and room for one more.',
      armor(2),
      skill('navigation', 3),
    ],
  ]),
  ...itemsOf('Hands', 'Armor', [
    ['hauling gloves', 3, "Thick leather with somebody else's rope burns.", skill('climbing', 1)],
    ['scale gloves', 36, 'Made from the skin of a pike as long as a boat.', armor(1), skill('blades', 1)],
  ]),
  ...itemsOf('Feet', 'Armor', [
    ['soft shoes', 3, 'Felt soles. You could cross a church in them during a sermon.', skill('sneaking', 1)],
    [
      'mudboards',
      6,
      'Two short planks with straps. On the flats they are the difference between a walk and a burial.',
      skill('navigation', 1),
    ],
    [
      'iron boots',
      30,
      "A diver's boots. They make you slow, heavy and very hard to argue with.",
      armor(1),
      attribute('strength', 1),
    ],
  ]),
]

/**
 * One call makes the whole list, so there is nothing to spread together as in the lists around it.
 * Every charm carries at least one bonus, and the Trinket slot asks only for the category, so a
 * second type of trinket could be added without touching the slots.
 */
const trinkets: Item[] = itemsOf('Charm', 'Trinket', [
  ['moon knot', 4, 'A cord with twenty-eight knots. One of them is always damp.', skill('tidecalling', 1)],
  ['hand bell', 5, 'Small, cracked, and true.', skill('bellringing', 1)],
  [
    'drowned coin',
    3,
    'It was under a tongue for sixty years. It is colder than it should be.',
    skill('deadspeech', 1),
  ],
  [
    "gull's eye",
    60,
    'A glass eye, yellow, unblinking. Things that are not held on to seem brighter in it.',
    skill('sneaking', 3),
  ],
  [
    "widow's ring",
    75,
    'Engraved inside with the words "until you are back".',
    attribute('will', 1),
    skill('healing', 1),
  ],
  [
    'thumb of Saint Osk',
    150,
    'Carved from soap, worn down by kisses. Saint Osk held back the sea with his thumb, for a while.',
    attribute('endurance', 2),
  ],
  [
    'clapper of the Barrow Bell',
    180,
    'A tongue of black iron. Near any bell it turns, very slowly, to point.',
    skill('bellringing', 4),
    attribute('will', 1),
  ],
])

/**
 * None of these rows carries a bonus. What a remedy gives back stands only in its description, 20
 * health for a bandage or 25 tide for the tonic, so a change of amount is a change of wording. The
 * words health, stamina and tide are the same resource names that the life perks raise. The number
 * in a row may be a fraction, as the 0.1 of a biscuit or a reed arrow shows.
 */
const provisions: Item[] = [
  ...itemsOf('Food', 'Consumable', [
    ["ship's biscuit", 0.1, 'Baked before the sea left. It has not changed since.'],
    ['smoked eel', 0.5, 'Oily, salty and excellent. Gives back some strength.'],
    [
      'rib apple',
      0.4,
      'From the Bone Orchard. Small, red and so sour that it wakes the dead, or at least the tired.',
    ],
    ['samphire pie', 0.8, 'Green inside. Nan Pettibone will not say what else.'],
  ]),
  ...itemsOf('Drink', 'Consumable', [
    ['flask of water', 0.2, 'Sweet water. On the Sill it is worth more than what you came for.'],
    ['flat rum', 1, 'Warms, loosens and misleads.'],
    [
      'orchard cider',
      1,
      'Grown among ribs. It gives back stamina, and dreams of being very large and in no hurry.',
    ],
  ]),
  ...itemsOf('Remedy', 'Consumable', [
    ['bandage', 1, 'Clean sailcloth. Wrapped tightly, it gives back 20 health.'],
    ['kelp salve', 4, 'Green, cold and stinging. Rubbed into a wound it gives back 30 health.'],
    [
      'brine tonic',
      6,
      'Three mouthfuls of the old sea, kept in a blue bottle. It gives back 25 tide, and a thirst.',
    ],
    ["surgeon's red", 18, "Doctor Sorrel's own. It gives back 40 health and tastes of pennies."],
  ]),
  ...itemsOf('Ammunition', 'Consumable', [
    ['reed arrow', 0.1, 'Straight enough.'],
    ['whistling arrow', 0.6, 'Its head is hollow. Everybody within a mile looks up.'],
  ]),
]

/**
 * Goods is the one category that no slot names, so these things are carried and not worn. Even a
 * type with a single item, like the squeezebox, needs its row inside an outer list, because
 * itemsOf takes a list of rows.
 */
const goods: Item[] = [
  ...itemsOf('Coin', 'Goods', [
    [
      'tin shilling',
      1,
      'The money of the eleven harbours, with a ship on one side and nothing on the other.',
    ],
    [
      'wage token',
      5,
      'A copper disc stamped PAY BEARER. The Kept carried them out of the sea. The Salvage Houses still honour them, unwillingly.',
    ],
  ]),
  ...itemsOf('Tool', 'Goods', [
    ['coil of rope', 2, 'Twenty metres of hemp, tarred at both ends.'],
    ['wrecking bar', 3, 'Opens chests, doors and conversations.'],
    ['roll of tools', 8, 'Picks, files, a tiny saw and something nobody has ever found a use for.'],
    ['caulking mallet', 3, 'For driving tar into seams. It sounds like a heartbeat.'],
    ['pocket compass', 6, 'It points to where the water is. That used to be the same everywhere.'],
    ['snare', 1, 'Wire and patience.'],
    ['grease pencil', 0.5, 'Writes on wet wood, glass and foreheads.'],
    ['goggles of horn', 4, 'Scraped so thin that you can see through them. The world turns brown and slow.'],
    ['tinderbox', 1, 'Flint, steel and dry moss in a tin that once held cough sweets.'],
  ]),
  ...itemsOf('Light', 'Goods', [
    ['storm lantern', 5, 'Burns in any wind, and grumbles.'],
    ['flask of oil', 1, 'Pressed from small things of the deep. It burns white.'],
    [
      'lens of Farthing Light',
      140,
      'A slice of the great lens, as big as a plate. What you see through it was there once.',
      skill('lampcraft', 4),
    ],
  ]),
  ...itemsOf('Instrument', 'Goods', [['squeezebox', 9, 'Missing two notes, for which there are words.']]),
  ...itemsOf('Paper', 'Goods', [
    [
      'claim slip',
      2,
      'Says that a wreck is yours. The name of the wreck has been left open, which is illegal and very convenient.',
    ],
    ['unsent letter', 1, "Addressed to a house on Widow's Row. The ink has run, but not far."],
    [
      'rubbing of a bell',
      25,
      'Charcoal on sailcloth: one line in a round old hand. It reads like the middle of an agreement.',
    ],
  ]),
  ...itemsOf('Curio', 'Goods', [
    ["captain's teeth", 3, 'Ivory. They are not a good fit, but they are an excellent paperweight.'],
    [
      'ship in a bottle',
      8,
      'The tiny crew are all on deck, looking out. You would swear there were five of them yesterday.',
    ],
    ['jar of tide', 30, 'Half a litre of grey water. Twice a day it rises to the lid and knocks.'],
    ['unfired hand', 12, "A child's hand in raw clay. It is holding something that is no longer there."],
  ]),
]

/**
 * Joins the groups in a fixed order. The table of types that follows is read off this list, so a
 * new type appears there by itself as soon as one item has it. Many items fold into one entry:
 * five blades leave a single Blade under Weapon. If a type were used under two categories, the
 * later item would win without a word, which is why each type belongs to one category only.
 */
export const items = [...weapons, ...clothes, ...trinkets, ...provisions, ...goods]

/** Every type with its category. */
export const itemTypes = Object.fromEntries(
  items.map(({ type, category }) => [type, { name: type, category }]),
)

/**
 * Each key repeats the name inside its entry, and both must change together. An entry with a type
 * takes only that type, as Head does; one without a type is open to its whole category, so the
 * belt may hold food, drink, remedies or arrows. Quantity is the number of places, 13 in all (4 ×
 * 1 + 2 + 3 + 4), and order runs from 1 to 7 without gaps.
 */
export const itemSlots = {
  Head: { name: 'Head', category: 'Armor', type: 'Head', quantity: 1, order: 1 },
  Body: { name: 'Body', category: 'Armor', type: 'Body', quantity: 1, order: 2 },
  Hands: { name: 'Hands', category: 'Armor', type: 'Hands', quantity: 1, order: 3 },
  Feet: { name: 'Feet', category: 'Armor', type: 'Feet', quantity: 1, order: 4 },
  Weapon: { name: 'Weapon', category: 'Weapon', quantity: 2, order: 5 },
  Trinket: { name: 'Trinket', category: 'Trinket', quantity: 3, order: 6 },
  Belt: { name: 'Belt', category: 'Consumable', quantity: 4, order: 7 },
}

/**
 * Names the columns of the table below. The next tier comes before the description and both are
 * strings, as both levels are numbers, so arguments in the wrong order still compile. Nothing
 * checks that the levels are in order or that the next tier exists.
 */
const tier = (
  name: string,
  startingLevel: number,
  endingLevel: number,
  nextTier: string,
  description: string,
) => ({
  name,
  startingLevel,
  endingLevel,
  nextTier,
  description,
})

/**
 * The bands run on from each other, from 0 to 100, and each points to the following one by name;
 * the last points nowhere. They are not the bands of the class tiers, which start at 1 and break
 * elsewhere: level 35 is already Deep for a character but still Captain for an item. Do not use
 * one table to look up the other.
 */
export const itemTiers = [
  tier(
    'Flotsam',
    0,
    9,
    'Harbour',
    'Things that wash up. They work, mostly, and nobody would cross the street for them.',
  ),
  tier(
    'Harbour',
    10,
    19,
    'Captain',
    'Good work by somebody with a name. It has been repaired, because it was worth it.',
  ),
  tier('Captain', 20, 39, 'Drowned', 'Made for one person, and it remembers whom. Collectors ask after it.'),
  tier(
    'Drowned',
    40,
    69,
    'Fathomless',
    'It lay in the deep long enough to learn something there. It does more than it should.',
  ),
  tier(
    'Fathomless',
    70,
    100,
    '',
    'There is one of it. It is mentioned in an agreement, and somebody is looking for it.',
  ),
]
