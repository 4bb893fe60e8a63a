/** What is known from the start. */
const known: Record<string, string[]> = {
  history: [
    'Ninety-one years ago, on a calm night in spring, the sea went out from the Farrow coast and did not come back. It left eleven harbours dry and four hundred ships lying on their sides.',
    'On the evening before the sea left, every dog in the eleven harbours sat down facing the water. People still watch their dogs in spring.',
    'The eleven harbours of the coast each own one great bell, cast in the same week from the same metal, paid for by nobody who can be found.',
    'The eleven harbour-masters of that night all resigned within a month. None of them would live on the ground floor again.',
    "The Peace of the Tablecloth ended the ten years' war between the wrecks of Shipfall. It says that nobody may fire a cannon indoors.",
  ],
  people: [
    'The Kept are drowned people whom the sea left behind. They walked ashore and asked for their wages. Each had a copper token stamped PAY BEARER, and the law says that the Salvage Houses must honour it.',
    'Hullkin lived hidden between the planks of ships for centuries. They consider every wreck their family home and are usually right.',
    'Kilnborn are shaped from clay in Saint Marl and fired. Each carries the thumbprint of their maker behind the left ear, and two with the same print call each other cousin.',
    "Waders live on stilts in the marshes. They read mud as others read letters, and think it rude to finish one's own sentence.",
    'Deepborn came up from the trenches when the water above them drained away. Their freckles give light when they are moved, so they make poor gamblers.',
    'The Bellwardens ring the hours of the old tide four times a day. They also keep the peace, run the cells and train anybody who can carry a shield up a hundred and ten steps.',
    'The Salvage Houses, Marrable, Quoin and Ostry, hold the claims to most of the wrecks. A claim slip with an open name is worth a farm.',
    'The Returners want the sea back. They sew shells to their coats, carry buckets, and believe that it can be paid to come home.',
  ],
  places: [
    'The Ebb is what people call the dry sea floor. Its first shelf is the Sill. Where the Sill ends there is the Step, and below the Step nobody has made a map that agrees with another.',
    'Sweet water is worth more than silver on the Sill. Travellers carry a flask for each day and one for whoever they meet.',
    'On the sand flats, smooth ground is soft and ribbed ground is hard. Children learn it as a rhyme, and so do the ones who come to fetch them.',
    'The drains of Lastwater still fill and empty twice a day, though there is nothing in them.',
    "Three notices hang on the mast of the Dry Gull this week: a crab under the Rat Stair, to be removed, ask Wick; a crew for the ship on Basin Quay, for a share, ask Captain Oake; a letter to Widow's Row that no postman will carry, two shillings, ask Nan.",
    'Anybody who passes Anchor Field leaves a biscuit on the first anchor. It costs little, and those who did not are no longer here to discuss it.',
    'The crews of the Standing Fleet still stand at their guns. They fire a salute of salt at sunrise and let boats pass, but there are no boats.',
  ],
  calling: [
    'The sea left its pull behind in some people. They are called callers. What they spend is called tide: it ebbs when they work and comes back with rest, brine tonic or a night by any water that was once sea.',
    'A caller with no tide left feels thirsty, cold and very reasonable. They should not sign anything in that state.',
    'A true bell steadies the living, wakes the sleeping and annoys whatever is neither. That is why there is a hand bell in every kitchen on the coast.',
    'The drowned answer questions if they are asked politely and by name. They are bad with dates.',
  ],
  customs: [
    "The money of the coast is the tin shilling, with a ship on one side and nothing on the other. A day's work pays three, a bed and supper cost one.",
    'A toast in the harbour towns is drunk with the back to the sea wall. Whoever turns round has to pay for the next one.',
    'On the coast a promise is sealed with a knot. Both sides keep an end of the rope. Cutting it is legal, and remembered.',
    "When a ship's name is spoken for the first time in years, somebody knocks on wood, because somebody always knocks back.",
  ],
  danger: [
    'Brine crabs are slow until they are not. Their shell turns a blade; a hammer or a lamp does better, and the joint of the left claw is thin.',
    'Reef hounds hunt in threes. You see the first, you hear the second.',
    'A small warm light at the end of a dark place on the Ebb is not an inn.',
    'Salt wraiths want only water. Pour out a flask and walk away quickly while they kneel.',
  ],
}

/** What people begin to say later, with the turn from which it goes round. */
const rumours: [turn: number, text: string][] = [
  [
    15,
    "People say that the pool in Lastwater's basin stood a hand higher this morning, and that it was wiped dry above the mark.",
  ],
  [
    30,
    'A very tall gentleman in a wet coat has been seen along the coast, counting doors. He raises his hat to children and to people who will not be there next year.',
  ],
  [50, 'A boat has been found on the Sill, dry, with a warm stove and a table laid for twelve.'],
  [75, 'The Waders of Highstilt have begun to build higher. They say that it is for the view.'],
  [
    100,
    'All the Kept stopped walking last night at the same moment, for about a minute, with their heads turned to the Ebb. None of them remembers it.',
  ],
  [140, 'House Marrable is buying hill farms. It pays well and does not ask about the soil.'],
  [180, 'Someone has scratched the same words on a door in each harbour: WITH WHAT HAS GROWN THEREON.'],
  [
    240,
    'The grey line at the edge of the Ebb can now be seen from the sea wall without a telescope. The wardens have forbidden telescopes.',
  ],
  [
    320,
    'Rain in Saint Marl tasted of salt. The unfired have turned round, all of them, and are looking at the road.',
  ],
  [420, 'In the eleven harbours the bells have begun to answer each other, very softly, between the hours.'],
]

/**
 * Flattens both sources into one shape. Each heading of the known facts becomes the type of its
 * texts, so a new heading is a new type with no further change. Facts get tick 0, while rumours
 * keep their own turn: the boat on the Sill becomes type "rumour" with gameTick 50, and anything
 * that picks lore by tick can hold it back until then. Facts come first, 32 of them, then ten
 * rumours in the order written. Nothing is sorted here, so a new rumour should be put where its
 * turn belongs if the order matters to a reader.
 */
export const lore = [
  ...Object.entries(known).flatMap(([type, texts]) => texts.map((text) => ({ type, text, gameTick: 0 }))),
  ...rumours.map(([gameTick, text]) => ({ type: 'rumour', text, gameTick })),
]
