/*
 * Supplies the storyteller's notes for one region, a salt desert: a summary of it, the places in
 * it and the people who live there. The object is built once, when the module first loads, by
 * passing plain text and numbers through the helpers from records. Its parts are joined by text
 * and not by references: a place carries the name of the region, and a person carries the name of
 * a place. Whoever wants to know who is found at a place has to compare those strings. The type
 * import is gone after compiling, so at run time records is needed for its three helpers alone.
 */
import { person, place, unwrittenTown } from '../records'
import type { RegionNotes } from '../records'

/**
 * Shared by region.name and the seven place entries, so that the region and its places cannot
 * drift apart in spelling. It has to stand above whiteReach, because that object reads it while
 * the module loads, and a const cannot be read before its own line has run. People do not take it;
 * they belong to the region through the place they name. A rename here does not reach the prose:
 * the whale trigger in triggers.ts writes the White Reach out by hand inside a sentence and would
 * keep the old name.
 */
const here = 'The White Reach'

/**
 * The at field is a pair of numbers for a place but a place name for a person, so 'The Sleeping
 * Whale' under Prior Brindle must match its place entry letter for letter, article included.
 * storyStarts.ts also uses 'Lamp Road' and 'The Soak' as locations. The region starts with known
 * false although Saltminster and Drover's Well have known true, so the flags are set separately.
 * Numbers in the prose lean on each other: 400 lamps fifty paces apart make 399 gaps, or 19,950
 * paces, and lamp 206, which is 205 gaps or 10,250 paces from the first, comes back in Fenn's
 * notes.
 */
export const whiteReach: RegionNotes = {
  region: {
    name: here,
    basicInfo:
      'Salt, flat and white to every side, under a sky that has nothing to do. By day the air shakes and shows you towns. By night it is bitterly cold, and you can hear a cart three hours off. Caravans cross it for the money, in dark glasses, and nobody counts the company twice.',
    x: 1,
    y: 1,
    realm: 'Farrow',
    known: false,
  },

  places: [
    unwrittenTown('Saltminster', here, {
      at: [-12, -8],
      tier: 'wary',
      known: true,
      info: 'A market town built of salt blocks, with a minster that is smaller after every rain. The people rebuild it each year from memory, and no longer agree on what it looked like.',
    }),
    place('Second Lastwater', here, {
      at: [31, 22],
      tier: 'perilous',
      info: 'A mirage that stays where it is when you walk up to it: Lastwater, upside down, trembling, with its harbour full and ships coming in. You can hear the bell. You could step over the edge of it.',
      secret:
        'It is Lastwater as it would be if nobody had signed. Everybody there has been dead for ninety-one years and is very glad of visitors. Whatever you carry out is wet, and real, and missed by somebody.',
    }),
    place("Drover's Well", here, {
      at: [-38, 17],
      tier: 'wary',
      known: true,
      info: "The only sweet water in three days' walk: a stone ring, a winch, a hut and a rule that nobody fights here. The rule is carved on the bucket, in six languages.",
      secret:
        'The well is deep enough to reach the black door from behind. On calm nights the bucket comes up with a folded note in it, dry, in a clerk\'s hand: "How many are you now?"',
    }),
    place('The Sleeping Whale', here, {
      at: [8, 41],
      tier: 'gentle',
      info: 'In the last pool of the Reach lies a living whale, asleep. Nine monks keep her wet with buckets, day and night, in turns of two hours. They have done it for ninety-one years, and would be grateful for a hand.',
      secret:
        'She is dreaming the sea, and it stays where it is only as long as she does. If she wakes, the water comes early. If she dies, it does not come at all, and neither does rain.',
    }),
    place("Quoin's Tower", here, {
      at: [44, -27],
      tier: 'perilous',
      info: 'An iron tower on wheels, seven storeys high, that crosses the salt on rails its crew lays in front and takes up behind. The House of Quoin lives in it, and has not touched the ground for a generation.',
      secret:
        'They are following something under the salt that moves at the speed of a walking man, and it has begun to turn towards the coast.',
    }),
    place('The Soak', here, {
      at: [-25, -41],
      tier: 'deadly',
      info: 'A grey patch in the white, a mile across. An army went in here, with drums. Sometimes an arm is held up, with something in it, as if somebody wanted to ask a question.',
      secret:
        'They are all still marching, very slowly, downwards. The pay chest was carried in the middle. Whoever takes a hand that is held out must say where they are going, and had better have a good answer.',
    }),
    place('Lamp Road', here, {
      at: [18, -2],
      tier: 'wary',
      info: 'Four hundred lamps on poles, one every fifty paces, straight across the salt. The lamplighter needs three days for one way. Number two hundred and six is out. It is always out.',
      secret:
        'At lamp two hundred and six the road is a little longer than it should be. Those who count their steps in the dark there arrive with one person more.',
    }),
  ],

  people: [
    person('Prior Brindle', {
      type: 'shorefolk',
      level: 10,
      at: 'The Sleeping Whale',
      info: 'Prior of the bucket monks, sixty-six, bald, cheerful, with the shoulders of a bargeman. He has not had a free afternoon since he took his vows.',
      manner: [
        'Hands you a bucket before he says hello. "Left side. She likes the left side."',
        'Believes in work and biscuits.',
        'Never speaks loudly, for obvious reasons.',
      ],
      secret:
        'Last winter they missed one turn, and she opened an eye. He saw himself in it, on a ship, in a storm, waving.',
      tells: 'In the second hour of a night shift.',
      can: ['(skill) Bucket Chain: moves a river by hand', '(spell) Psalm of the Left Side: calms any beast'],
      has: ['bucket', 'tin of biscuits'],
    }),
    person('Magda Orlo', {
      type: 'wader',
      level: 12,
      at: "Drover's Well",
      info: 'Keeps the well and its rule. A Wader in dark glasses with a stool, a fan and the largest dog on the Reach.',
      manner: [
        'Offers water, then the bill. "The first cup is free. It was the second that you wanted."',
        'Treats dukes and thieves alike: badly, and in order of arrival.',
        'Answers the notes in the bucket with wrong numbers.',
      ],
      secret:
        'She has been telling the clerk below that there are fewer people on the coast than there are. She hopes that it charges by the head.',
      tells: 'If you find a note before she does and bring it to her unread.',
      can: [
        '(other) The Rule: nobody has broken it twice',
        '(skill) Reads Faces: knows who will not come back',
      ],
      has: ['heron bow', 'flask of water', "notes in a clerk's hand"],
    }),
    person('Fenn the Lamplighter', {
      type: 'kept',
      level: 9,
      at: 'Lamp Road',
      info: 'A Kept with a ladder and a long brass match, who walks the Lamp Road without hurry and without shade. He greets each lamp.',
      manner: [
        'Counts under his breath and loses count when spoken to. "Two hundred and… no. No, I\'ll go back."',
        'Patient as the ground.',
        'Will not pass lamp two hundred and six with company.',
      ],
      secret: 'He keeps it out on purpose. When it burned, people could see who was walking beside them.',
      tells: 'If you carry his ladder all the way there.',
      can: ['(skill) Long Match: lights anything, once', '(other) No Shade: the salt has forgotten him'],
      has: ['ladder', 'long brass match', 'flask of oil'],
    }),
    person('Corvin Quoin', {
      type: 'shorefolk',
      level: 16,
      at: "Quoin's Tower",
      info: 'Heir of the House of Quoin, twenty-two, who has never stood on the ground and gets dizzy when he thinks of it. He pays well for company, and for earth in jars.',
      manner: [
        'Eager, over-educated, lonely. "Is it true that it just stays there? Under everybody?"',
        'Signs things without reading them.',
        'Braver than he knows.',
      ],
      secret:
        "The tower's course is set by his grandmother, on the seventh floor, who died when he was six. Her orders still come down each morning, in the lift.",
      tells: 'If you teach him to walk.',
      can: ['(other) Seven Floors: and a cannon on each', '(skill) Never Been Refused: it carries him far'],
      has: ["pilot's greatcoat", 'jars of earth', 'lift key'],
    }),
  ],
}
