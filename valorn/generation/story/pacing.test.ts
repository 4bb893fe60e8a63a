/*
 * Covers three rules that set the pace of the story: how long a major event weighs on it, when
 * enemies hold back, and how long a passage gets. Each table tries a rule around its limits.
 */
import { newGame } from '../../engine/testing/newGame'
import { getConsequenceMessage } from './consequences'
import { getStoryParagraphCount } from './storyMessages'
import { shouldSlowThreatPacing } from './threatPacing'

// At tick 100 an event of tick 80 is just recent enough. The milestone hides the crime because
// only the last event is looked at. "constructor" exists on every plain object, so the lookup must
// not accept inherited names.
test.each([
  ['a recent crime', [{ type: 'crime', tick: 80 }], true],
  ['one that is too long ago', [{ type: 'crime', tick: 79 }], false],
  [
    'one behind a milestone',
    [
      { type: 'crime', tick: 99 },
      { type: 'majorMilestone', tick: 100 },
    ],
    false,
  ],
  ['a kind nobody knows', [{ type: 'constructor', tick: 100 }], false],
  ['nothing', [], false],
])('%s weighs on the story: %#', (_, events, weighs) => {
  const majorEvents = events.map((event) => ({ ...event, description: 'Mira stole a boat.' }))
  const note = getConsequenceMessage(newGame({ engineState: { ticks: 100 }, pastUpdates: { majorEvents } }))
  expect(note !== undefined).toBe(weighs)
})

const times = (n: number, level: string) => Array<string>(n).fill(level)

// Four quiet turns among the last twenty don't end the restraint, twenty do.
test.each([
  ['a single threat', ['high'], true],
  ['threats with one extreme turn', [...times(19, 'Medium'), 'extreme'], true],
  ['a recent lull', [...times(27, 'high'), ...times(4, 'none'), ...times(16, 'high')], true],
  ['as many turns of peace', [...times(20, 'high'), ...times(20, 'none')], false],
  ['no turn yet', [], false],
])('after %s, enemies hold back: %#', (_, threatLevels, holdBack) => {
  expect(shouldSlowThreatPacing(newGame({ pastUpdates: { threatLevels } }))).toBe(holdBack)
})

test.each([
  [0, 0, 2, 2],
  [1, 3, 2, 3],
  [3, 5, 4, 6],
])('%s players and %s NPCs fill %s to %s paragraphs', (players, npcs, minParagraphs, maxParagraphs) => {
  expect(getStoryParagraphCount(players, npcs)).toMatchObject({ minParagraphs, maxParagraphs })
})
