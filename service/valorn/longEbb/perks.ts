/*
 * Makes the two families of perks and joins them into one list. Active perks come from skills: a
 * skill and up to three notes go in, and the level of each note decides what it asks for and,
 * through the grades, its cost, strength and cooldown. Passive perks come from life in general,
 * ask for a character level or an attribute, and give a fixed benefit. Both families share one
 * record type but fill different fields of it. The tables and helpers are used while the module
 * loads, so each must stand above its first use.
 */
import type { Perk } from '../../../valorn/engine'

/** How strong the perks of a skill are, by the level that they ask for. */
const grades = {
  10: { cost: 1, strength: 10, cooldown: 4 },
  25: { cost: 1, strength: 15, cooldown: 6 },
  45: { cost: 2, strength: 25, cooldown: 10 },
}

/**
 * Taken from the table itself, so it is 10, 25 or 45 and grows when a grade is added there. A note
 * under any other level, say 30, is refused by the compiler before it can miss its entry at run
 * time.
 */
type Grade = keyof typeof grades

/**
 * Object.entries hands the levels back as strings, so they are turned into numbers twice: once for
 * the requirement and once to find the grade. The cast only calms the compiler, and it holds
 * because the keys of notes are limited to grades. For blades, the note under 45 becomes a perk
 * that asks for blades at 45, costs 2, has strength 25 and a cooldown of 10. Number-like keys come
 * out in rising order however they were written. A skill may leave a grade out and simply gets
 * fewer perks.
 */
const perksOf = (skill: string, notes: Partial<Record<Grade, [name: string, description: string]>>): Perk[] =>
  Object.entries(notes).map(([level, [name, description]]) => ({
    name,
    description,
    type: 'active',
    source: 'skill',
    sourceSpecific: skill,
    requirements: [{ type: 'skill', variable: skill, amount: Number(level) }],
    ...grades[Number(level) as Grade],
  }))

/**
 * The first argument is used twice, as the source of the perk and as the skill it requires, so it
 * must be the very word that the classes and item bonuses use. All 24 skills here have the full
 * three notes. Two perks of the same grade differ only in skill, name and text: Sea Wall and Green
 * Smoke both cost 1, with strength 15 and cooldown 6. To rebalance one grade, change the table and
 * every skill follows; to make a single perk stronger, it would need fields of its own.
 */
const ofSkills: Perk[] = [
  ...perksOf('blades', {
    10: [
      'Quick Cut',
      'You were only reaching for your pocket. The blade is out, used and away again before anybody has finished their sentence, and the strap, the purse or the rope falls in two.',
    ],
    25: [
      "Fishmonger's Eye",
      'For one look you see your opponent the way a fishmonger sees a fish: where it opens. Shell, mail and pride have a seam somewhere, and your next stroke goes along it.',
    ],
    45: [
      'Nine Red Lines',
      'You walk through a crowd of enemies at an even pace. Nothing seems to have happened. Then each of them looks down, and sits.',
    ],
  }),
  ...perksOf('spears', {
    10: [
      'Keep Your Distance',
      'You set the butt in the ground and lean. Whoever wants you now has to come past two metres of ash first, and most people, on reflection, do not.',
    ],
    25: [
      'Landing the Big One',
      'Your hook finds a belt, a collar or a gill. With one long pull you bring it to where you want it: off the wall, out of the saddle, up to your feet.',
    ],
    45: [
      "Harpooner's Promise",
      'You say the name of your target and throw. Walls, waves and second thoughts get in the way, and the line runs out after it for as long as it has to.',
    ],
  }),
  ...perksOf('brawling', {
    10: [
      'Table Manners',
      'Whatever stands nearest is in your hands: a chair, a lamp, a smaller brawler. It will not be much use to anybody afterwards.',
    ],
    25: [
      'Sit Down',
      'One short blow under the ribs, given almost kindly. The biggest one in the room sits down and thinks about breathing, and the others think about the biggest one.',
    ],
    45: [
      'The Whole Tavern',
      'You hit one of them so well that they knock over the next, who falls against the shelf, which was holding up the stairs. You straighten your collar.',
    ],
  }),
  ...perksOf('bows', {
    10: [
      'Pin the Sleeve',
      'Your arrow goes through cloth, not skin, and into the wood behind. They can stay where they are or leave without their coat.',
    ],
    25: [
      'Wait for the Wind',
      'You lie still until the air between you and the mark has settled. Nobody hears this shot, and it may be minutes before they ask why he is so quiet.',
    ],
    45: [
      'Gull Off the Mast',
      'You shoot at something that cannot be hit from here: a latch across a harbour, a single string, a match. Later people measure the distance and do not believe it.',
    ],
  }),
  ...perksOf('shields', {
    10: [
      'Behind Me',
      'You step across without thinking. The blow that was meant for somebody else lands on brass, and everybody near you hears it ring.',
    ],
    25: [
      'Sea Wall',
      'You plant your feet and for a minute you are not a person but a part of the coast. Charges break on you. So do carts, and one or two arguments.',
    ],
    45: [
      'The Tide Stops Here',
      'You draw a line with your heel. Nothing that means harm crosses it while you stand there, and some things that never meant anything before begin to consider it.',
    ],
  }),
  ...perksOf('climbing', {
    10: [
      "Ship's Cat",
      'You go up a wall that has no business being climbed, with a good deal of scrabbling, and look down from the top as if it had been easy.',
    ],
    25: [
      'Fall Well',
      'You let go. On the way down you meet a flagpole, an awning and a cart of nets, in that order, and walk away holding the flag.',
    ],
    45: [
      'Upside Down Is Also a Way',
      'For as long as you hold your breath you can climb anywhere a spider could, ceilings and the undersides of bridges included. Try not to sneeze.',
    ],
  }),
  ...perksOf('diving', {
    10: [
      'One More Minute',
      'Smoke, brine, foul air, a long speech: you close your mouth and stay in it for one minute longer than should be possible.',
    ],
    25: [
      'Heavy Water',
      'You make yourself as heavy as a diver in full dress. Wind, currents and people who pull at you have no effect, and floors should be chosen with care.',
    ],
    45: [
      'The Old Pressure',
      'You remember the weight of the sea, and for a moment everybody within ten steps remembers it too, on their shoulders, all of it.',
    ],
  }),
  ...perksOf('sneaking', {
    10: [
      'Furniture',
      'You stand quite still and think about being a coat stand. Eyes slide off you. Somebody may hang up a hat.',
    ],
    25: [
      'Left by the Window',
      'Everybody is sure that you left the room. They discuss you. You are behind the curtain, taking notes.',
    ],
    45: [
      "Nobody's Shadow",
      "You step into another person's shadow and go where they go, through locked gates and past dogs, until they stand in the dark.",
    ],
  }),
  ...perksOf('tracking', {
    10: [
      'Warm Ashes',
      'From a cold fire, a bent reed or half a biscuit you can tell how many they were, which way they went and who was limping.',
    ],
    25: [
      'Think Like Supper',
      'You know where the thing you follow will go next, because you know what it wants. You get there first and sit down.',
    ],
    45: [
      'The Ground Remembers',
      'You lay your hand on sand or stone, and the last people who crossed it walk past you once more, grey and soundless, doing what they did.',
    ],
  }),
  ...perksOf('salvage', {
    10: [
      'This Beam Holds',
      'You knock twice and listen. For the next few minutes you know of every plank, shelf and floor near you whether it will carry you.',
    ],
    25: [
      'Somebody Hid It Here',
      'People hide things where they can reach them in the dark. You put your hand there, and close it on whatever they never came back for.',
    ],
    45: [
      'She Sails Once More',
      'You take out one wedge, the right one. A wreck, a barn or a bridge lifts, groans and moves as if there were water under it, and it is you who steers.',
    ],
  }),
  ...perksOf('tinkering', {
    10: [
      'Good Enough',
      'With a hairpin, a button and some bad language it works again. Not for long, and it makes a noise now, but it works.',
    ],
    25: [
      'Wound Too Tight',
      'You turn something on a lock, a pump or a clock by a quarter too far. Exactly when you want it to, it goes off like a startled bird.',
    ],
    45: [
      'It Knows Me',
      'Any machine that you have repaired once will do you one favour, however far away it is and whoever owns it now.',
    ],
  }),
  ...perksOf('brewing', {
    10: [
      'Drink This',
      'From what grows within reach you mix something that clears a head, settles a stomach or turns one over. You choose which, and they swallow it.',
    ],
    25: [
      'Green Smoke',
      'A cork, a shake, a throw. A thick cloud fills the room and everybody in it remembers something urgent outside.',
    ],
    45: [
      'Liquid Courage, Exactly Measured',
      'You brew one cup that lets whoever drinks it be, for an hour, the person they tell stories about. The bill comes in the morning.',
    ],
  }),
  ...perksOf('carpentry', {
    10: [
      'Shore It Up',
      'Three planks and your shoulder, and what was coming down stays up until everybody is out.',
    ],
    25: [
      'Door Where There Was None',
      'Walls are made of decisions, you say, and take one back. Four blows of the mallet, and there is a way through, with quite a neat edge.',
    ],
    45: [
      'Keel in One Night',
      'Give you wood, dusk and no questions, and by dawn there stands a boat, a bridge or a gallows, fit to be used once.',
    ],
  }),
  ...perksOf('lampcraft', {
    10: [
      'Look Over There',
      'A flash from the wrong side, and every head turns to it. It is surprising how much you can do in a second and a half.',
    ],
    25: [
      'Honest Light',
      'You turn the lens until the flame burns green. In its light false walls, false coins and false faces throw no shadow.',
    ],
    45: [
      'A Piece of Noon',
      "You open a shutter that you closed at midday weeks ago. What comes out has all the heat and brightness of that summer's noon, and it has been waiting.",
    ],
  }),
  ...perksOf('navigation', {
    10: [
      'Dead Reckoning',
      'You shut your eyes, count, and point. That way is the door, the road or the only patch of ground that will not swallow you.',
    ],
    25: [
      'Short Way Round',
      "You know a way. It leads through somebody's kitchen and across a thing that is not quite a bridge, and it takes half the time.",
    ],
    45: [
      'The Chart Was Wrong',
      'You have been here before, you tell them, and there was a pass. Everybody looks again, and there is.',
    ],
  }),
  ...perksOf('letters', {
    10: [
      'The Small Words',
      'You read a paper once and put your finger on the line that was put there so that nobody would read it.',
    ],
    25: [
      'In the Same Hand',
      "After one page of somebody's writing you can write the next, and it says what they would have said if they were on your side.",
    ],
    45: [
      'Null and Void',
      'You find the mistake in an oath, a curse or a contract, and read it aloud to whoever holds it. It stops being binding. They stop being polite.',
    ],
  }),
  ...perksOf('healing', {
    10: [
      'Hold Still',
      'Six stitches, done before they have finished asking whether it will hurt. The bleeding stops, and so does the panic.',
    ],
    25: [
      'Not Tonight',
      'You tell somebody who is dying that you have no time for it. They stay, at least until morning, and are often too surprised to leave after that.',
    ],
    45: [
      'Take It From Me',
      'You lay your hands on a wound, and it goes over to you, smaller than it was. You can do it for three people. Sit down between the second and the third.',
    ],
  }),
  ...perksOf('bargaining', {
    10: ['I Was Just Leaving', 'You put it down, sigh and turn to the door. The price follows you out.'],
    25: [
      'What Are You Afraid Of',
      'You ask it quite gently, over the scales. The other side names something that is not money, and now you know what the thing costs.',
    ],
    45: [
      'Sold to the Gentleman',
      'You sell a person something that they already own, that does not exist or that they came to arrest you for. They are delighted, for about a day.',
    ],
  }),
  ...perksOf('persuasion', {
    10: [
      'You Said It First',
      'You agree with them until what they believe is what you wanted. They will defend it to others.',
    ],
    25: [
      'Everybody Breathe',
      'You raise both hands and speak low. Knives go down, dogs sit, and for as long as you keep talking nobody does anything they will regret.',
    ],
    45: [
      'Walk With Me',
      'You tell a crowd where you are going and why, and you go. When you look round, they are there, and they have brought food.',
    ],
  }),
  ...perksOf('deception', {
    10: [
      'Cousin From Tenpenny',
      "You are somebody's cousin. You know what the weather was like at the wedding. They are ashamed that they did not recognise you.",
    ],
    25: [
      'That Was Him',
      'You point. It is remarkable how much the man you are pointing at looks as if he had done it.',
    ],
    45: [
      'Funeral of Myself',
      "You die, in front of witnesses, and it is very moving. What you do afterwards is nobody's business.",
    ],
  }),
  ...perksOf('singing', {
    10: [
      'Everybody Knows This One',
      'You start a song that they all know from somewhere. For three verses they sing instead of whatever they were about to do.',
    ],
    25: [
      'Haul Away',
      'You give the beat, and whoever works with you does not tire, lifts half as much again and does not notice the rain.',
    ],
    45: [
      'The Last Verse',
      'You know the verse that people leave out. Whoever it is about stops and listens to the end, even if they have been dead for a while.',
    ],
  }),
  ...perksOf('tidecalling', {
    10: [
      'Draw the Water',
      "You breathe in, and things come to you: a key, a cup, somebody's balance. It is a small pull, like a wave going out over your feet.",
    ],
    25: [
      'Wave Without Water',
      'You breathe out. Everybody in front of you is carried back ten steps by a wave that is not there, and their boots are wet.',
    ],
    45: [
      'Spring Tide',
      'For one minute it is high water, here, as it was ninety years ago. People float, swim or drown according to what they can do. Then it goes, and takes something with it.',
    ],
  }),
  ...perksOf('bellringing', {
    10: [
      'Wake Up',
      "One clear stroke. Sleepers, dreamers and people under another's spell sit up and ask what time it is.",
    ],
    25: [
      'True Note',
      'You ring, and ask. As long as the note hangs in the air nobody who hears it can finish a lie.',
    ],
    45: [
      'All Hands',
      "You ring the old alarm. Whoever ever served on a ship, living or not, hears it within a day's walk, and comes.",
    ],
  }),
  ...perksOf('deadspeech', {
    10: [
      'Who Was Here',
      'You ask a bone, a boot or a ring who it belonged to. It tells you one thing, usually a complaint.',
    ],
    25: [
      'Lend Me Your Hands',
      'One of the drowned gets up and does a piece of work for you, without a word and not very fast. Say thank you. They notice.',
    ],
    45: [
      'Roll Call',
      'You read out the names of a lost crew. They report, one after another, dripping. Until the next bell they will do what sailors do.',
    ],
  }),
]

/**
 * Requirement and benefit have the same shape, so swapping them compiles; what is asked comes
 * first, what is given second. Salt in the Blood asks for character level 2 and gives 10 health.
 * Level requirements leave the middle word empty, since there is only one level to ask about,
 * while attributes and resources need it. Strength is 0 because the effect lies wholly in the
 * benefit, and no cooldown is set on a passive perk. Cost is 1 unless given: the level 12 and 15
 * perks cost 2, the level 25 one costs 3. The attribute perks all ask for 12 and give 1 to that
 * same attribute.
 */
const general = (
  name: string,
  description: string,
  requirement: [type: string, variable: string, amount: number],
  benefit: [type: string, variable: string, amount: number],
  cost = 1,
): Perk => ({
  name,
  description,
  type: 'passive',
  source: 'life',
  cost,
  strength: 0,
  requirements: [{ type: requirement[0], variable: requirement[1], amount: requirement[2] }],
  benefits: [{ type: benefit[0], variable: benefit[1], amount: benefit[2] }],
})

/** What life does to people here, whatever their trade. */
const ofLife: Perk[] = [
  general(
    'Salt in the Blood',
    'It took a while, but you no longer notice the taste. Small wounds close by themselves, a little crusty.',
    ['characterLevel', '', 2],
    ['characterResources', 'health', 10],
  ),
  general(
    'Long Legs of the Sill',
    'You have walked so much sand that ordinary ground feels like being carried.',
    ['characterLevel', '', 3],
    ['characterResources', 'stamina', 10],
  ),
  general(
    'Born at High Water',
    'You were told that you were born on the hour when the tide would have turned. Your mother thought nothing of it. It thinks of you.',
    ['characterLevel', '', 3],
    ['characterResources', 'tide', 10],
  ),
  general(
    'Eats Anything',
    'Biscuit, eel, candle ends. Your stomach has stopped reporting to you.',
    ['attribute', 'endurance', 12],
    ['attribute', 'endurance', 1],
  ),
  general('Remembers Faces', 'And what they owe.', ['attribute', 'wits', 12], ['attribute', 'wits', 1]),
  general(
    'Carried the Piano',
    'Alone, up the stairs, once. It changes how you look at stairs.',
    ['attribute', 'strength', 12],
    ['attribute', 'strength', 1],
  ),
  general(
    'Never Spills',
    'On a rolling deck or a sloping wreck, with a full cup in each hand.',
    ['attribute', 'agility', 12],
    ['attribute', 'agility', 1],
  ),
  general(
    'Stared at the Horizon',
    'And it looked away first.',
    ['attribute', 'will', 12],
    ['attribute', 'will', 1],
  ),
  general(
    'Has a Way of Asking',
    'People find that they have already said yes.',
    ['attribute', 'charm', 12],
    ['attribute', 'charm', 1],
  ),
  general(
    'Came Back From the Step',
    'You have stood where the Sill ends and heard how far down it is. Not much frightens you after that, and what does is really worth it.',
    ['characterLevel', '', 12],
    ['characterResources', 'health', 30],
    2,
  ),
  general(
    'Two Tides a Day',
    'You are no longer empty between the tides. There is always something left in the pools.',
    ['characterLevel', '', 15],
    ['characterResources', 'tide', 30],
    2,
  ),
  general(
    'Owed a Favour by the Sea',
    'You do not know what you did for it. It does.',
    ['characterLevel', '', 25],
    ['attribute', 'will', 3],
    3,
  ),
]

/**
 * Skill perks come first, 24 × 3 = 72, then the twelve from life. Code that walks the whole list
 * must not count on every field: perks from skills have a cooldown and a sourceSpecific but no
 * benefits, and those from life have benefits but neither of the other two. The source, "skill" or
 * "life", tells them apart, and so does the type, active or passive. A perk added to either list
 * above is exported without further steps.
 */
export const perks = [...ofSkills, ...ofLife]
