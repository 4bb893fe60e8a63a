import type { Scenario } from '../../story-record/editFields'
import { childrenOf, deletionAt, optionsAlong } from './optionTree'

/** Ids and whose choices they are. */
const tree = (options: [id: string, parentScenarioId: string, deletedAt?: string][]) =>
  ({
    id: 'root',
    options: [
      { id: 'root' },
      ...options.map(([id, parentScenarioId, deletedAt]) => ({ id, parentScenarioId, deletedAt })),
    ],
  }) as unknown as Scenario

test('choices stand in the order of their numbers, without deleted ones', () => {
  const root = tree([
    ['10', 'root'],
    ['9', 'root'],
    ['11', 'root', 'today'],
    ['12', '9'],
  ])
  expect(childrenOf(root, root.options).map(({ id }) => id)).toEqual(['9', '10'])
})

test('a path ends where somebody else has cut the tree', () => {
  const root = tree([
    ['1', 'root'],
    ['2', '1'],
    ['3', '2', 'today'],
    ['4', '3'],
  ])
  expect(optionsAlong(['1', '2', '3', '4'], root).map(({ id }) => id)).toEqual(['1', '2'])
})

test.each([
  [
    'one of three',
    'root',
    [
      ['1', 'root'],
      ['2', 'root'],
      ['3', 'root'],
    ],
    'one',
  ],
  [
    'none of two at the root',
    'root',
    [
      ['1', 'root'],
      ['2', 'root'],
    ],
    undefined,
  ],
  [
    'both of two elsewhere',
    '1',
    [
      ['1', 'root'],
      ['2', '1'],
      ['3', '1'],
    ],
    'both',
  ],
  [
    'neither while one of them leads on',
    '1',
    [
      ['1', 'root'],
      ['2', '1'],
      ['3', '1'],
      ['4', '3'],
    ],
    undefined,
  ],
  [
    'not a single one',
    '1',
    [
      ['1', 'root'],
      ['2', '1'],
    ],
    undefined,
  ],
] as const)('one may delete %s', (_, id, options, deletion) => {
  expect(deletionAt({ id }, tree(options as unknown as [string, string][]))).toBe(deletion)
})
