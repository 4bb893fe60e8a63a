import { globalModalsState } from '../../foundation/modals/modalState'
import { chooseWords, partingOf } from './chooseWords'

test.each([
  [
    'lists of short lines',
    'memory',
    '- Owls\n\n- Foxes',
    '- Owls\n- Bears',
    ['- Owls - Foxes', '- Owls - Bears'],
  ],
  ['other line breaks', 'memory', 'It rains.\n\nIt pours.', 'It rains. It pours.\n', []],
  ['tags', 'tags', ['slow burn', 'owls'], ['owls'], ['slow burn · owls', 'owls']],
  [
    'instructions in another order',
    'instructions',
    { type: 'custom', scenario: 'Be kind.', custom: 'Be brief.' },
    { type: 'custom', custom: 'Be dark.', scenario: 'Be kind.' },
    ['Be brief. · Be kind.', 'Be dark. · Be kind.'],
  ],
  ['another choice', 'contentRating', 'Teen', 'Mature', []],
])('of %s the question shows what differs, if anything does', async (_, field, mine, theirs, shown) => {
  jest.useFakeTimers()
  globalModalsState.setState({ dialogState: null })
  const choose = chooseWords('The Inn')
  void choose(field, mine, theirs)
  await jest.advanceTimersByTimeAsync(500)
  void choose(field, mine, theirs)
  const { description = '' } = globalModalsState.getState().dialogState ?? {}
  expect([...description.matchAll(/^“(.*)”$/gm)].map(([, text]) => text)).toEqual(shown)
})

const opening = 'Once upon a time, when wishing still helped, '
test.each([
  ['short ones', 'It rains.', 'It snows.', ['It rains.', 'It snows.']],
  [
    'long ones that begin alike',
    `${opening}there lived a king. ${'He slept. '.repeat(20)}`,
    `${opening}there lived a queen.`,
    [
      expect.stringMatching(/^…wishing still helped, there lived a king\. .*…$/),
      '…wishing still helped, there lived a queen.',
    ],
  ],
  ['one that was emptied', 'It rains.', '', ['It rains.', '']],
])('of two texts people see where they part: %s', (_, one, other, parts) => {
  expect(partingOf(one, other, 160)).toEqual(parts)
})
