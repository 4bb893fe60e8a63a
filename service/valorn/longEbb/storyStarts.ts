/*
 * Holds the sixteen openings from which a story in this world can begin. Each one pairs a place
 * with a short pitch, an opening scene told to the player as "you", and a first goal. The start
 * helper turns positional arguments into StoryStart objects once, while the module loads, and the
 * finished list is exported as plain data. The openings do not refer to each other, but they share
 * places, people and numbers with the region notes and the triggers, and those links exist as text
 * alone. A change of fact in one of these files therefore has to be carried over to the others by
 * hand.
 */
import type { StoryStart } from '../../../valorn/engine'

/**
 * The order of the arguments differs from the order of the fields: locations comes second here,
 * next to the name, and last in the object. Because it is an array among strings, a call that puts
 * it in the wrong position does not compile. The other four are plain strings, so swapping
 * description, storyStart and firstQuest goes unnoticed by the compiler. They run from short to
 * long to short: one or two sentences of pitch, then the full scene, then the goal, worded as an
 * instruction to the player. None of the arguments has a default, so an opening cannot leave one
 * out.
 */
const start = (
  name: string,
  locations: string[],
  description: string,
  storyStart: string,
  firstQuest: string,
): StoryStart => ({ name, description, storyStart, firstQuest, locations })

/**
 * Difficulty exists only as the bracketed end of the name, so it must be kept when a title
 * changes: four Easy, four Medium, four Hard, three Extreme and one Multiplayer, in that order.
 * Locations are arrays, though each holds one name here, and 'The Soak' needs its article to match
 * the region notes. Head counts have to add up within an entry: nineteen treadmill places make the
 * player the twentieth, and the goal speaks of the other nineteen. They also have to agree with
 * triggers.ts, where the fleet musters two hundred sailors, the same number that faces the player
 * in Boarders.
 */
export const storyStarts: StoryStart[] = [
  start(
    'A Bed at the Dry Gull (Easy)',
    ['Lastwater'],
    'You have arrived in the old harbour town with a little money and no plans.',
    "It is raining on Lastwater, and the Dry Gull is warm. Nan Pettibone has put a bowl in front of you without asking. On the mast in the middle of the room hang the notices of people who need something done: a crab under the stair, a ship without a crew, a letter for Widow's Row. Everybody in the room has looked at you once, and gone on talking.",
    'Choose a notice from the mast of the Dry Gull, or give people a reason to hang up a new one.',
  ),
  start(
    'Apple Time (Easy)',
    ['Bone Orchard'],
    'You have hired on as a picker among the ribs of stranded whales.',
    'The ladder leans against a rib, the basket is half full, and Perpetua Gann has just told everybody to stop eating the apples. Two pickers have already broken a tooth. Something white is in them this year instead of pips, and it has a letter on it.',
    'Find out what the apples are spelling.',
  ),
  start(
    'The Penny and the Story (Easy)',
    ['Penny Gate'],
    'You stand before a toll gate in the green hills without a penny.',
    'The roses are out, the road is white, and the old toll-keeper has put down his pen and folded his hands. You have no penny. Then it will have to be a true story, he says, and moves over on the bench, and he would be obliged if there were a dog in it. Behind you a cart is waiting, and whoever drives it wants to hear it, too.',
    'Pay the toll, and learn why Ned Penny looked up when you said your name.',
  ),
  start(
    "Somebody's Cousin (Easy)",
    ['Tenpenny Slip'],
    'A village of shipwrights has mistaken you for a relative.',
    'They have hugged you, fed you and given you a bed, and you have never seen any of them before. Now they lead you down to the slip, where a ship with four masts has been standing for eleven years. The place of the figurehead is empty. It was promised to whoever came next from your side of the family, and everybody is looking at you very fondly.',
    'Live up to the cousin they think you are, or find the real one.',
  ),

  start(
    'Wages Due (Medium)',
    ['Lastwater'],
    'You hold a copper token that somebody wants back.',
    'You found it in your coat this morning: a copper disc stamped PAY BEARER, still wet. The clerk in the Claims Hall has weighed it, gone pale, and asked you to wait. That was an hour ago. Two guards have taken up places by the door, and in the queue behind you a man with grey lips says quietly that you had better give it to him, for your own sake.',
    'Find out whose wages you are carrying.',
  ),
  start(
    'The Night Ferry (Medium)',
    ["Cobb's Ferry"],
    'You are in the middle of a river when the ferry stops.',
    'Halfway over, the chain goes slack. Cobb the Ninth, who is the size of a wardrobe and afraid of water, has closed his eyes. There are six passengers, a goat and one lantern. Upstream lie the lights of the landing. Downstream, where the river runs out over the sea floor, something is coming up against the current, and it has a lantern, too.',
    'Get everybody to the bank, and see what comes up the river by night.',
  ),
  start(
    'Sitting Down (Medium)',
    ["Marrable's Claim"],
    'You signed on as a digger yesterday. Today the diggers are on strike.',
    'Sixty people sit in the sand around one well, and you are the sixty-first. Nine guards with pikes stand round them. The foreman has a headache and a letter. It is going to be a hot day, says the woman beside you, who has a split lip and seems to be enjoying herself, and did you bring any water? From under the treasure ship, very faintly, somebody knocks.',
    'Bring the strike to an end that you can live with.',
  ),
  start(
    'The Dog Will Not Go (Medium)',
    ['Wether Barrow'],
    'A shepherd has asked you to look at a hill.',
    'Forty sheep stand in a ring and look at a long green mound, and not one of them will put a hoof on the bare earth around it. The dog has lain down. The shepherd, who is about nineteen and very polite, would not trouble you, only it is nearly four, and then it knocks.',
    'Find out what keeps the hours under Wether Barrow.',
  ),

  start(
    'Assessed (Hard)',
    ['Old Customs House'],
    'You could not pay the toll, and now you belong to it.',
    'The treadmill has nineteen places, and you are on the twentieth. It turns a pump that turns nothing. On the other side of the bars the man who calls himself Assessor is trying on your boots, and regrets that they pinch. There are twelve armed clerks, one gate and a warehouse with a seal on the door. Your neighbour on the left is too tired to talk. The one on the right is tapping out a code.',
    'Get out, with your boots, and decide what to do about the other nineteen.',
  ),
  start(
    'The Last Cup (Hard)',
    ['Lamp Road'],
    'Your caravan is gone, and so is your water, nearly.',
    'When you woke, the wagons had left, or you had. There is one cup of water in your flask and white salt to every side. The sun has an hour to go. Ahead stands a row of lamps on poles, straight as a ruler, and somebody is walking along it with a ladder. Behind you, where there was nobody, the wind has got up, and it seems to be thirsty.',
    'Reach water before what follows you reaches yours.',
  ),
  start(
    'Paid in Advance (Hard)',
    ['The Brine Mother'],
    'People with shells on their coats are about to lower you into a lake.',
    'They were very kind. They gave you supper, and something in the supper. Now it is dawn, you are sitting in a net, and a circle of people with buckets is singing in three parts. The black water of the Brine Mother lies below you without a ripple. The winch has a good handle and a bad pawl. One of the singers, the youngest, is not singing, and she is looking at you.',
    'Do not be the next payment.',
  ),
  start(
    'Boarders (Hard)',
    ['The Standing Fleet'],
    'You went into the flagship for silver. The crew has noticed.',
    'You had been told that they do not move. There are two hundred of them on deck, in blue, dripping, and they have just moved, all at once, to face you. You have a sack of spoons in one hand. A voice from the quarterdeck wishes to know your rank. Below you the gun-port is open, and it is a long way down to the sand.',
    'Leave the flagship alive, or take command of it.',
  ),

  start(
    'Four Landings Down (Extreme)',
    ['The Step'],
    'The rope stairs over the edge of the world have been cut above you.',
    'You hang on the fourth landing of the Step with three others, two hundred fathoms up and two hundred down, and the rope that you came by falls past you. It takes a while. There is a warm wind from below that smells of the sea. One of you is hurt. One of you cut it. Something behind the standing water has seen your light and is swimming closer, without any hurry.',
    'Get off the landing before it is one landing fewer.',
  ),
  start(
    'A Hand Held Up (Extreme)',
    ['The Soak'],
    'You are up to your chest in grey mud, and somebody has taken your hand.',
    'The ground was white and hard until it was not. You are in to the chest, and your horse is gone, saddle and all. Around you, here and there, an arm is held up out of the mud, quite still. One of them has just closed its fingers round your wrist. It does not pull. It waits, and you feel quite clearly that you have been asked a question.',
    'Answer, and get out, in whichever order you can.',
  ),
  start(
    'On the List (Extreme)',
    ['The Signing Rock'],
    'You have woken in the twelfth chair, and it is your turn to sign.',
    'The chair is much too tall for you. There are eleven others round the black rock, and in each of them sits a person in a nightshirt who does not look up. Before you lies a paper with your name on it, correctly spelled. Somebody very tall in a wet coat dips a pen and holds it out. There is no need to hurry, says the Reckoner. It is early. It can count the minutes, and so, now, can you.',
    'Leave the table without signing.',
  ),

  start(
    'All Aboard (Multiplayer)',
    ['Lastwater'],
    'A captain without a sea is hiring, and she wants all of you.',
    'On Basin Quay stands a ship on rollers, with ropes laid out for sixty oxen and a table with a list. Captain Berenice Oake looks along the queue, which begins with you, as if it were a hand of cards that she had not hoped for. She needs somebody to pull, somebody to steer and somebody to say no to her. The pay is a share. The food is included. She is only going as far as the sea.',
    'Sign on together, and find out what the captain is really looking for.',
  ),
]
