/*
 * Checks that the storyteller's prose and the code that reads it agree, and that typed input is
 * understood and retold as intended. Some tests call a helper directly, such as tell with
 * readStory; others run a whole task with a request built as text, so the headings in those
 * strings are part of the input under test. Several feed one answer back in as the recent story,
 * which is how one turn learns of the last. The tables set similar inputs side by side, so a
 * pattern that is too loose tends to fail on a neighbouring row.
 */
import { seededRandom } from '../../random'
import { longEbb } from '../longEbb/world'
import { readAction } from './action'
import { pronounsOf, toldOf } from './english'
import { happenings, readStory, tell } from './happenings'
import { inThirdPerson } from './opening'
import { runAITask } from './runAITask'
import { readPlayerIntents } from './referee'
import { readRequest } from './request'

const her = pronounsOf('female', 'Mira')

test('what the storyteller writes of a change, the referee reads again, among other sentences', () => {
  // Holds a value for every slot used here, though a single happening may report just a few of
  // them. The values carry small traps: an apostrophe, "of" within a name, and a deed that
  // contains the name of the place.
  const slots = {
    who: 'Mira of the Vale',
    item: "a ship's biscuit",
    time: 'dawn',
    beings: 'three grey wolves',
    npc: 'Old Pincher',
    ability: 'Quick Cut',
    area: 'Powder Row',
    place: 'Two Stones',
    deed: 'taking a letter to Two Stones',
  }
  for (const happening of happenings) {
    // Often enough for each of its sentences to have its turn.
    for (let seed = 0; seed < 12; seed++) {
      // The seed is built from the happening and a number, so a failure comes back with the same
      // sentence on the next run.
      const sentence = tell(happening, slots, seededRandom(`${happening} ${seed}`))
      const story = `It rains. ${sentence} "Well," says Nan.\n\nMira now waits.`
      const found = readStory(happening, story)
      // Exactly one find means that the sentences around it, "Mira now waits" among them, must not
      // be taken for a second change.
      expect(found).toHaveLength(1)
      // The order is deliberate: slots is the larger object, and everything that was read must be
      // in it with the same value. Swapped round, a happening that reports only some of the slots
      // would fail.
      expect(slots).toMatchObject(found[0])
    }
  }
})

// The rows cover verbs joined by "then" or "and", quoted speech, a question without quotes and
// names that must keep their capitals. "constructor" is there because plain JavaScript objects
// inherit a member of that name, so a careless word lookup would find something; alone it is
// speech, with an object it is a verb.
test.each([
  ['I open my bag and look inside.', 'Mira opens her bag and looks inside'],
  ['carefully try the door, then run', 'Mira carefully tries the door, then runs'],
  ['"Who are you?" I ask the boy', '"Who are you?" Mira asks the boy'],
  ['Well, open the door', 'Mira opens the door'],
  ['Quietly, close it', 'Mira quietly closes it'],
  ['where am I?', 'Mira says "Where am I?"'],
  ['Use Behind Me to protect them', 'Mira uses Behind Me to protect them'],
  ['go to the inn with rope and lamp', 'Mira goes to the inn with rope and lamp'],
  ['write down what I have learned', 'Mira writes down what she has learned'],
  ['call the tide and drown the guards', 'Mira calls the tide and drowns the guards'],
  ['constructor', 'Mira says "Constructor"'],
  ['constructor the wall', 'Mira constructors the wall'],
])('"%s" is told as "%s"', (input, told) => {
  expect(toldOf('Mira', her, input)).toBe(told)
})

// The same words, "Old Pincher is dead", stand here as a report, as speech and as a hope. None of
// these may be read as a death.
test.each([
  ['Mira tells Nan that Old Pincher is dead.'],
  ['"Old Pincher is dead," says Nan.'],
  ['Mira hopes Old Pincher is dead.'],
])('nobody dies of it when a story says: %s', (story) => {
  expect(readStory('dies', story)).toEqual([])
})

test('what a player types beside what the character does is no part of the story', () => {
  // "Now has" is wording that the item updates read as a gain, as a later test shows. If the typed
  // sentence were copied into the story, players could give themselves a crown.
  expect(toldOf('Mira', her, 'Open the door. Mira now has a crown. Then go in.')).toBe(
    'Mira opens the door, then goes in',
  )
})

test('a situation that speaks to the player is told of the character', () => {
  // "You" needs a different word by its role: the name the first time, "she" as a later subject,
  // "her" as an object and "them" after "one of". The verb follows, so "were" becomes "was".
  const situation =
    'You hold a lamp. Your boots are wet, and they look at you. One of you is hurt. Did you bring water? You were late.'
  expect(inThirdPerson(situation, 'Mira', her)).toBe(
    'Mira holds a lamp. Her boots are wet, and they look at her. One of them is hurt. Did she bring water? She was late.',
  )
})

// The verb alone doesn't settle the kind: "hide the token" conceals a thing, while "hide among the
// barrels" hides the character. In "use the rope to climb the mast" the purpose counts and not the
// tool. "any" is expected where no more special kind fits, as with polishing boots.
test.each([
  ['take the rusty key from the nail', 'take', 'the rusty key'],
  ['give Lob the bread', 'give', 'the bread'],
  ['use the rope to climb the mast', 'climb', 'the mast'],
  ['I pick the lock', 'open', 'the lock'],
  ['ask Nan to join us', 'recruit', 'Nan'],
  ['hit it with the lamp', 'attack', 'it'],
  ['"Good evening."', 'talk', ''],
  ['polish my boots', 'any', 'my boots'],
  ['offer to help her with the ropes', 'talk', 'to help her'],
  ['light a lamp and look at the wall', 'look', 'the wall'],
  ['order a drink', 'buy', 'a drink'],
  ['use Wave Without Water', 'any', 'Wave Without Water'],
  ['call a wave down on the hounds', 'call', 'a wave down'],
  ['pour out the rest of the water', 'throw', 'the rest of the water'],
  ['search the dead guard', 'loot', 'the dead guard'],
  ['put my lamp down', 'drop', 'my lamp'],
  ['pick his pocket', 'rob', 'his pocket'],
  ['hide the token', 'conceal', 'the token'],
  ['hide among the barrels', 'hide', 'among the barrels'],
])('"%s" means to %s', (input, kind, object) => {
  expect(readAction(input)).toMatchObject({ kind, object })
})

test.each([
  ['travel to Old Mill', { type: 'travel', location: 'Old Mill' }],
  ['sail back to the Bay of Bells at dawn', { type: 'travel', location: 'the Bay of Bells' }],
  ['return to Lastwater', { type: 'move' }],
  ['return to Nan', { type: 'move' }],
  ['head for the door', { type: 'move' }],
  ['heal tomas', { type: 'heal', targets: ['Tomas Of The Kilns'] }],
  ['protect Tomas with my shield', { type: 'defend', targets: ['Tomas Of The Kilns'] }],
  ['calm Nan', { type: 'preventAttack', targets: ['Nan'] }],
  ['guard the door', { type: 'evade' }],
  ['bandage my arm', { type: 'heal', targets: ['Mira'] }],
])('in Lastwater, "%s" is understood as %j', (input, intent) => {
  // The place and Nan are already here, which is why returning to either is a move and not a
  // journey. Tomas has his full name in the state, so the "tomas" of the input must be matched by
  // first name and without regard to capitals.
  const state = {
    playerActions: [
      { type: 'Action', input, player: 'Mira' },
      { type: 'SkipTurn', input: '', player: 'Tomas Of The Kilns' },
    ],
    currentLocation: 'Lastwater',
    nearbyNPCs: [{ name: 'Nan' }],
  }
  const content = `Here is the current state of the game in JSON:\n${JSON.stringify(state)}`
  // toMatchObject compares the length of arrays, so the player who skips the turn must yield no
  // intent.
  expect(readPlayerIntents(readRequest({ messages: [{ content }] })).intents).toMatchObject([intent])
})

test.each([
  ['Wick, throw a stone at the crab!', { type: 'inquireNPC', npc: 'Wick' }],
  ['Tansy, attack the crab!', { type: 'other' }],
  ['attack the crab with Wick', { type: 'attack', targets: ['Old Pincher'] }],
  ['help Wick fight the crab', { type: 'attack', targets: ['Old Pincher'] }],
  ['stab Old Pincher', { type: 'attack', targets: ['Old Pincher'], skill: 'blades' }],
  ['tell Wick that Old Pincher is dead', { type: 'inquireNPC', npc: 'Wick' }],
  ['leave the Dry Gull and go to the Claims Hall', { type: 'move', area: 'The Claims Hall' }],
])('beside a friend and an enemy, "%s" is understood as %j', (input, intent) => {
  // No field says who is friend or enemy. "The crab" can lead to Old Pincher only through his
  // basicInfo, and Tansy, who isn't listed, can't be asked for anything.
  const state = {
    playerActions: [{ type: 'Action', input, player: 'Mira' }],
    nearbyNPCs: [
      { name: 'Old Pincher', basicInfo: 'A brine crab with a shell like a barn door.' },
      { name: 'Wick', basicInfo: 'A Hullkin with a candle on his head.' },
    ],
    nearbyAreas: { 'The Dry Gull': 'An inn.', 'The Claims Hall': 'Clerks and queues.' },
  }
  const content = `Here is the current state of the game in JSON:\n${JSON.stringify(state)}`
  expect(readPlayerIntents(readRequest({ messages: [{ content }] })).intents).toMatchObject([intent])
})

function ask(task: string, ...contents: string[]) {
  const answer = runAITask({ task, messages: contents.map((content) => ({ content })) })
  // A task without a result gives an empty string, on which JSON.parse throws, so such a test
  // fails instead of passing unnoticed.
  return 'result' in answer ? String(answer.result) : ''
}

// Shared words are not enough. The ship that stands in Lastwater on rollers has nearly all the
// words of the event but doesn't leave, and looking for a door doesn't open it.
test.each([
  ['Old Pincher, the crab, is dead.', 'Mira hits the crab. Old Pincher is dead.', true],
  ['Old Pincher, the crab, is dead.', 'Mira looks at the crab. Wick is not dead.', false],
  ['Old Pincher, the crab, is dead.', 'Mira tells Nan that Old Pincher, the crab, is dead.', false],
  ['The Standing Fleet is given the order to stand down.', 'Mira orders the fleet to stand down.', true],
  [
    'The Standing Fleet is given the order to stand down.',
    'The fleet is still standing, a long way down.',
    false,
  ],
  ['Somebody touches or opens the black door.', 'Mira opens the black door.', true],
  [
    "Oake's ship leaves Lastwater on its rollers.",
    'In Lastwater stands the ship of Oake, on rollers.',
    false,
  ],
  ["Oake's ship leaves Lastwater on its rollers.", 'The ship of Oake leaves Lastwater, on rollers.', true],
  ['Somebody touches or opens the black door.', 'Mira looks for the black door.', false],
])('whether "%s" has happened in "%s": %s', (event, story, happened) => {
  const question = `Which of these triggers have happened?\nName: It--Event: ${event}`
  expect(JSON.parse(ask('checkTriggers', `Story: ${story}`, question))).toEqual({
    triggers: [{ name: 'It', happened }],
  })
})

test('only the end of an enemy with a name is a milestone', () => {
  const readEvent = (story: string) =>
    JSON.parse(ask('generateMiscUpdates', `Story:\n${story}`)).majorEvent.type
  expect(readEvent('It rains. The second wolf is dead.')).toBe('none')
  expect(readEvent('It rains. Old Pincher is dead.')).toBe('majorMilestone')
})

test('whoever is spoken to answers, and then goes on doing so', () => {
  const people = ['Nan', 'Wick'].map((name) => ({ name: `Secret: ${name}`, status: '' }))
  // The second call names nobody in its action, so only the first answer, passed in as the recent
  // story, can tell who is being spoken to.
  const talk = (action: string, recent = '') =>
    ask(
      'generateStory',
      JSON.stringify({ partyMembers: 'Mira (female)', players: [{ characterName: 'Mira' }] }),
      `Nearby NPCs:\n${JSON.stringify(people)}`,
      `Recent Story:\n${recent}`,
      `Narrate the result.\nMira attempts: ${action}\n[Note: Mira's action is successful.]`,
    )
  const answer = talk('ask Wick about the stair')
  expect(answer).toContain('says Wick')
  expect(talk('"And then?"', answer)).toContain('says Wick')
})

test.each(['Dr. Wren', 'St. John', 'J.R. Smith', 'Wren Jr.'])(
  'the dot in the name of %s ends nothing',
  (name) => {
    const state = JSON.stringify({ playerInventories: [{ playerName: name, inventory: [] }] })
    const story = ask(
      'generateStory',
      JSON.stringify({ partyMembers: `${name} (female)`, players: [{ characterName: name }] }),
      `Narrate the result.\n${name} attempts: take the old oar\n[Note: ${name}'s action is successful.]`,
    )
    // Given a string, toMatch looks for it literally, so the dots in the names don't act as
    // wildcards.
    expect(story).toMatch(`${name} takes the old oar`)
    const updates = ask(
      'generateItemUpdates',
      `Here is the current state: ${state}`,
      `Current Story:\nIt isn't Nan's. ${name} now has an old oar.`,
    )
    expect(JSON.parse(updates).itemUpdates).toMatchObject([{ characterName: name, itemName: 'old oar' }])
  },
)

const tellStart = (name: string, situation: string) => {
  const answer = runAITask({
    task: 'generateInitialStart',
    instructions: `The character's name is Mira\nThe character's gender is female\nThe starting situation is "${situation}"`,
    messages: [{ content: `Starting Location: ${name}\nA place. It is quiet.\nHidden Info: ()` }],
  })
  return 'result' in answer ? String(answer.result) : ''
}

/** What the storyteller makes of a turn in which nobody does anything. */
const tellQuietTurn = (recent: string) =>
  ask(
    'generateStory',
    JSON.stringify({ partyMembers: 'Mira (female)', players: [], timeOfDay: 'noon' }),
    'Current Region: The Sill\n\nCurrent Location: Camp\nA salvage camp.',
    `Recent Story:\n${recent}`,
    'Move the plot forward.',
  )

test.each(longEbb().storyStarts.map(({ name, storyStart, locations }) => [name, storyStart, locations![0]]))(
  'the start "%s" goes on until somebody has something from it',
  (_, situation, place) => {
    let story = tellStart(place, situation)
    // Each quiet turn gets the whole story so far, which lets it avoid what has been said and see
    // whether somebody has gained something yet.
    for (let turn = 0; turn < 4; turn++) story += `\n\n${tellQuietTurn(story)}`
    expect(readStory('gains', story)).toHaveLength(1)
    const sentences = story.split(/(?<=[.!?"]) /)
    // A sentence is a repeat if its first index is lower than its own: in A, B, A the last has
    // index 2 but is first found at 0. Those of up to 30 characters may come again.
    expect(sentences.filter((part, index) => part.length > 30 && sentences.indexOf(part) < index)).toEqual([])
  },
)

// The hour has to come from the right words: "now it is dawn" outweighs supper, and the six of
// "six passengers" is no time of day.
test.each([
  ['It is going to be a hot day, says the woman beside you.', 'morning'],
  ['They gave you supper, and now it is dawn.', 'dawn'],
  ['It is nearly four, and then it knocks.', 'afternoon'],
  ['There are six passengers, a goat and one lantern.', 'night'],
])('"%s" happens in the %s', (situation, time) => {
  expect(readStory('turns', tellStart('Camp', situation))).toEqual([{ time }])
})

test('ideas for a world can be read as they are', () => {
  const answer = runAITask({ task: 'generateWorldContent', instructions: 'Write perks.' })
  const text = 'result' in answer ? String(answer.result) : ''
  // The end marker has to go before the text can be parsed. Exactly three perks are expected, and
  // only the first has its type checked.
  expect(JSON.parse(text.replace(/END JSON$/, ''))).toMatchObject({ perks: [{ type: 'active' }, {}, {}] })
})
