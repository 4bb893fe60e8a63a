/*
 * Builds one region of the world as a single object: the land itself, the places in it and the
 * people who live there. The helpers from the records module run while this module loads, turning
 * short notes into full locations and characters, so what is exported is finished data. Places get
 * the region's name as an argument, while people are tied to a place, and in the town to an area,
 * by name alone. Those links are plain strings that the compiler does not compare, so a place or
 * area must be renamed in both lists together.
 */
import { person, place, town } from '../records'
import type { RegionNotes } from '../records'

/**
 * The region's name, shared by the region record and all eight places, so that a place's region
 * field cannot drift from the name it refers to. It has to be declared before the object below,
 * whose initialiser reads it straight away while the module loads; moved underneath, it would
 * throw a ReferenceError. People do not receive it: Lob, for example, reaches this region only
 * through Wether Barrow, whose own region field holds this string.
 */
const here = 'Kiln Downs'

/**
 * Positions are kilometres east and north of the region's centre, so Saint Marl at [-4, -21] lies
 * 4 west and 21 south. They are stored as given, without adding the region's own x and y. A place
 * without a known flag starts unknown. A person's health is 10 plus 6 per level: 100 for Ember
 * Potterley at level 15, 22 for Thumb at level 2. Leaving out armor gives 0, but leaving out
 * relationship leaves the field off entirely. Secrets and belongings interlock: the clapper hidden
 * in Crow Coppice is among Red Tansy's items, so change such details together.
 */
export const kilnDowns: RegionNotes = {
  region: {
    name: here,
    basicInfo:
      'Round green hills of chalk and clay, with smoke standing over them from the kilns in which people are made. Sheep, larks, white roads, barrows. It is the prettiest country on the coast, and those who live in it say so rather often, and lock up at dusk.',
    x: 0,
    y: 1,
    realm: 'Farrow',
    known: true,
  },

  places: [
    town('Saint Marl', here, {
      at: [-4, -21],
      tier: 'gentle',
      known: true,
      info: 'A red town on a red hill, warm underfoot even in winter. Here the Kilnborn are shaped, dried, argued over and fired. Birthdays are loud, because the kiln doors are.',
      inhabitants:
        'a thousand Kilnborn, four hundred potters of every race, and some three dozen people on shelves who are not finished yet',
      areas: {
        'The Great Kiln':
          'A brick dome as high as a church, with nine doors. One of them has not been opened for a very long time. The street outside is Glaze Lane.',
        'Glaze Lane':
          "Potters' shops, cheap beds, a tea house where the cups introduce themselves. It leads up to the Waiting Shelves.",
        'The Waiting Shelves':
          'A long cool hall. Clay people stand on the shelves under damp cloths, and you should not promise them anything.',
      },
      history:
        'The first Kilnborn were made as ballast for ships, because clay that climbs aboard by itself saves on dockers. One of them asked what its wages were. That day is a holiday.',
      treasures:
        'the ninth door (the Great Kiln), an unfired hand (the Waiting Shelves), a thumbprint that fits nobody living (Glaze Lane)',
    }),
    place('Wether Barrow', here, {
      at: [27, 11],
      tier: 'perilous',
      info: 'A long green mound with a ring of bare earth around it. Sheep walk up to the ring, look at the barrow, and turn back in good order.',
      secret:
        'Under it lies the bell of Saint Marl, buried mouth down by the people who had read it, together with the bellringer. He still keeps the hours, with his forehead. The clapper was taken out and hidden in Crow Coppice.',
    }),
    place("Hob's Quarry", here, {
      at: [-33, 24],
      tier: 'wary',
      info: 'A white pit cut in steps, abandoned in the middle of a working day. On the lowest wall somebody has carved forty doors, each with a handle. They are only carvings.',
      secret:
        'One of the handles turns. The quarrymen went in one by one to fetch the one before. It opens for anybody who knocks and says what they are here for, and it can tell when that is not true.',
    }),
    place('The Unfired', here, {
      at: [11, -40],
      tier: 'wary',
      info: 'A hollow full of standing clay figures, left out one autumn when the coal ran short. The rain has softened them. They have no faces any more, and they all look the same way.',
      secret:
        'They look at the ninth door of the Great Kiln, twenty miles off. On wet nights they take a step. Those in the middle have run together into something that remembers being promised a life.',
    }),
    place('Cloudmere', here, {
      at: [-14, 42],
      tier: 'gentle',
      info: 'A round dew pond on the top of the highest down, as clear as air. Shepherds drink here and feel homesick for places they have never seen.',
      secret:
        "It rises and falls twice a day, a finger's breadth. It is the last free piece of the tide: it was visiting the hills when the agreement was signed and is not covered by it.",
    }),
    place('Penny Gate', here, {
      at: [22, -17],
      tier: 'gentle',
      known: true,
      info: 'A toll gate on the white road, with a cottage, a bench and roses. The toll is a penny or a true story. Most people overpay.',
      secret:
        'Ned Penny writes the stories down. He has nine hundred, and when they are laid side by side they agree about a stranger in a wet coat who was at every one of them.',
    }),
    place('Crow Coppice', here, {
      at: [39, 36],
      tier: 'perilous',
      info: 'A wood of hazel and charcoal smoke. Travellers are stopped here, relieved of their weight and given directions. People who complain are told that it used to be worse.',
      secret:
        "Red Tansy's band are the families whom the Salvage Houses turned off the hill farms. They have the deeds, and the clapper of the Barrow Bell, which they use as a dinner gong.",
    }),
    place('Highwatch', here, {
      at: [-47, -6],
      tier: 'wary',
      known: true,
      info: 'A signal tower of the Bellwardens, with wooden arms that pass messages from hill to hill. For a month the arms have been saying the same thing, and the next tower has not replied.',
      secret:
        'The message is "stay away". Warden Flint is sending it to her own side. Somebody at the next tower answered in the right code, at the right time, with arms that were not made of wood.',
    }),
  ],

  people: [
    person('Ember Potterley', {
      type: 'kilnborn',
      level: 15,
      at: ['Saint Marl', 'The Great Kiln'],
      info: 'Mother of the kilns, old, black-glazed and mended with gold in nine places. She has made eleven hundred people and remembers every thumb.',
      manner: [
        'Holds your face while she speaks to you. "You were done too quickly, love. It\'s not your fault."',
        'Merciless about bad work.',
        'Cools down slowly, in every sense.',
      ],
      secret:
        'Behind the ninth door is a king, ordered and paid for by the eleven harbour-masters, to rule the land that the sea would leave. She has kept him at white heat for ninety years because he keeps asking for his crown.',
      tells: 'If a Kilnborn vouches for you with their own thumb.',
      can: [
        '(spell) Hearth Breath: hot enough to glaze a shield',
        '(skill) Mends: anything that was ever in one piece',
      ],
      has: ['key to nine doors', 'pot of gold lacquer'],
      armor: 3,
    }),
    person('Thumb', {
      type: 'clay hulk',
      level: 2,
      at: ['Saint Marl', 'The Waiting Shelves'],
      info: 'A small grey child of raw clay who should not be able to walk about yet. Leaves soft footprints and takes things to look at them.',
      manner: ['Asks "What\'s that?" and wants to hold it', 'Copies how you stand', 'Hides from rain'],
      secret: 'Nobody shaped Thumb. One morning there was one more on the shelf than the evening before.',
      tells: 'Thumb does not know it is a secret. Ask.',
      can: ['(skill) Squeeze: fits under doors', '(other) Impression: keeps the shape of any key'],
      has: ['unfired hand', 'eleven buttons'],
      relationship: 12,
    }),
    person('Felicity Glaze', {
      type: 'shorefolk',
      level: 6,
      at: ['Saint Marl', 'Glaze Lane'],
      info: 'Keeps the tea house in Glaze Lane: round, fifty, with blue hands. She hires carriers for her pots and insists that you hear what is in them.',
      manner: [
        'Gossips by denying it. "I never said she poisoned him. I said he was thirsty."',
        'Soft heart, hard prices.',
        'Reads tea leaves and is usually insulted by them.',
      ],
      secret:
        'Her best customer for years has been a tall gentleman who orders hot water, leaves it and pays for the cup. The cups he has used are full of sea the next morning.',
      tells: 'With the second pot.',
      can: ["(skill) Everybody's Business: knows it", '(skill) Strong Tea: gives back stamina'],
      has: ['blue teapot', 'cup of sea water'],
    }),
    person('Lob', {
      type: 'shorefolk',
      level: 5,
      at: 'Wether Barrow',
      info: 'A shepherd of nineteen with a crook, a dog and forty sheep that will not do as they are told near the barrow. Neither will the dog.',
      manner: [
        'Answers the question before last. "Tuesdays. No, the other thing."',
        'Not slow. Thorough.',
        'Afraid of the barrow and too polite to leave it alone.',
      ],
      secret:
        'He can hear it: four knocks, four times a day, from below. He has started to knock back so that whoever it is does not feel lonely.',
      tells: 'At the hour, when you both hear it.',
      can: ['(skill) Come By: the dog fetches anything', '(attack) Crook: round the ankle'],
      has: ["shepherd's crook", 'smoked eel', 'whistle'],
    }),
    person('Ned Penny', {
      type: 'shorefolk',
      level: 7,
      at: 'Penny Gate',
      info: 'Toll-keeper, seventy, roses in his buttonhole and ink on his nose. He has never left the gate and has been everywhere.',
      manner: [
        'Delighted by everybody. "Don\'t tell me the end! Is there a dog in it? Carry on."',
        'Knows at once when a story has been improved.',
        'Cries easily and recovers at once.',
      ],
      secret:
        'He has written down what travellers will tell him next year. He does not know how. He has skipped the page about the gate.',
      tells: 'For a true story that you have never told to anybody.',
      can: [
        '(skill) Go On: people tell him more than they meant to',
        '(other) Nine Hundred Stories: one of them is about this',
      ],
      has: ['box of stories', 'rose', 'tin shilling'],
    }),
    person('Red Tansy', {
      type: 'bandit',
      level: 14,
      at: 'Crow Coppice',
      info: 'Leader of the band in Crow Coppice: thirty, red-haired, in the coat of a judge. She robs with a receipt.',
      manner: [
        'Cheerful, quick, never off guard. "Boots too, please. We\'re not animals, you may keep the socks."',
        'Takes only from people who will miss it and not starve.',
        'Hates Odile Marrable, who taught her to read.',
      ],
      secret: "She is Odile Marrable's sister. The hill farm was theirs.",
      tells: 'If you could have handed her over, and did not.',
      can: ['(attack) From the Trees: twelve bows, one word', '(skill) Receipt: lawful, alarmingly'],
      has: ['wreck crossbow', 'clapper of the Barrow Bell', 'bundle of deeds'],
      relationship: -21,
      armor: 1,
    }),
    person('Isaura Flint', {
      type: 'shorefolk',
      level: 13,
      at: 'Highwatch',
      info: 'Warden of Highwatch, fifty-two, broad and silent, with a telescope she does not let out of her hand. Her second-in-command left for the next tower five weeks ago.',
      manner: [
        'Gives half a sentence and a look. "Fog. Supposedly."',
        'Loyal beyond reason.',
        'Sleeps in her boots.',
      ],
      secret:
        'Through the telescope she saw her second-in-command wave from the other tower. He has one arm. He waved with both.',
      tells: 'If you offer to walk to the next tower, before you set off.',
      can: [
        '(skill) Long Glass: counts buttons at five miles',
        '(attack) Signal Rocket: at close range, too',
      ],
      has: ['telescope', "warden's pike", 'three signal rockets'],
      armor: 2,
    }),
  ],
}
