/*
 * Holds the written content for one region of a role-playing setting as a single constant: the
 * region's own entry, its places and its people. The object is assembled once, when the module is
 * first imported, by passing literals through the builders from records, and the annotation holds
 * the result to the shape of RegionNotes. Places receive the region name as an argument, while
 * people receive no region and are tied to the map by the place name in their at field. Secrets,
 * possessions and treasures refer to each other across entries in plain prose, so a change to one
 * record often has to be carried by hand into several others.
 */
import { person, place, town, unwrittenTown } from '../records'
import type { RegionNotes } from '../records'

/**
 * One spelling of the region name serves both region.name and the second argument of each town,
 * unwrittenTown and place call, so a place cannot drift away from its region through a typing
 * slip. It has to be declared above the export, because the object literal is evaluated during
 * import and reading a const before its declaration throws. It stays private to the module, which
 * lets another region file use the same identifier for its own name. Changing it does not touch
 * descriptive text: the river Tarrow in the entry for Cobb's Ferry, for example, is written out
 * separately.
 */
const here = 'Tarrow Shore'

/**
 * The field at has two meanings. On a place it is a number pair, as in [6, -4] for Lastwater; on a
 * person it is a place name, or a pair of town and area. Nan Pettibone's ['Lastwater', 'The Dry
 * Gull'] repeats the town's name and one of its areas keys, so renaming either means editing both
 * spellings. Dates in the prose also depend on each other: the agreement runs 99 years and Tobit
 * Crake counts 8 left, which makes 91 since the sea went, and Amity Lowe, aged 8 then, is
 * therefore 99. Tenpenny Slip carries no areas, and no person is placed there.
 */
export const tarrowShore: RegionNotes = {
  region: {
    name: here,
    basicInfo:
      'A coast without a sea. Piers, sea walls and lighthouses look out over sixty miles of sand, mud and tough new grass. In the old harbour towns people still wake at the hour of the tide. Gulls nest on the roofs, the Salvage Houses buy up what is left, and every family has one chair by a window that faces the Ebb.',
    x: 0,
    y: 0,
    realm: 'Farrow',
    known: true,
  },

  places: [
    town('Lastwater', here, {
      at: [6, -4],
      tier: 'gentle',
      known: true,
      info: 'The largest of the eleven harbours, and the only one with water in it: a round grey pool of the old sea, left in the basin when the rest went. Steep streets, tarred houses, a great many stairs, and a bell that rings four times a day for nothing.',
      inhabitants:
        'some nine thousand people, Bellwardens, salvage clerks, Hullkin in the cellars, Kept who come down to the basin in the evening, and something large under the Rat Stair',
      areas: {
        'Basin Quay':
          'Stone steps around the last pool. Boats lie ready in nets of weed. Streets lead up to the Dry Gull, the Claims Hall and the Bell House.',
        'The Dry Gull':
          'An inn inside an upturned hull, warm and low. Notices for work hang on the mast in the middle. The door opens on Basin Quay.',
        'The Bell House':
          'A square tower with a brass door. A hundred and ten steps up hangs the Tide Bell. Next to it the cells, which are clean.',
        'The Claims Hall':
          'Clerks, queues and ropes to stand behind. Here wrecks are bought, sold and disputed. A side door leads to the Ropewalk.',
        'The Ropewalk':
          'The longest room on the coast, half dark, smelling of tar. Fights are held at the far end on Thursdays.',
        'The Rat Stair':
          'Two hundred wet steps from behind the inn down into the drains, which still fill and empty, twice a day, with nothing.',
      },
      history:
        "When the sea went out, Lastwater's harbour-master shut the basin gates within the hour. Nobody has ever explained how he knew. He was seen that night washing his hands, again and again.",
      treasures:
        'the Tide Bell (Bell House, with one line of an agreement cast inside its lip), a brine tonic behind the bar of the Dry Gull, a chest with a barred lid (Rat Stair, under the crab)',
    }),
    unwrittenTown('Tenpenny Slip', here, {
      at: [-22, 17],
      tier: 'gentle',
      known: true,
      info: 'A village of shipwrights who never stopped. On the slip stands a ship with four masts, finished eleven years ago and improved ever since. It points at the Ebb. The people are proud, underpaid, and do not like to be asked.',
    }),
    place("Widow's Row", here, {
      at: [13, -11],
      tier: 'gentle',
      known: true,
      info: 'Sixty narrow houses on top of the sea wall, each with a chair outside that faces the Ebb. Most of the chairs are empty. All of them are dusted.',
      secret:
        'On the night of the new moon all the chairs are taken, by the Kept, who do not know why they come. The last house has a cellar with a door on the seaward side. It is bolted from outside.',
    }),
    place('Farthing Light', here, {
      at: [41, 9],
      tier: 'wary',
      known: true,
      info: 'A white lighthouse at the end of a causeway, lit every evening for ships that cannot come. From its gallery you see the wreck fields of the Sill, and on clear days a grey line that stands too high.',
      secret:
        'Last month something out on the Ebb answered the light: three long, one short, the old signal for "coming in". The keeper has written down the bearing and shown it to nobody. A slice of the great lens is loose, and shows what was there once.',
    }),
    place('Bone Orchard', here, {
      at: [-9, -31],
      tier: 'gentle',
      info: 'Eleven whales stranded here in a row. Somebody planted apple trees along the ribs. They do very well. In spring the skulls are full of bees.',
      secret:
        "The trees draw on something older than whale. Whoever sleeps under the ninth skull dreams of the signing: eleven people in nightshirts, a table of black rock, and a very tall clerk. A cask buried at its jaw holds the harbour-master of Lastwater's confession.",
    }),
    place("Cobb's Ferry", here, {
      at: [-38, -14],
      tier: 'gentle',
      known: true,
      info: 'A chain ferry over the Tarrow, the only river on the coast with water worth the name. It has no mouth any more. It simply goes on, out over the sea floor, looking for one.',
      secret:
        "Things come up the river at night from far out, against the stream, and go down again before dawn. The ferry's chain has been mended nine times in the same place, from below.",
    }),
    place('Old Customs House', here, {
      at: [27, 33],
      tier: 'wary',
      info: 'A grand building with columns, built to tax ships. Now it stands across the road and taxes that. The barrier is new, the sashes are borrowed, and the prices depend on your boots.',
      secret:
        "Assessor Vane has no office from anybody. In the sealed warehouse behind are the things he finds too good to sell: a diving helmet, a warden's pike, and nineteen people who could not pay and now row the treadmill.",
    }),
    place('Highstilt', here, {
      at: [-45, 29],
      tier: 'gentle',
      info: "A village of the Waders, forty reed huts on legs in a marsh that is drying out under them. Each year they saw a hand's breadth off the stilts. Visitors are given soup and looked at.",
      secret:
        'The Waders measure the Ebb with a notched pole, and for eight years the notches have been getting closer together. The water is on its way back. They have told nobody, because nobody finished the question.',
    }),
    place('Eelmarket', here, {
      at: [17, 3],
      tier: 'wary',
      info: 'A market in a drained canal, open from dusk until somebody shouts. Wreck goods, smoked eel, hats, favours. Lamps hang from the old mooring rings, and nobody uses surnames.',
      secret:
        'At the last lamp Mister Lull sells sounds in stoppered jars. One of them holds the wave that never came. He will not part with that jar for money.',
    }),
  ],

  people: [
    person('Nan Pettibone', {
      type: 'shorefolk',
      level: 6,
      at: ['Lastwater', 'The Dry Gull'],
      info: 'Landlady of the Dry Gull, about sixty, wide and quick, with a wooden spoon in her apron like a sidearm. She knows who is looking for work and who should not be given any.',
      manner: [
        'Feeds people first and questions them after. "Sit. You look like weather."',
        'Kind in deeds, rude in words. "I\'m not worried about you. I\'m worried about my chairs."',
        'Cannot bear an unpaid bill or an unopened letter.',
      ],
      secret:
        'Her husband Abel is one of the Kept. He walked ashore thirty years after he drowned, no older, and did not know her. She rents him a room under another name and lets him wash the glasses.',
      tells:
        "If somebody treats a Kept as a person in her hearing, or brings back Abel's pipe from the wreck of the Patience.",
      can: [
        '(skill) Wooden Spoon: ends any brawl in two strokes',
        '(skill) Samphire Pie: restores a tired guest',
      ],
      has: ['wooden spoon', 'samphire pie', 'keys to every room'],
    }),
    person('Tobit Crake', {
      type: 'shorefolk',
      level: 14,
      at: ['Lastwater', 'The Bell House'],
      info: 'First Bellwarden of Lastwater, a thin upright man of fifty with cotton wool in one ear. He rings the hours himself and has not missed one since he was twelve.',
      manner: [
        'Exact about time and about nothing else. "It is eleven minutes to four. I can give you nine of them."',
        'Honest to the point of pain, so he avoids certain subjects.',
        'Afraid of silence. Hums when the bell stops.',
      ],
      secret:
        'He has read the line inside the Tide Bell: "…for ninety years and nine, and then with what has grown thereon." He can count. There are eight years left, and he has packed a bag and unpacked it again every night since.',
      tells: 'If he is asked directly what the bell says, by somebody who has climbed up to see it.',
      can: [
        '(spell) True Note: nobody lies while it hangs in the air',
        '(attack) Pike Drill: keeps three people at bay',
      ],
      has: ["warden's pike", 'hand bell', 'key to the Tide Bell'],
      armor: 1,
    }),
    person('Odile Marrable', {
      type: 'shorefolk',
      level: 11,
      at: ['Lastwater', 'The Claims Hall'],
      info: 'Head of the Salvage House of Marrable, thirty-eight, in grey silk and rubber boots. She bought her first wreck at nine, from her brother, who has never got over it.',
      manner: [
        'Speaks softly so that others lean in. "I never cheat. I read."',
        'Respects anyone who says no, and remembers it.',
        'Collects nothing, keeps nothing, and gives excellent presents.',
      ],
      secret:
        'She is buying up the coast above the old waterline, hill by hill, through eleven names. Somebody has told her that the sea will come back, and she means to own the new shore.',
      tells: 'To a partner with something she needs, or when shown a deed in one of the eleven names.',
      can: [
        '(skill) Fine Print: finds the clause that ruins you',
        '(other) House Guards: six of them, one whistle away',
      ],
      has: ['claim slip', 'silver whistle'],
    }),
    person('Wick', {
      type: 'hullkin',
      level: 4,
      at: ['Lastwater', 'The Rat Stair'],
      info: 'A Hullkin of perhaps fifteen with a candle stuck to a sardine tin on his head. Sells short cuts, gossip and, if you are not careful, your own gloves.',
      manner: [
        'Talks in prices. "Left is a penny. Right is two, on account of you\'d live."',
        'Brave as long as there is a hole within reach.',
        'Adores stories about ships and corrects the knots in them.',
      ],
      secret:
        'His family of forty lives behind the wall at the bottom of the stair, and Old Pincher sits between them and the way out. They have been paying her in cats.',
      tells: 'At once, to anybody who has killed something large before and says so convincingly.',
      can: ['(skill) Gone: leaves through a gap nobody had noticed', '(skill) Your Gloves: has them'],
      has: ['sardine tin', 'roll of tools', "somebody's gloves"],
    }),
    person('Old Pincher', {
      type: 'brine crab',
      level: 3,
      at: ['Lastwater', 'The Rat Stair'],
      info: 'A brine crab with a shell like a barn door, who moved into the drains when the sea left and has been in a bad mood since. She attacks whatever comes down the stair.',
      manner: [
        'Hungry',
        'Goes sideways, then suddenly does not',
        'Hates lamps and is ticklish at the joint of the left claw',
      ],
      secret:
        'She sits on a chest with a barred lid that fell through a grating ninety years ago. She thinks it is an egg.',
      tells: 'Never.',
      can: [
        '(attack) Cutting Claw: takes the end off a boathook',
        '(attack) Holding Claw: pins one person to the wall',
      ],
      has: ['barred chest', 'ring of cat collars'],
      relationship: -60,
      armor: 1,
    }),
    person('Iphigen Sorrel', {
      type: 'shorefolk',
      level: 9,
      at: ['Lastwater', 'The Ropewalk'],
      info: "The town's surgeon, a tall woman of forty-five with red sleeves and a watch she looks at while you talk. On Thursdays she stands by the ring and mends both sides.",
      manner: [
        'Tells the truth in a cheerful voice. "Good news: you\'ll keep most of it."',
        'Curious about everything that ought to be dead.',
        'Never charges the frightened.',
      ],
      secret:
        'She has been cutting the Kept, with their leave, to find out what moves them. Where the heart should be there is a small shell with the sound of the sea in it, and it has a rhythm: high water, low water. It is getting faster.',
      tells: 'If you bring her a Kept who wishes to remember, or lend a steady pair of hands for one night.',
      can: ['(spell) Hold Still: closes a wound at once', "(skill) Surgeon's Red: brews it"],
      has: ["surgeon's red", 'bandage', 'a very good saw'],
    }),
    person('Jonah Tansley', {
      type: 'kept',
      level: 8,
      at: ['Lastwater', 'Basin Quay'],
      info: 'One of the Kept, who looks twenty-four and fishes in the basin every day with a bare hook. He wears the jersey of a ship that nobody has found. Children bring him shells.',
      manner: [
        'Slow, friendly, a little out of step. "I was going to say something. It was before your time."',
        'Never complains of cold and always offers you his coat, which is wet.',
        'Falls silent when a bell rings.',
      ],
      secret:
        'There is something at the bottom of the basin that takes his hook each evening and gives it back, polished. He thinks it is counting him.',
      tells: 'After an hour of fishing beside him without talking.',
      can: [
        '(other) Does Not Breathe: walks under water',
        '(skill) Old Sailor: knows every rope on every wreck',
      ],
      has: ['fishing line', 'wage token', 'wet coat'],
    }),
    person('Berenice Oake', {
      type: 'shorefolk',
      level: 12,
      at: ['Lastwater', 'Basin Quay'],
      info: 'A captain of thirty-three, from a family of captains, who has never been to sea. She has a chartered ship on rollers, sixty oxen promised, and no crew. She is hiring, and she means it.',
      manner: [
        'Gives orders as if offering cake. "You, with the sensible face. How are you with oxen?"',
        'Reckless about herself, careful of others.',
        'Reads the weather aloud.',
      ],
      secret:
        "She does not want to find the sea. Her brother went to look for it four years ago and sends her a bottle every spring. This spring's letter is in his hand, and addressed to somebody else.",
      tells: 'On the second night of any journey made with her.',
      can: [
        '(skill) All Together: everybody pulls at once',
        '(attack) Boarding Cutlass: first over the rail',
      ],
      has: ['dock cutlass', 'pocket compass', 'four letters in bottles'],
    }),
    person('Amity Lowe', {
      type: 'shorefolk',
      level: 5,
      at: "Widow's Row",
      info: 'The last of the widows, ninety-nine years old and eight when the sea went. She knits nets, each as big as a house, and gives them away.',
      manner: [
        'Deaf when it suits her. "Speak up, or don\'t."',
        'Remembers everything before breakfast and nothing after supper.',
        'Has outlived being polite.',
      ],
      secret:
        'As a child she saw the eleven harbour-masters come back over the sand that night. There were twelve sets of footprints. She has kept the cellar door bolted from that day.',
      tells: 'If somebody sits down in the chair beside hers and waits for the evening bell.',
      can: ['(skill) A Net for It: has one of the right size', '(other) Stares: even gulls apologise'],
      has: ['knitting needles of whalebone', 'unsent letter', "widow's ring"],
    }),
    person('Ansel Dray', {
      type: 'wader',
      level: 7,
      at: 'Farthing Light',
      info: "Keeper of Farthing Light, a Wader with singed feathers who has not had a full night's sleep in thirty years. He speaks to the lamp more easily than to people.",
      manner: [
        'Leaves sentences open. "If I were to let it go out, even once, then of course…"',
        'Gentle, stubborn, short of oil.',
        'Flinches at knocking in the old signal code.',
      ],
      secret:
        'Something answered the light, three long, one short. He answered back. He does not know what he agreed to.',
      tells: 'If you keep the watch for him so that he can sleep.',
      can: [
        '(spell) Honest Light: nothing false throws a shadow in it',
        '(skill) Signals: reads any flag or flash',
      ],
      has: ['storm lantern', 'flask of oil', 'slip of paper with a bearing'],
    }),
    person('Perpetua Gann', {
      type: 'shorefolk',
      level: 7,
      at: 'Bone Orchard',
      info: 'Orchardist, brown as a nut, with bees in her hat. She talks to the whales by name and pays pickers in cider.',
      manner: [
        'Sunny until you cut a branch. "Ask Martha first. The big one. With the jaw."',
        'Believes that everything wants to grow into something.',
        'Sleeps badly since spring.',
      ],
      secret:
        "This year's apples have a white stone in them instead of pips. Each stone has a letter on it. She has been trying to put them in order.",
      tells: 'When you bite into one.',
      can: ['(skill) Bee Hat: opens it', '(skill) Orchard Cider: restores stamina'],
      has: ['orchard cider', 'rib apple', 'bag of lettered stones'],
    }),
    person('Cobb the Ninth', {
      type: 'kilnborn',
      level: 9,
      at: "Cobb's Ferry",
      info: 'A Kilnborn ferryman, huge, red and terrified of water. He inherited the ferry from Cobb the Eighth, who fell in.',
      manner: [
        'Looks straight ahead when crossing and hums. "Is it far? Don\'t tell me."',
        'Takes his duty with enormous seriousness.',
        'Loves riddles and is bad at them.',
      ],
      secret:
        'He has been throwing his fares into the river every night, in the hope that whatever mends the chain will go on doing so.',
      tells: 'If you cross by night, holding his hand.',
      can: ['(skill) Haul: moves ferry, cart and horse alone', '(attack) Clay Fist: once is usually enough'],
      has: ['ferry pole', 'book of riddles without the answers'],
      armor: 2,
    }),
    person('Lucan Vane', {
      type: 'bandit',
      level: 13,
      at: 'Old Customs House',
      info: 'Calls himself Assessor. Forty, handsome, with ink on his cuffs that he puts there in the morning. Twelve armed clerks back his sums.',
      manner: [
        'Regrets everything he does to you. "Believe me, I wish it were less. I looked, and it\'s more."',
        'Vain about his handwriting.',
        'Cruel only when somebody laughs at him.',
      ],
      secret:
        "He was a real customs clerk's son. The real seal of the coast is sewn into his waistcoat, and with it he could lawfully stop the Salvage Houses. It has never occurred to him.",
      tells: 'To somebody who admires the seal before they admire him.',
      can: [
        '(attack) Paperknife: from an unexpected sleeve',
        '(skill) Assessment: knows what you can least spare',
      ],
      has: ['dock cutlass', 'seal of the coast', 'tin shilling'],
      relationship: -25,
      armor: 1,
    }),
    person('Aunt Sedge', {
      type: 'wader',
      level: 11,
      at: 'Highstilt',
      info: 'Eldest of the Waders of Highstilt, white-feathered and nearly two metres tall. She makes the soup, and the decisions.',
      manner: [
        'Lets you finish, and then waits. "And the rest of it?"',
        'Laughs without a sound.',
        'Counts by cutting notches: debts, deaths, days.',
      ],
      secret:
        'She knows to the day when the water will be back at Highstilt, and has chosen which families will leave, and which will stay so that the others are not followed.',
      tells: 'If asked the right question, whole, to the end.',
      can: ['(spell) Reads Mud: knows who passed, and when', '(skill) Stands Still: cannot be found'],
      has: ['notched pole', 'heron bow', 'soup ladle'],
    }),
    person('Mister Lull', {
      type: 'deepborn',
      level: 16,
      at: 'Eelmarket',
      info: 'A Deepborn in a fur coat and dark spectacles who sells sounds in jars. His freckles brighten when he lies, so he keeps his collar up.',
      manner: [
        'Murmurs, and is offended by doors. "Softly, please. Some of these are awake."',
        'Never sells the same thing twice.',
        'Homesick, and ashamed of it.',
      ],
      secret:
        'In the black jar is the great wave that should have drowned the eleven towns. He was there when it was put in. He was the one who held the jar.',
      tells: 'For a sound he has never heard.',
      can: [
        '(spell) Unstopper: lets out a thunderclap or a lullaby',
        '(spell) Hush: no sound carries for a minute',
      ],
      has: ['jar of tide', 'black jar', 'dark spectacles'],
    }),
  ],
}
