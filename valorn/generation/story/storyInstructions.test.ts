/*
 * Checks which single instruction the storyteller gets when several things compete for the turn,
 * and how that instruction is worded. Most tests go through `instruct`, which builds a game from
 * planning results and a storyteller and passes the commands on. The last test covers how the text
 * of a developer command is cut out.
 */
import type { Command } from '../../engine/records/command'
import type { GameState } from '../../engine/records/gameState'
import type { ActionInfoResults, TravelResults } from '../../engine/records/turnResults'
import { newCharacter, newCommand, newGame } from '../../engine/testing/newGame'
import { getDevInstructions, getMainStoryInstruction } from './storyInstructions'

const dev = newCommand('/dev: The sun rises.', { type: 'Dev' })
const question = newCommand('Who is the miller?', { type: 'AskDM' })
const fastForward = newCommand('', { type: 'FastForward' })
const journey = newCommand('Travel east', { type: 'Travel' })
/**
 * The input repeats the player's name, so the outcome tests can show that the told line doesn't
 * double it.
 */
const action = newCommand('Mira: sneak in')

const travelResults: TravelResults = {
  player: 'Mira',
  description: 'The player travels from Millford 50 kilometers to the east.',
  endLocation: 'Peatwick',
  endRegion: 'Eastmoor',
  endX: 0,
  endY: 0,
  direction: 90,
  distance: 50,
  stoppedEarly: false,
}

/**
 * A completed journey needs both parts: the travel results, and a travel action among the actions
 * of the turn.
 */
const hasTravelled: GameState['systemResults']['planning'] = {
  travelResults,
  actionResults: {
    modelResult: {
      actions: [
        {
          characterName: 'Mira',
          type: 'travel',
          canBeDisrupted: false,
          disrupted: false,
          successLevel: 'simple',
          successScore: 0,
        },
      ],
    },
  },
}

function instruct(
  commands: Command[],
  planning: GameState['systemResults']['planning'] = {},
  selectedAIDM = 'Freya',
) {
  return getMainStoryInstruction(
    newGame({ systemResults: { planning }, gameSettings: { selectedAIDM } }),
    commands,
  )
}

// The command that should win is listed last in the first two rows, so precedence can't come from
// the order of commands. `[^]*` also matches line breaks, which a plain dot would not.
test.each([
  ["a developer's word before a question", [question, dev], {}, /dev command: The sun rises\.$/],
  [
    'a question before a journey',
    [journey, question],
    hasTravelled,
    /^# Ask the DM[^]*\n\nMira's action--Who is the miller\?$/,
  ],
  ['lost time before an encounter', [fastForward], { encounterResults: 'Wolves.' }, /fast-forward/],
  [
    'an encounter before the journey',
    [journey],
    { ...hasTravelled, encounterResults: 'Wolves.' },
    /encounter: Wolves\.$/,
  ],
  [
    'a journey before what else is done',
    [journey],
    hasTravelled,
    /50 kilometers to the east\. When the party arrives/,
  ],
  ['nothing in particular', [newCommand('', { type: 'Continue' })], {}, /^Move the plot forward without/],
])('the story tells %s', (_, commands, planning, instruction) => {
  expect(instruct(commands, planning)).toMatch(instruction)
})

test.each([
  ['Thalia', 'DM (Thalia): ['],
  ['Custom', '\nDM: ['],
])('a question to %s is answered in that name', (persona, signature) => {
  expect(instruct([question], {}, persona)).toContain(signature)
})

// With travel results the way comes from the start place and the direction in degrees: 90 is east,
// 0 is north. Without them the player's own words, "Travel east", stand in.
test.each([
  [{ travelResults }, 'away from Millford heading east.'],
  [{ travelResults: { ...travelResults, direction: 0 } }, 'away from Millford heading north.'],
  [{}, 'based on their plan to Travel east.'],
])('with %j the party travels %s', (planning, way) => {
  expect(instruct([journey], { ...planning, encounterResults: 'Wolves.' })).toContain(`travel ${way}`)
})

function newCheck(difficulty: string): ActionInfoResults {
  return {
    action: 'Mira: sneak in',
    modelResult: { difficulty, relevantSkill: 'stealth' },
    successMessage: '[Note: It works.]',
  } as ActionInfoResults
}

// A medium check names the skill in parentheses, a simple one leaves it out. The expected line is
// escaped because its brackets would otherwise be read as pattern syntax, and `$` makes it the end
// of the instruction.
test.each([
  ['medium', 'Mira attempts: Mira (stealth): sneak in\n[Note: It works.]'],
  ['simple', 'Mira attempts: Mira: sneak in\n[Note: It works.]'],
])('a %s action is told with its outcome, also when nobody made an intent of it', (difficulty, line) => {
  expect(instruct([action], { playerActionInfo: { Mira: newCheck(difficulty) } })).toMatch(
    new RegExp(`\n${line.replace(/[()[\]]/g, '\\$&')}$`),
  )
})

test('several players share one story', () => {
  const game = newGame({
    players: { 'rolf the bold': newCharacter({ characterName: 'Rolf The Bold' }), Mira: newCharacter() },
    systemResults: {
      planning: { playerActionInfo: { 'rolf the bold': newCheck('simple'), Mira: newCheck('simple') } },
    },
  })
  const instruction = getMainStoryInstruction(game, [newCommand('x', { player: 'Rolf The Bold' }), action])
  expect(instruction).toMatch(/^Narrate one cohesive story/)
})

// The colon directly after "/dev" is optional and spaces at the ends are trimmed. A second colon
// ends the text, so "/dev: Rain: now" gives "Rain", while a colon after a space is itself the
// text.
test.each([
  ['/dev: Rain. ', 'Rain.'],
  ['/dev Rain.', 'Rain.'],
  ['/dev: Rain: now', 'Rain'],
  ['/dev :', ':'],
])('"%s" asks for "%s"', (input, text) => {
  expect(getDevInstructions(newCommand(input, { type: 'Dev' }))).toBe(text)
})
