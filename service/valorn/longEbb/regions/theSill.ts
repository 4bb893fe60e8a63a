/*
 * Supplies the records for the region next along the x axis, at x 1 with the same y and realm as
 * the coast at x 0, in the same RegionNotes shape. One town is written out with its areas, the
 * remaining locations are single places, and the people attach to them by name. Much of the text
 * finishes threads begun on the coast, such as the bells, the agreement and the missing brother,
 * so the two regions have to be edited together. No code links them: neither module imports the
 * other, and the connection exists only in matching names and numbers inside the strings.
 */
import { person, place, town } from '../records'
import type { RegionNotes } from '../records'

/**
 * Feeds region.name and the region argument of the town and place calls, and must be initialised
 * before the exported object is built. The name also appears as ordinary words that this constant
 * does not reach: the entry for The Step speaks of the edge of the Sill, and Farthing Light in the
 * coast's notes looks out over the wreck fields of the Sill. A rename therefore needs a text
 * search as well as a change here. The article is part of the value, so a comparison against
 * 'Sill' alone would not match.
 */
const here = 'The Sill'

/**
 * Optional fields are written only where an entry needs them. Reefwood and The Signing Rock omit
 * known instead of setting it to false, and relationship appears just on people who start below
 * zero, such as Commodore Hale at -45. Each string in can opens with a kind in brackets, then a
 * name, a colon and the effect, and new entries should keep that order. Facts shared with the
 * coast must agree: Hale's enemy unseen for 91 years fits 99 years of loan less the 8 remaining.
 * The Cold Larder's secret relies on Berenice Oake, whose own record is in the coast's people.
 */
export const theSill: RegionNotes = {
  region: {
    name: here,
    basicInfo:
      'The first shelf of the sea floor: hard ribbed sand, brine pools, dead white reefs and four hundred ships lying on their sides. It is a rich country for anybody with a rope and no nerves. The ground slopes down so gently that you notice only when you turn round and the coast has become a line above you.',
    x: 1,
    y: 0,
    realm: 'Farrow',
    known: true,
  },

  places: [
    town('Shipfall', here, {
      at: [-18, 6],
      tier: 'wary',
      known: true,
      info: 'A town made of forty wrecks that ran together on the last day of the sea. The streets are decks, the lanes are gun-ports, and nothing in it is level. It was founded by the people who were on board, and who decided to stay angry with each other in one place.',
      inhabitants:
        'two thousand salvagers, Hullkin who own the lower decks, deserters from three navies, and a congregation that meets on the ceiling',
      areas: {
        "Admiral's Deck":
          'The poop of the largest wreck, with a mast for a flagpole and a bath for a throne. Ladders lead down to Powder Row and the Upside-Down Chapel.',
        'Powder Row':
          'Gun-ports turned into shops: rope, boots, teeth, water by the cup. Everybody shouts. Steps go down to the Bilge.',
        'The Upside-Down Chapel':
          'A ship that landed on her masts. The pews are nailed to what is now the ceiling, and the faithful bring their own nails.',
        'The Bilge':
          "The Hullkin's market under all the hulls, waist-high and warm. Tall people crawl, and pay for it.",
      },
      history:
        'For its first ten years Shipfall was at war with itself. The peace was signed on a tablecloth, because there was soup on the only paper. The cloth still hangs behind the bath.',
      treasures:
        "the Bell of Shipfall (Admiral's Deck, where it serves as the bath, with one line of an agreement around the rim), a diving helmet (Powder Row), the tablecloth of the peace",
    }),
    place('The Standing Fleet', here, {
      at: [14, 31],
      tier: 'perilous',
      known: true,
      info: 'Nine warships upright in the sand, in line of battle, with every sail set. Their crews are still at the guns. They fire at sunrise, mostly salt.',
      secret:
        'The drowned sailors obey whoever holds the ninth officer\'s sword, which stands in the chart table of the flagship. The order they are waiting for is "stand down". Nobody who knew it could bring himself to say it.',
    }),
    place('Reefwood', here, {
      at: [-29, 38],
      tier: 'perilous',
      info: 'A forest of dead coral, white, branching and sharp, with sand between the trunks. It is silent except when the wind is in it. Things have been hung in the branches: spoons, buckles, a pram.',
      secret:
        "The needlewife collects whatever pricks. She gives a piece of her collection for a better one, and she has been looking for a compass needle since the sea left. What she wears on her breast is the pin of the Lender's cloak.",
    }),
    place('The Brine Mother', here, {
      at: [4, -24],
      tier: 'wary',
      info: 'A lake on the sea floor, black and perfectly still, with a shore of white crust. Its water is so heavy that stones take a minute to go under. Pilgrims come to look at themselves in it, and some do not like who looks back.',
      secret:
        'Below lies another surface, and below that it is dry. Returners lower people into the lake here, as advance payments. Those who hold their breath long enough come out into a stairwell with a lamp in it.',
    }),
    place('Anchor Field', here, {
      at: [-41, -9],
      tier: 'gentle',
      known: true,
      info: 'Three hundred anchors standing in the sand like gravestones, each with its chain leading away to nothing. Salvagers leave a biscuit on the first one for luck, and crows have noticed.',
      secret:
        'One chain is taut. It goes down into the sand at the three hundredth anchor, and if you put your ear to it you hear somebody hauling.',
    }),
    place('The Cold Larder', here, {
      at: [36, -39],
      tier: 'perilous',
      info: 'A cave in an old ice reef. Inside it is winter, and ten thousand fish hang in the walls as fresh as on the day. You can see the small warm light of an inn at the far end.',
      secret:
        "There is no inn. The light belongs to a lantern eel as long as the cave. Behind her, in the clearest ice, stand four people in the dress of eleven different years, one of whom is Berenice Oake's brother, and he has moved since last spring.",
    }),
    place("Marrable's Claim", here, {
      at: [-7, 20],
      tier: 'wary',
      known: true,
      info: 'A fenced salvage camp around a treasure ship, with sixty diggers, nine guards and one well. The diggers have sat down. The guards have been told to make them stand up.',
      secret:
        "The ship's treasure was carried off in the first week. What the House is digging for lies under the keel: a door of black rock, eleven feet high, set flat into the sea floor like a hatch.",
    }),
    place('The Signing Rock', here, {
      at: [22, -6],
      tier: 'deadly',
      info: 'A flat black rock the size of a ballroom, bare and always wet, with eleven worn seats around it, and a twelfth that is much too tall. No bird sits on it.',
      secret:
        'Here the eleven harbour-masters were shown the wave that was coming, and signed. The sea was lent out for ninety-nine years, and the land it left was the pledge. Whoever has read the lines of all eleven bells can call the Reckoner to this table and reopen the agreement. It will not be alone, and neither should they.',
    }),
    place('The Step', here, {
      at: [50, 12],
      tier: 'deadly',
      known: true,
      info: 'The edge of the Sill. The ground stops, and four hundred fathoms below it goes on. Rope stairs hang down into the blue, and a warm wind comes up that smells of the sea.',
      secret:
        'From the lowest landing you can see it: the whole tide, standing, held back by nothing, with things going to and fro behind it as behind a window. Every spring the stairs are one landing shorter.',
    }),
  ],

  people: [
    person('Admiral Tuppence', {
      type: 'hullkin',
      level: 13,
      at: ['Shipfall', "Admiral's Deck"],
      info: "Mayor of Shipfall, a Hullkin of great age and no visible neck, who governs from a bath in an admiral's coat with the sleeves cut off. She won the title at dominoes.",
      manner: [
        'Roars, then offers you a towel. "Explain yourself! Louder! Mind the soap."',
        'Fair, hasty, proud of the drains.',
        'Cannot abide the word "little".',
      ],
      secret:
        'She knows quite well that her bath is a bell. She has it filled so that it cannot ring. It rang by itself once, eleven years ago, and a third of the town walked out on to the sand in their sleep.',
      tells: 'If you beat her at dominoes, or let her win without her noticing.',
      can: ['(skill) Broadside: shouts a mob into a queue', '(other) Lower Decks: four hundred cousins'],
      has: ['brass dinner shield', 'box of dominoes', 'the tablecloth of the peace'],
    }),
    person('Sister Capstan', {
      type: 'shorefolk',
      level: 10,
      at: ['Shipfall', 'The Upside-Down Chapel'],
      info: 'Priest of the Upside-Down Chapel, fifty, grey-cropped, with arms like a rigger. She preaches hanging by her knees.',
      manner: [
        'Sees the other side of everything. "From up here it looks as if you were the one falling."',
        'Dry, practical, generous with nails.',
        'Doubts on weekdays.',
      ],
      secret:
        "Under the chapel's deck, which is its roof, nineteen runaway diggers are hiding from House Marrable. She is nearly out of water.",
      tells: 'If you bring water and do not ask who it is for.',
      can: ['(spell) All Hands: the faithful come when she rings', '(skill) Rigging: at home on any rope'],
      has: ['hand bell', 'box of nails', 'coil of rope'],
    }),
    person('Gregor Flense', {
      type: 'shorefolk',
      level: 9,
      at: ['Shipfall', 'Powder Row'],
      info: 'A whaler born ninety years too late, enormous, gentle and bored. He sells boots and can be hired for anything that involves a harpoon.',
      manner: [
        'Few words, well spaced. "Big?" he asks. "How big?"',
        'Faints at the sight of his own blood only.',
        'Writes poems about whales and leaves them in the boots.',
      ],
      secret:
        'He has heard one sing, out on the White Reach, and walked for two days to find it. When he had, he could not throw. He goes back every month with a bucket.',
      tells: 'If you have read the poem in your boot and mention it kindly.',
      can: ['(attack) Harpoon: further than you would think', '(skill) Carries You: and your luggage'],
      has: ['barbed harpoon', 'boots in all sizes', 'poem'],
      armor: 1,
    }),
    person('Lettice Moth', {
      type: 'returner',
      level: 12,
      at: ['Shipfall', 'The Bilge'],
      info: "A young woman with shells on her coat and a voice like warm milk, who preaches the sea's return to anybody who has lost something.",
      manner: [
        'Asks after your dead by name. "And your sister? Does she still write? No. No, she wouldn\'t."',
        'Truly believes it, which is the trouble.',
        'Has never learned to swim.',
      ],
      secret:
        'Each person whom the Returners lower into the Brine Mother buys one night in which the sea comes a step nearer. She keeps the list. The last name on it is her own, and the date is soon.',
      tells: 'To somebody who offers to go in her place.',
      can: [
        '(spell) Lullaby: the sad follow her',
        '(attack) Bucket of the Deep: fills a lung from across the room',
      ],
      has: ['bucket', 'string of shells', 'list of names'],
      relationship: -15,
    }),
    person('Commodore Hale', {
      type: 'drowned sailor',
      level: 18,
      at: 'The Standing Fleet',
      info: 'Commander of the Standing Fleet, drowned, upright, in a blue coat with one epaulette. The enemy has not been sighted for ninety-one years. He remains confident.',
      manner: [
        'Addresses everybody by a rank. "Midshipman. You are out of uniform, and alive."',
        'Courteous to prisoners and merciless to boarders.',
        'Writes the same letter home every evening.',
      ],
      secret:
        'He was ordered to surrender on the day before the sea went, and put the order in his pocket. It is still there.',
      tells: 'If addressed as an equal by somebody with a ship, a coat and a steady voice.',
      can: [
        '(attack) Broadside of Salt: flattens a street',
        '(skill) Beat to Quarters: two hundred men stand up',
      ],
      has: ["ninth officer's sword", 'order to surrender', 'letter home'],
      relationship: -45,
      armor: 3,
    }),
    person('The Needlewife', {
      type: 'needlewife',
      level: 15,
      at: 'Reefwood',
      info: 'A bent shape as tall as a door, covered from head to foot with spines, pins, forks and hooks, all set in rows. She clicks when she turns to look at you.',
      manner: [
        'Asks "Sharp?" and holds out a hand',
        'Fair in trade, terrible when cheated',
        'Knits when nobody is near',
      ],
      secret:
        'She was a seamstress on an emigrant ship and sewed the drowned into their sheets. She has kept a pin for each.',
      tells: 'If you tell her the name of somebody who was on board the Constance.',
      can: ['(attack) Embrace: once is too often', '(other) Pins: throws them in handfuls'],
      has: ['pin of a very large cloak', 'silver thimble', 'net mail'],
      relationship: -22,
      armor: 2,
    }),
    person('Dace Holloway', {
      type: 'claim guard',
      level: 9,
      at: "Marrable's Claim",
      info: 'Foreman of the claim, forty-four, with a striped sash and a headache. He used to dig here himself.',
      manner: [
        'Tries to be reasonable to everybody at once. "Look. Look. Can we all just, look."',
        'Loyal to whoever was kind to him last.',
        'Drinks cold tea from a bottle marked rum.',
      ],
      secret:
        'He has orders to seal the pit with the diggers in it if they reach the door. He has shown the letter to no one, and has not slept since it came.',
      tells: 'If somebody takes his side in public, just once.',
      can: ['(skill) Whistle: nine guards come', '(attack) Pike Butt: for those he likes'],
      has: ["warden's pike", 'letter with a grey seal', 'bottle of cold tea'],
      armor: 1,
    }),
    person('Isolde Thrift', {
      type: 'shorefolk',
      level: 8,
      at: "Marrable's Claim",
      info: 'The digger who sat down first. Twenty-six, burnt red, with a split lip and a very clear way of putting things.',
      manner: [
        'Never raises her voice. "We\'re not refusing to work. We\'re working at sitting."',
        'Shares everything, and counts it first.',
        'Laughs when threatened, which she regrets later.',
      ],
      secret:
        'She put her hand on the black door, and it was warm, and somebody on the other side put a hand against hers.',
      tells: 'To anybody who sits down beside her in front of the guards.',
      can: ['(skill) Link Arms: nobody is moved alone', '(attack) Shovel: flat side, then edge'],
      has: ['shovel', 'flask of water', 'claim slip'],
    }),
    person('Yarrow Finn', {
      type: 'deepborn',
      level: 17,
      at: 'The Step',
      info: 'A Deepborn guide with a coil of rope over each shoulder and freckles like a lit window. She takes people down the Step and has brought most of them back.',
      manner: [
        'Whistles instead of answering. "That? That\'s only the wind. Mostly."',
        'Cannot stand being thanked.',
        'Looks up at the sky as others look over a cliff.',
      ],
      secret:
        'Her own people went back down when the water began to return, and they cut the rope. She is looking for someone to hold the upper end while she follows.',
      tells: 'On the fourth landing, when there is nothing to see but her own light.',
      can: ['(skill) Two Ropes: never falls', '(spell) Lit Window: shows the next ten steps'],
      has: ['coil of rope', 'iron boots', 'brine tonic'],
    }),
    person('The Reckoner', {
      type: 'tide collector',
      level: 46,
      at: 'The Signing Rock',
      info: 'Somebody very tall in a long wet coat, with a measuring rod. Each spring it walks the coast and counts the doors. It raises its hat.',
      manner: [
        'Perfectly polite, and never in a hurry. "There is no need to run. You are on the list for later."',
        'Cannot lie, round down or forgive.',
        'Is a little fond of people, as one is of interest.',
      ],
      secret:
        'It is a clerk. It would like, just once, to be shown an error in the accounts. There is one: twelve signed, and only eleven towns were saved.',
      tells: 'At the Signing Rock, to whoever has read all the bells.',
      can: [
        '(spell) Payment Due: takes a year, a name or a colour',
        '(attack) Measuring Rod: you are shorter afterwards',
        '(other) Stands Where It Stood: water follows',
      ],
      has: ['measuring rod', 'list of every door on the coast'],
      relationship: -30,
      armor: 5,
    }),
  ],
}
