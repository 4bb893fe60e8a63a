import type { ContextSection } from '../../../play-host/gameplay/contextRecord'
import { adventureMessage, fitOf, percentText, sectionMessage, storyCardsMessage } from './fitTexts'

const section = (usedTokenCount: number, totalTokenCount: number): ContextSection => ({
  type: 'plotEssentials',
  usedTokenCount,
  totalTokenCount,
})

test.each([
  [0.04, '0.0%'],
  [0.25, '0.3%'],
  [0.46, '0.5%'],
  [1, '1%'],
  [42.5, '43%'],
  [99.5, '100%'],
])('%d percent is written %s', (percentage, text) => {
  expect(percentText(percentage)).toBe(text)
})

test.each([
  [0, 300, 'This action was not able to fit any of Plot Essentials (300 tokens).'],
  [0, 1500, 'This action was not able to fit any of Plot Essentials (1.5k tokens).'],
  [1, 1, 'This action was able to fit 1 token (100%) of Plot Essentials'],
  [1500, 1500, 'This action was able to fit 1500 tokens (100%) of Plot Essentials'],
  [120, 100, 'This action was able to fit 120 tokens (100%) of Plot Essentials'],
  [1500, 4000, 'This action was able to fit the first 1.5k tokens of Plot Essentials (38%)'],
  [199, 200, 'This action was able to fit the first 199 tokens of Plot Essentials (100%)'],
  [1, 400, 'This action was able to fit the first 1 tokens of Plot Essentials (0.3%)'],
  [0, 0, 'This action was not able to fit any of Plot Essentials (0 tokens).'],
])('%d of %d tokens fitted', (used, total, message) => {
  expect(sectionMessage('Plot Essentials', fitOf([section(used, total)]))).toBe(message)
})

test.each([
  [0, 2, 'This action was not able to fit any of the triggered Story Cards'],
  [3, 2, 'This action was only able to fit 3 of the 5 triggered Story Cards (60%)'],
  [4, 0, 'This action was able to fit all triggered Story Cards (100%)'],
])('%d story cards fitted and %d did not', (fitted, excluded, message) => {
  expect(storyCardsMessage(fitted, excluded)).toBe(message)
})

const advice = '. Memory Bank is disabled in Memory System settings.'
test.each([
  ['nothing', { used: 0 }, 'This action was not able to fit any of your adventure text'],
  ['nothing of nothing', { used: 0, total: 0 }, 'This action was not able to fit any of your adventure text'],
  ['a part', {}, 'This action was able to fit 850 tokens of your 2.0k token adventure (43%)'],
  ['one token', { used: 1 }, 'This action was able to fit 1 token of your 2.0k token adventure (0.1%)'],
  [
    'everything',
    { historyOnly: true },
    'This action was able to fit 100% of your adventure text without using memories',
  ],
  [
    'everything without a memory bank',
    { historyOnly: true, hasMemoryBank: false, isOwner: false },
    'This action was able to fit 850 tokens of your 2.0k token adventure (43%)',
  ],
  [
    "nothing without the owner's memory bank",
    { used: 0, hasMemoryBank: false },
    `This action was not able to fit any of your adventure text${advice}`,
  ],
])('of the adventure %s fitted', (_, facts, message) => {
  const usual = { used: 850, total: 2000, historyOnly: false, hasMemoryBank: true, isOwner: true }
  expect(adventureMessage({ ...usual, ...facts })).toBe(message)
})
