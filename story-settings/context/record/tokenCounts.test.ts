import { combineObjects } from './combineObjects'
import type { ContextSection } from '../../../play-host/gameplay/contextRecord'
import { countTokens } from './tokenCounts'

const section = (type: string, usedTokenCount: number, totalTokenCount = usedTokenCount): ContextSection => ({
  type,
  text: type,
  usedTokenCount,
  totalTokenCount,
})

test('each kind of content is counted with what belongs to it', () => {
  const contextSections = [
    section('backHistory', 30, 500),
    section('plotEssentials', 20),
    section('frontMemory', 5, 7),
    section('bufferTokens', 4),
    { type: 'memory' },
    section('frontHistory', 10),
  ]
  expect(countTokens({ contextSections })).toMatchObject({
    adventureTokensUsed: 44,
    adventureTokensTotal: 514,
    adventureText: 'backHistory\nbufferTokens\nfrontHistory',
    plotEssentialsTokensUsed: 25,
    plotEssentialsTokensTotal: 27,
    memoryTokensUsed: 0,
    unusedTokens: 2,
  })
})

test.each([
  ['nothing known', undefined, 0, false],
  ['an adventure that did not fit', { contextSections: [section('backHistory', 1, 900)] }, 0, false],
  ['a summary that did not fit', { contextSections: [section('storySummary', 1, 9)] }, 8, true],
  ['room left free', { contextSections: [section('instructions', 120, 100)] }, -20, false],
  [
    'a card left out, with room elsewhere',
    { contextSections: [section('storyCard', 0, 10), section('instructions', 120, 100)] },
    -10,
    true,
  ],
  ['49.9 percent needed', { percentageUsed: 49.9 }, 0, false],
  ['half of it needed', { percentageUsed: 50 }, 0, true],
])('with %s', (_, record, unusedTokens, showContextWarningOnModal) => {
  expect(countTokens(record)).toMatchObject({ unusedTokens, showContextWarningOnModal })
})

test('two records become one', () => {
  const back = { ...section('backHistory', 3), ids: [1], title: 'Back' }
  const front = { ...section('frontHistory', 4), ids: [2], key: 'front' }
  expect(combineObjects(back, front)).toEqual({
    type: 'backHistoryfrontHistory',
    text: 'backHistoryfrontHistory',
    usedTokenCount: 7,
    totalTokenCount: 7,
    ids: [1, 2],
  })
  expect(combineObjects({}, front)).toBe(front)
  expect(combineObjects(back, {})).toBe(back)
})
